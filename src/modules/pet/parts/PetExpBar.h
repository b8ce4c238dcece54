#pragma once

#include "engine/controls/ProgressBar.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// How far a pet is on its way to the next level. When there is none, the bar is full and says so.
class PetExpBar : public Control {
public:
    explicit PetExpBar(double width) { setSize(width, 30); }

    void setExp(std::int32_t exp, std::int32_t needed);

protected:
    void initialize() override;
    void draw() override;

private:
    const Ref<ProgressBar> _bar = make<ProgressBar>();
    Ref<CustomLabel> _label;
    std::int32_t _exp = 0;
    std::int32_t _needed = 0;
};

}
