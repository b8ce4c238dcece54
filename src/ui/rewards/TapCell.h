#pragma once

#include "ui/cards/BaseCardItemRenderer.h"
#include "ui/rewards/BaseItemItemRenderer.h"

namespace game {

/// Makes a kind of cell one that is tapped and not selected. Event: "Tap" with the item, wherever the touch ends. It
/// does not bubble, so its owner listens on the cell itself.
template <std::derived_from<BaseListItemRenderer> Cell>
class TapCell : public Cell {
protected:
    void onTouch(const Touch& touch) override {
        if (this->touchId() < 0) {
            if (touch.phase == TouchPhase::Began)
                this->trackTouch(touch);
        } else if (touch.id == this->touchId() && touch.phase == TouchPhase::Ended) {
            this->forgetTouch();
            this->dispatchEventWith(ControlsEvent::TAP, this->data());
        }
    }
};

class TapCardItemRenderer : public TapCell<BaseCardItemRenderer> {};
class TapItemItemRenderer : public TapCell<BaseItemItemRenderer> {};
class TapPetItemRenderer : public TapCell<BasePetItemItemRenderer> {};

}
