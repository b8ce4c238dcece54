#pragma once

#include "core/Translators.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Writes every second how long something still takes. It keeps the moment of the end, so it is right again after the
/// program has slept, and goes on while it is not on screen.
///
/// Events: "tick" after each second, with the seconds left; "complete" when the time has run out, not when it was
/// stopped or started with no time left.
class CountdownLabel : public CustomLabel {
public:
    /// Makes the text for so many whole seconds.
    using Writer = std::function<std::string(int seconds)>;

    explicit CountdownLabel(std::string style = {}, Writer writer = StringTranslator::formatTime);

    /// Counts down from so many seconds, in place of what it counted before.
    void start(double seconds);
    /// The text stays as it is.
    void stop() { _timer->stop(); }
    bool isRunning() const { return _timer->isRunning(); }
    int secondsLeft() const;

    void dispose() override;

private:
    void tick();

    const Writer _writer;
    const Ref<Timer> _timer = make<Timer>(Callback<>(this, &CountdownLabel::tick), 1000);
    /// On the clock of the timers.
    double _end = 0;
};

}
