/*
 * Puts a caption and a time side by side and takes its own size from them. setText only stores the
 * new state and invalidates; the placing is left to draw, which validates the time first because
 * its width depends on the new text.
 */
#include "modules/activities/PeriodLabel.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void PeriodLabel::initialize() {
    if (_caption == Caption::Picture) {
        _title = putPicture(*this, "goddess/txt-time", "modulesUI3");
    } else {
        const Ref<CustomLabel> words = putLabel(*this, {24, 0xFFFF00}, text("activity_time"), 0, 0);
        // draw reads the size of the caption but validates only the time, so the words are
        // measured here.
        words->validate();
        _title = words;
    }
    _time->setTextFormat(24, _timeColor, {.bold = true});
    addChild(_time);
}

void PeriodLabel::setText(const std::string& text, bool hasCaption) {
    _time->setText(text);
    _hasCaption = hasCaption;
    invalidate(Invalid::Data);
}

void PeriodLabel::draw() {
    _time->validate();
    const double height = std::max(_title->height(), _time->height());
    _title->setY(centered(height, _title->height()));
    _title->setVisible(_hasCaption);
    // With a caption 100 wide the time starts at 110. Without one it starts at 0, so the hidden
    // caption leaves no gap.
    _time->setPosition(_hasCaption ? _title->width() + 10 : 0, centered(height, _time->height()));
    setMeasuredSize(_time->x() + _time->width(), height);
}

}
