#include "platform/ServiceReply.h"

#include "engine/base/Strings.h"

namespace game {

bool isServiceReply(std::string_view text, char separator) {
    const std::string_view reply = engine::trim(text);
    const std::size_t end = reply.find(separator);
    const std::string_view word = reply.substr(0, end);
    return reply == "ok" || (end != reply.npos && !word.empty() && word.find_first_of(" \t\r\n<{") == word.npos);
}

}
