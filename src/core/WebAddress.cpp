#include "core/WebAddress.h"

namespace game {

namespace {

constexpr const char* schemeEnd = "://";

}

std::string webAddress(const std::string& host) {
    return host.find(schemeEnd) == std::string::npos ? "http://" + host : host;
}

std::string hostName(const std::string& host) {
    const auto scheme = host.find(schemeEnd);
    const std::size_t start = scheme == std::string::npos ? 0 : scheme + 3;
    // A numeric address of the newer kind has colons of its own and stands in brackets.
    if (host.compare(start, 1, "[") == 0)
        return host.substr(start + 1, host.find(']', start) - start - 1);
    return host.substr(start, host.find_first_of(":/", start) - start);
}

}
