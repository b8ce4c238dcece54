/*
 * Edits a UTF-8 string through two byte offsets, a cursor and an anchor, with the selection
 * between them. Insertion, erasure and steps set the cursor through moveTo(), which pushes it past
 * accents that belong to the letter before. Inserted text has to pass isAllowed() and the length
 * limit; setText() asks neither.
 */
#include "engine/controls/TextEdit.h"

#include "engine/text/Utf.h"

namespace engine {

void TextEdit::setText(std::string text) {
    _text = std::move(text);
    _cursor = _anchor = _text.size();
}

void TextEdit::setAllowed(std::string_view pattern) {
    _allowed = pattern;
    _ranges.clear();
    // A lone "^" names the caret itself; "^0-9" sets the flag and leaves the range 0 to 9.
    _forbidsRanges = pattern.size() > 1 && pattern.starts_with('^');
    if (_forbidsRanges)
        pattern.remove_prefix(1);
    for (std::size_t at = 0; at < pattern.size();) {
        const char32_t first = utf::next(pattern, at);
        char32_t last = first;
        // A minus at the end stands for itself.
        if (at + 1 < pattern.size() && pattern[at] == '-')
            last = utf::next(pattern, ++at);
        _ranges.push_back({first, last});
    }
}

bool TextEdit::isAllowed(char32_t character) const {
    if (character == '\n')
        return _multiLine;
    if (character < ' ' || character == 0x7F)
        return false;
    if (_ranges.empty())
        return true;
    const bool isNamed = std::ranges::any_of(
        _ranges, [=](const Range& range) { return character >= range.first && character <= range.last; });
    // With "^0-9" a '5' is named and refused, while an 'a' passes.
    return isNamed != _forbidsRanges;
}

std::string_view TextEdit::selectedText() const {
    return std::string_view(_text).substr(selectionBegin(), selectionEnd() - selectionBegin());
}

void TextEdit::moveTo(std::size_t place, bool isSelecting) {
    _cursor = std::min(place, _text.size());
    while (isInsideCharacter(_cursor))
        utf::next(_text, _cursor);
    if (!isSelecting)
        _anchor = _cursor;
}

bool TextEdit::isInsideCharacter(std::size_t place) const {
    return place > 0 && place < _text.size() && utf::isAddition(utf::next(_text, place));
}

std::size_t TextEdit::neighbour(int direction) const {
    std::size_t place = _cursor;
    if (direction > 0) {
        if (place < _text.size())
            utf::next(_text, place);
        return place;
    }
    // Accents have to be passed here: if this stopped before one, moveTo() would push the cursor
    // forward again.
    do
        place = utf::previous(_text, place);
    while (isInsideCharacter(place));
    return place;
}

void TextEdit::step(int direction, bool isSelecting) {
    if (hasSelection() && !isSelecting)
        return moveTo(direction < 0 ? selectionBegin() : selectionEnd());
    moveTo(neighbour(direction), isSelecting);
}

void TextEdit::selectAll() {
    _anchor = 0;
    _cursor = _text.size();
}

void TextEdit::insert(std::string_view text) {
    // The selection will be replaced, so its units are free: with a limit of 10 and 3 of 8 units
    // selected, 5 are kept and 5 may come.
    const std::size_t kept = utf::length16(_text) - utf::length16(selectedText());
    std::string accepted;
    std::size_t length = kept;
    for (std::size_t at = 0; at < text.size();) {
        const char32_t character = utf::next(text, at);
        if (!isAllowed(character))
            continue;
        length += utf::units(character);
        if (_maxLength > 0 && length > _maxLength)
            break;
        utf::append(accepted, character);
    }
    // Nothing that may be typed leaves the selection alone.
    if (accepted.empty())
        return;
    const std::size_t begin = selectionBegin();
    _text.replace(begin, selectionEnd() - begin, accepted);
    moveTo(begin + accepted.size());
}

void TextEdit::erase(int direction) {
    // Without a selection the neighbouring character is selected first; at the end of the text,
    // forwards, that selects nothing and nothing is erased.
    if (!hasSelection())
        moveTo(neighbour(direction), true);
    const std::size_t begin = selectionBegin();
    _text.erase(begin, selectionEnd() - begin);
    moveTo(begin);
}

}
