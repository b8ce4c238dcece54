#pragma once

#include "core/Engine.h"
#include "engine/text/TextFormat.h"

namespace game {

/// Shows a text with small pictures in its lines: "250#!g#" is a price in garnets, "#!br#" and line ends break the
/// line. Other marks show as text. The text may carry colour tags.
///
/// Given a width, the text is wrapped there and each row follows the format's alignment. Only a new text is laid out,
/// so width and format are set before it.
class AddImageLabel : public Control {
public:
    /// "tiled" puts pictures side by side, "overlap" puts a picture that follows another on top of it. "horizontal"
    /// stands everything on the bottom of its row, "center" in the middle.
    static constexpr const char* IMAGE_TILED_AND_TEXT_HORIZONTAL = "image_tiled_and_text_horizontal";
    static constexpr const char* IMAGE_TILED_AND_TEXT_CENTER = "image_tiled_and_text_center";
    static constexpr const char* IMAGE_OVERLAP_AND_TEXT_HORIZONTAL = "image_overlap_and_text_horizontal";
    static constexpr const char* IMAGE_OVERLAP_AND_TEXT_CENTER = "image_overlap_and_text_center";

    /// With `isCardText` the marks name pictures of the cards instead of the icon table's.
    explicit AddImageLabel(const std::string& style = IMAGE_TILED_AND_TEXT_HORIZONTAL, bool isCardText = false);

    const std::string& text() const { return _text; }
    void setText(std::string text);
    void setTextFormat(Ref<TextFormat> format) { _textFormat = std::move(format); }
    /// 0 makes the label as wide as its text.
    void setWidth(double width) override;

protected:
    void draw() override;

private:
    struct Element {
        Ref<Control> object;
        bool isIcon;
    };
    using Row = std::vector<Element>;

    void commitText();
    void addText(const std::string& text, double rowWidth);
    void add(Element element, double rowWidth);
    double usedWidth() const;
    void breakRow();
    Ref<Control> createIcon(const std::string& type) const;
    Ref<Control> createRun(const std::string& text) const;
    bool overlaps(const Row& row, std::size_t index) const;
    void placeRows();
    void shiftRow(const Row& row, double share) const;
    void measure();

    const bool _isOverlapping;
    const bool _isCentered;
    const bool _isCardText;
    std::string _text;
    Ref<TextFormat> _textFormat;
    std::vector<Row> _rowArr;
    bool _isTextChanged = false;
};

}
