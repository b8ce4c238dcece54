#pragma once

#include "engine/controls/Label.h"

#include <string>
#include <vector>

namespace game {

/// Takes a text apart at its picture marks: texts and the types of the marks, in order, without empty pieces. Line
/// ends, also in the way language files write them, count as the mark "br".
std::vector<std::string> splitAtMarks(const std::string& text);

/// Breaks a text into rows no wider than `width`: between words, or within Chinese text anywhere. Only a word that no
/// row can hold is torn. The first row has `firstWidth`, as something may stand before it; it is empty when not even
/// the first word fits there. Tags around a break are closed and opened again.
std::vector<std::string> wrapMarkup(const std::string& text, const engine::Ref<engine::TextFormat>& format,
                                    double firstWidth, double width);

/// Writes as much of a text into a label as it can show in so many lines, and "…" for the rest.
void setTextWithin(engine::Label& label, const std::string& text, int lines);

}
