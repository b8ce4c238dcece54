#pragma once

#include <string_view>

namespace game {

/// The channel's services answer "ok", or a word with more behind a separator: "ok#1", "fail:0:message". Anything else,
/// such as a hot spot's login page or the complaint of a script that has failed, says nothing about what was asked.
bool isServiceReply(std::string_view text, char separator);

}
