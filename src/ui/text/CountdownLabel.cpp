/*
 * Works out the seconds left from a stored end and rewrites the text at the start and on each
 * tick.
 */
#include "ui/text/CountdownLabel.h"

namespace game {

CountdownLabel::CountdownLabel(std::string style, Writer writer)
    : CustomLabel(std::move(style)), _writer(std::move(writer)) {}

void CountdownLabel::start(double seconds) {
    _end = Timer::now() + std::max(0.0, seconds) * 1000;
    setText(_writer(secondsLeft()));
    if (seconds > 0)
        _timer->restart();
    else
        _timer->stop();
}

int CountdownLabel::secondsLeft() const {
    // Sums of frame times may be a hair off.
    return std::max(0, static_cast<int>(std::ceil((_end - Timer::now()) / 1000 - 0.001)));
}

void CountdownLabel::tick() {
    const int left = secondsLeft();
    setText(_writer(left));
    // Stopped before the events, so that a listener may call start for a new countdown.
    if (left == 0)
        _timer->stop();
    dispatchEventWith("tick", left);
    if (left > 0)
        return;
    dispatchEventWith("complete");
}

void CountdownLabel::dispose() {
    _timer->stop();
    CustomLabel::dispose();
}

}
