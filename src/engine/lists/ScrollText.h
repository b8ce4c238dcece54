#pragma once

#include "engine/lists/Scroller.h"
#include "engine/text/TextView.h"

namespace engine {

/// A long text, wrapped at its width, that the player scrolls up and down.
class ScrollText : public Scroller {
public:
    explicit ScrollText(std::string text = {});

    const std::string& text() const { return _text->text(); }
    void setText(std::string text);
    void setFormat(Ref<TextFormat> format);
    /// Reads tags in the text. Never switch it on for what players have written.
    void setMarkup(bool markup);

protected:
    Point layOutContent(Point view) override;

private:
    Ref<TextView> _text;
};

}
