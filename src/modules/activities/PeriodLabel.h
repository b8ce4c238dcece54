#pragma once

#include "ui/controls/CustomLabel.h"

namespace game {

/// When an event runs: a caption, and the time as the server words it. It is as wide as its text.
class PeriodLabel : public Control {
public:
    /// A picture, or "Duration:".
    enum class Caption { Picture, Words };

    explicit PeriodLabel(Caption caption = Caption::Picture) : _caption(caption) {}
    void setText(const std::string& text);

protected:
    void initialize() override;
    void draw() override;

private:
    const Caption _caption;
    Ref<DisplayObject> _title;
    const Ref<CustomLabel> _time = make<CustomLabel>();
};

}
