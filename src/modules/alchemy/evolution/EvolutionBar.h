#pragma once

#include "core/Engine.h"
#include "ui/controls/CustomLabel.h"
#include "ui/effects/Blink.h"

namespace game {

/// "12.50%"; what is not complete is never rounded up to 100.
std::string percent(double part, double whole);

/// How far a card is, and blinking behind it how far the pool would take it.
class EvolutionBar : public Control {
public:
    static constexpr double barWidth = 198;

    EvolutionBar() { setSize(barWidth, 56); }
    /// `added` is what the pool gives of what is missing.
    void show(int exp, int added, int maxExp);

protected:
    void initialize() override;

private:
    Ref<Image> _held;
    Ref<Image> _added;
    Ref<Blink> _blink;
    Ref<CustomLabel> _lblShare;
    Ref<CustomLabel> _lblExp;
};

}
