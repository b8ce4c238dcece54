#pragma once

#include "ui/tips/CardTip.h"

namespace game {

/// The tip of a card in the manual. Of one that the player does not have it tells no more than that.
class CardsCollectionTip : public CardTip {
public:
    /// A `CardItemData` that is `enabled` when the player has the card.
    static void show(const Value& card);

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _lblNull;
};

}
