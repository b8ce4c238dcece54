#pragma once

#include "ui/controls/CustomLabel.h"

namespace game {

/// When an event runs: a caption, and the time as the server words it. It is as wide as its text.
class PeriodLabel : public Control {
public:
    /// A picture, or "Duration:".
    enum class Caption { Picture, Words };

    explicit PeriodLabel(Caption caption = Caption::Picture, std::uint32_t timeColor = 0x66FF33)
        : _caption(caption), _timeColor(timeColor) {}
    /// Without the caption for an event that has no time any more.
    void setText(const std::string& text, bool hasCaption = true);

protected:
    void initialize() override;
    void draw() override;

private:
    const Caption _caption;
    const std::uint32_t _timeColor;
    bool _hasCaption = true;
    Ref<DisplayObject> _title;
    const Ref<CustomLabel> _time = make<CustomLabel>();
};

}
