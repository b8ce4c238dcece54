#pragma once

#include <string>
#include <vector>

namespace game {

/// Takes a text apart at its picture marks: texts and the types of the marks, in order, without empty pieces. Line ends,
/// also in the way language files write them, count as the mark "br".
std::vector<std::string> splitAtMarks(const std::string& text);

/// The text that a reader sees: without tags, marks and line ends.
std::string visibleText(const std::string& text);

struct TextCut {
    std::string first;
    std::string rest;
};

/// Cuts a text after so many visible characters, or better at the last space before that. Colour tags around the cut are
/// closed and opened again. The first part is empty when its only word would fit a row of its own instead; at the start
/// of a row it takes at least one character.
TextCut cutText(const std::string& text, int characters, bool isRowStart);

}
