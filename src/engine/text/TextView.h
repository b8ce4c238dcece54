#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/text/TextLayout.h"

namespace engine {

/// Draws a text. It is as large as its text, or as wide as the width it wraps at.
class TextView : public DisplayObject {
public:
    explicit TextView(std::string text = {}, Ref<TextFormat> format = nullptr);
    ~TextView() override;

    const std::string& text() const { return _text; }
    void setText(std::string text);
    const Ref<TextFormat>& format() const { return _format; }
    void setFormat(Ref<TextFormat> format);
    /// Reads tags and entities in the text (see StyledText); otherwise everything is shown as it stands.
    bool isMarkup() const { return _markup; }
    void setMarkup(bool markup);
    /// Lines are broken to fit this width; 0 breaks only at line ends.
    double wrapWidth() const { return _wrapWidth; }
    void setWrapWidth(double width);

    /// Size of the text as laid out, before scaling.
    Point measure() const;
    int lineCount() const { return static_cast<int>(layout().lines().size()); }
    /// Where the characters stand, to place a cursor or to find what was touched. Valid until the text changes.
    const TextLayout& layout() const;

    Rectangle boundsIn(const DisplayObject* space) const override;

protected:
    void render(Painter& painter) override;

private:
    class Drawing;
    void layoutChanged();

    std::string _text;
    Ref<TextFormat> _format;
    bool _markup = false;
    double _wrapWidth = 0;
    mutable std::unique_ptr<TextLayout> _layout;
    std::unique_ptr<Drawing> _drawing;
};

}
