#pragma once

#include "ui/controls/CustomLabel.h"

namespace game {

/// A counter that pulses in colour when its number changes: green for a rise, red for a fall.
class StyleLabel : public CustomLabel {
public:
    /// Without a type the counter shows whole numbers; with one, such as "normal", it shows any value as it is.
    explicit StyleLabel(std::string type = {});
    ~StyleLabel() override;

    /// Shows a new value. `type` 1 pulses green, 0 red; the first value and an equal one do not pulse.
    void fadeLabel(const Value& newNum, int type = 0, const std::string& color = "#ffffff");
    /// The same, but an equal value pulses as well.
    void blinkLabel(const Value& newNum, int type = 0, const std::string& color = "#ffffff");

    /// The value from which the next change starts.
    const Value& oldData() const { return _oldData; }
    void setOldData(Value value) { _oldData = std::move(value); }

    void dispose() override;

protected:
    /// How a value is written.
    virtual std::string textOf(const Value& value) const { return value.toText(); }

private:
    void start(const Value& newNum, int type, const std::string& color, int steps, bool pulsesWhenEqual);
    void step();
    void show(const Value& value, const std::string& color);

    const std::string _type;
    Value _oldData;
    Value _lastData;
    std::string _baseColor;
    std::string _pulseColor;
    Ref<Timer> _timer;
    int _steps = 0;
};

}
