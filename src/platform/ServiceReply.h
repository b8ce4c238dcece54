#pragma once

#include <string_view>

namespace game {

/// What one of the channel's services has answered: "ok", or a word with more behind a separator, as in "ok#1" and
/// "fail:0:message". Empty for anything else, such as a hot spot's login page or the complaint of a script that has
/// failed, which says nothing about what was asked.
std::string_view serviceReply(std::string_view text, char separator);

}
