#pragma once

#include "modules/alchemy/awaken/CardChangeVO.h"
#include "modules/alchemy/cards/BoxedCardsModel.h"

namespace game {

/// Turns awakened cards back into what they were.
///
/// Services: "getCardReduction" asks what {cid} would become; "cardReductionPro" restores {cid}.
///
/// Events: "getCardReductionResult" with a `CardChangeVO`; "showReduction" with the id of the restored card.
class AkReductionModel : public BoxedCardsModel {
public:
    AkReductionModel() : BoxedCardsModel({.kind = CardFilter::Kind::Awakened}) {}
    void initialize() override;

protected:
    /// A card that has just been awakened is shown whatever the filter.
    void addNewCard(const Ref<CardItemData>& card) override;

private:
    void onOffered(const Ref<CardChangeVO>& change, const Value& sent);
    void onRestored(const Ref<CardChangeVO>& change);
};

}
