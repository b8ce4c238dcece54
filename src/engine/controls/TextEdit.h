#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A text that is being edited, with its cursor and selection. Places are counted in bytes and lie between characters.
class TextEdit {
public:
    const std::string& text() const { return _text; }
    /// Takes any text, also one that typing would not allow. The cursor goes to its end.
    void setText(std::string text);

    /// Characters that may be typed, as single ones and ranges: "0-9", "a-zA-Z_". A leading "^" forbids those named
    /// instead. Empty allows all.
    const std::string& allowed() const { return _allowed; }
    void setAllowed(std::string_view pattern);
    /// In 16-bit units, as the server counts; 0 sets no limit. At first there is one, because all is laid out again at
    /// every key.
    std::size_t maxLength() const { return _maxLength; }
    void setMaxLength(std::size_t units) { _maxLength = units; }
    bool isMultiLine() const { return _multiLine; }
    void setMultiLine(bool multiLine) { _multiLine = multiLine; }

    std::size_t cursor() const { return _cursor; }
    std::size_t selectionBegin() const { return std::min(_anchor, _cursor); }
    std::size_t selectionEnd() const { return std::max(_anchor, _cursor); }
    bool hasSelection() const { return _anchor != _cursor; }
    std::string_view selectedText() const;
    void moveTo(std::size_t place, bool isSelecting = false);
    /// By characters; a selection that is not kept ends at its edge.
    void step(int direction, bool isSelecting);
    void selectAll();

    /// Puts as much of the text as is allowed and fits in the place of the selection.
    void insert(std::string_view text);
    /// Erases the selection, or else the character on that side of the cursor.
    void erase(int direction);

private:
    struct Range {
        char32_t first;
        char32_t last;
    };
    bool isAllowed(char32_t character) const;
    /// An accent or the like follows, which a cursor does not part from its letter.
    bool isInsideCharacter(std::size_t place) const;
    std::size_t neighbour(int direction) const;

    std::string _text;
    std::size_t _cursor = 0;
    std::size_t _anchor = 0;
    std::string _allowed;
    std::vector<Range> _ranges;
    bool _forbidsRanges = false;
    std::size_t _maxLength = 2000;
    bool _multiLine = false;
};

}
