/*
 * Shows one text view as scrollable content; the setters skip equal values and otherwise
 * invalidate, so that the text is wrapped and measured again at the next layout.
 */
#include "engine/lists/ScrollText.h"

namespace engine {

ScrollText::ScrollText(std::string text) : _text(make<TextView>(std::move(text))) {
    content().addChild(_text);
}

void ScrollText::setText(std::string text) {
    if (_text->text() == text)
        return;
    _text->setText(std::move(text));
    invalidate(Invalid::Data);
}

void ScrollText::setFormat(Ref<TextFormat> format) {
    if (_text->format() == format)
        return;
    _text->setFormat(std::move(format));
    invalidate(Invalid::Styles);
}

void ScrollText::setMarkup(bool markup) {
    if (_text->isMarkup() == markup)
        return;
    _text->setMarkup(markup);
    invalidate(Invalid::Data);
}

Point ScrollText::layOutContent(Point view) {
    // Zero, negative and NaN widths become 0, since the comparison fails for them.
    _text->setWrapWidth(view.x > 0 ? view.x : 0);
    return _text->measure();
}

}
