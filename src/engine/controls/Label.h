#pragma once

#include "engine/controls/Control.h"
#include "engine/text/TextView.h"

namespace engine {

/// Shows a text. It takes the size of the text unless it is given one; then the text stands at the top, aligned as its
/// format says. It can be measured before it is ever shown: set text and format, `validate`, read the size.
class Label : public Control {
public:
    explicit Label(std::string text = {});

    const std::string& text() const { return _view->text(); }
    void setText(std::string text);
    const Ref<TextFormat>& format() const { return _view->format(); }
    void setFormat(Ref<TextFormat> format);
    /// Breaks lines at the label's given width, or else at its largest width.
    bool isWordWrap() const { return _wordWrap; }
    void setWordWrap(bool wrap);
    /// Reads colour, size and underline tags in the text. Never switch it on for what players have written.
    bool isMarkup() const { return _view->isMarkup(); }
    void setMarkup(bool markup);
    int lineCount() const { return _view->lineCount(); }

    void validate() override;

protected:
    void draw() override;

private:
    double wrapWidth() const;

    Ref<TextView> _view;
    bool _wordWrap = false;
};

}
