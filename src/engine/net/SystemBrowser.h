#pragma once

#include <functional>
#include <string>

namespace engine {

/// Opens a web page in the player's own browser. False, with a log line, when the address is not http or https or no
/// browser could be asked.
bool openInBrowser(const std::string& url);

/// Takes the pages instead, for tests and platforms with a way of their own; null goes back to the system's browser.
void setBrowser(std::function<bool(const std::string& url)> browser);

}
