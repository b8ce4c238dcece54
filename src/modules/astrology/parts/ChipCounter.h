#pragma once

#include "ui/text/StyleLabel.h"

namespace game {

/// How many chips of one kind, from 1 to 3, the player has.
class ChipCounter : public Control {
public:
    explicit ChipCounter(int kind);
    /// Shows the count at once.
    void setCount(std::int32_t count);
    /// With a blink, in green for more and in red for less.
    void blinkTo(std::int32_t count);

protected:
    void initialize() override;

private:
    const int _kind;
    const Ref<StyleLabel> _count = make<StyleLabel>();
};

}
