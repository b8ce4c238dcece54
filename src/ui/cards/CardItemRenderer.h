#pragma once

#include "ui/cards/BaseCardItemRenderer.h"

namespace game {

/// A card that the player owns, with how many there are. Holding it tells "StartHold", so that a `CardList` shows its
/// tip.
class CardItemRenderer : public BaseCardItemRenderer {
public:
    CardItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

    Ref<CustomLabel> _lblNum;
};

/// The same for lists to choose from: a card that is not enabled is dark and cannot be selected.
class EnabledCardItemRenderer : public CardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

    Ref<Image> _disabledMask;
};

}
