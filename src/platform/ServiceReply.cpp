#include "platform/ServiceReply.h"

#include "engine/base/Strings.h"

namespace game {

std::string_view serviceReply(std::string_view text, char separator) {
    const std::string_view reply = engine::trim(text);
    const std::size_t end = reply.find(separator);
    // A sentence has a blank before its colon or right behind it, and a page begins with a bracket.
    const bool isWord = end > 0 && end != reply.npos && reply.find_first_of(" \t\r\n<{") > end + 1;
    if (isWord || reply == "ok")
        return reply;
    // Remarks of a script that works all the same stand on lines of their own.
    const std::size_t agreed = reply.find(std::string("\nok") + separator);
    return agreed == reply.npos ? std::string_view() : reply.substr(agreed + 1);
}

}
