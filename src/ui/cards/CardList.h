#pragma once

#include "engine/lists/List.h"
#include "ui/tips/CardTip.h"

namespace game {

/// A list of cards that shows a card's tip for as long as the player holds the card.
class CardList : public List {
public:
    CardTip::Side tipsPosition() const { return _tipsPosition; }
    void setTipsPosition(CardTip::Side position) { _tipsPosition = position; }

protected:
    void initialize() override;

private:
    CardTip::Side _tipsPosition = CardTip::Side::Center;
};

}
