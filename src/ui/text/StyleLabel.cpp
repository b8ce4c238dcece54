/*
 * Pulses a label between two colours when its value changes. Both fadeLabel and blinkLabel go
 * through start, and a timer then calls step every 100 milliseconds, which shows the old value
 * until the last step brings the new one.
 */
#include "ui/text/StyleLabel.h"

namespace game {

StyleLabel::StyleLabel(std::string type) : _type(std::move(type)) {
    setMarkup(true);
    _timer = make<Timer>(Callback<>(this, &StyleLabel::step), 100);
}

StyleLabel::~StyleLabel() {
    _timer->stop();
}

void StyleLabel::dispose() {
    _timer->stop();
    CustomLabel::dispose();
}

void StyleLabel::show(const Value& value, const std::string& color) {
    setText("<font color='" + color + "'>" + textOf(value) + "</font>");
}

void StyleLabel::fadeLabel(const Value& newNum, int type, const std::string& color) {
    start(newNum, type, color, 5, false);
}

void StyleLabel::blinkLabel(const Value& newNum, int type, const std::string& color) {
    start(newNum, type, color, _type.empty() ? 7 : 5, true);
}

void StyleLabel::start(const Value& newNum, int type, const std::string& color, int steps, bool pulsesWhenEqual) {
    _lastData = newNum;
    // With no old value yet, the new one is shown at once; fadeLabel then finds both equal and
    // does not pulse.
    if (!_oldData.toBool()) {
        _oldData = newNum;
        show(newNum, color);
    }
    if (!pulsesWhenEqual && _oldData.toText() == newNum.toText()) {
        // It is back where it was before the change that still pulses.
        _timer->stop();
        return show(newNum, color);
    }
    _baseColor = color;
    _pulseColor = type == 1 ? "#00FF00" : "#FF0000";
    _steps = steps;
    _timer->restart();
}

void StyleLabel::step() {
    const int count = _timer->currentCount();
    // With five steps, 2 and 4 have the pulse colour, 1 and 3 the base colour, and the fifth shows
    // the new value.
    const bool isLast = count >= _steps;
    const Value value = isLast ? _lastData : _oldData;
    show(_type.empty() ? Value(value.toInt()) : value, isLast || count % 2 == 1 ? _baseColor : _pulseColor);
    if (!isLast)
        return;
    _timer->stop();
    // Replaced only now, so a change during a pulse is still compared with the value before it.
    _oldData = _lastData;
}

}
