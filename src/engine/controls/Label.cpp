/*
 * Wraps a text view in a control that measures itself by its text. Setters that change something
 * only invalidate; the drawing step then measures, wraps and aligns in one pass.
 */
#include "engine/controls/Label.h"

namespace engine {

Label::Label(std::string text) : _view(make<TextView>(std::move(text))) {
    addChild(_view);
}

void Label::setText(std::string text) {
    if (_view->text() == text)
        return;
    _view->setText(std::move(text));
    invalidate(Invalid::Data);
}

void Label::setFormat(Ref<TextFormat> format) {
    if (_view->format() == format)
        return;
    _view->setFormat(std::move(format));
    invalidate(Invalid::Styles);
}

void Label::setWordWrap(bool wrap) {
    if (_wordWrap == wrap)
        return;
    _wordWrap = wrap;
    invalidate(Invalid::Styles);
}

void Label::setMarkup(bool markup) {
    if (_view->isMarkup() == markup)
        return;
    _view->setMarkup(markup);
    invalidate(Invalid::Data);
}

void Label::validate() {
    build();
    Control::validate();
}

// Gives the width to break lines at, where 0 means no limit. That is why a real limit is raised to
// at least 1: a given width of 0 would otherwise switch wrapping off.
double Label::wrapWidth() const {
    if (!_wordWrap)
        return 0;
    if (hasExplicitWidth())
        return std::max(1.0, explicitWidth());
    return std::isfinite(maxWidth()) ? std::max(1.0, maxWidth()) : 0;
}

void Label::draw() {
    // Measures without wrapping first, so that a text that fits keeps its own width and only a
    // wider one is broken and measured again.
    _view->setWrapWidth(0);
    Point size = _view->measure();
    if (const double limit = wrapWidth(); limit > 0 && size.x > limit) {
        _view->setWrapWidth(limit);
        size = _view->measure();
    }
    setMeasuredSize(std::ceil(size.x), std::ceil(size.y));
    const TextAlign align = format() ? format()->align.value_or(TextAlign::Left) : TextAlign::Left;
    // With a width of 200 and a text of 120, 80 is free: centred text starts at 40, other non-left
    // text at 80.
    const double free = width() - size.x;
    _view->setX(align == TextAlign::Left ? 0 : std::round(align == TextAlign::Center ? free / 2 : free));
}

}
