#pragma once

#include "modules/alchemy/cards/OwnedCardsModel.h"

namespace game {

/// Base of the models whose tabs have boxes, one card each. A card whose copies all lie there cannot be picked again.
class BoxedCardsModel : public OwnedCardsModel {
public:
    using OwnedCardsModel::OwnedCardsModel;

    void putIntoBox(const Ref<CardItemData>& card);
    void takeOutOfBox(const Ref<CardItemData>& card);

protected:
    bool isInBox(int id) const { return copiesInUse(id) > 0; }
    int copiesInUse(int id) const override { return static_cast<int>(std::ranges::count(_boxedCards, id)); }
    void addNewCard(const Ref<CardItemData>& card) override { insertCard(card); }

private:
    std::vector<int> _boxedCards;
};

}
