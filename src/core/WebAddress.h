#pragma once

#include <string>

namespace game {

/// The web address of a host as settings and channel lists name it: "host", "host:port/path" or with a scheme of its
/// own. Servers speak plain http unless they say otherwise.
std::string webAddress(const std::string& host);

/// The bare name or number of such a host, for a connection with a port of its own.
std::string hostName(const std::string& host);

}
