#pragma once

#include "ui/rewards/TapCell.h"

namespace game {

/// One of the ten cards on the board. Event: "Tap", however often and wherever the finger is lifted.
class LuckyDrawCardItemRenderer : public TapCardItemRenderer {
public:
    explicit LuckyDrawCardItemRenderer(int pos) : pos(pos) {}

    /// Its place on the board, from 0 on.
    const int pos;
    /// Lies face down, and a tap draws it.
    bool isPickable = false;

    /// What it costs to draw this card; 0 shows no price.
    void setGold(std::int32_t gold);

private:
    std::int32_t _gold = 0;
    Ref<Container> _price;
};

}
