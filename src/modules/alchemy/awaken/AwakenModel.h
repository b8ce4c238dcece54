#pragma once

#include "modules/alchemy/awaken/CardChangeVO.h"
#include "modules/alchemy/cards/BoxedCardsModel.h"

namespace game {

/// Awakens elite and hero cards, each of which takes another one of its class for that.
///
/// Services: "getCardWake" asks what {cid} would become; "cardWake" awakens {cid, scid}.
///
/// Events: "getWakeCardDataResult" with a `CardChangeVO`; "showWakeUp" with the id of the awakened card.
class AwakenModel : public BoxedCardsModel {
public:
    AwakenModel() : BoxedCardsModel({.kind = CardFilter::Kind::Hero}) {}
    void initialize() override;

private:
    void onOffered(const Ref<CardChangeVO>& change, const Value& sent);
    void onAwakened(const Ref<CardChangeVO>& change);
};

}
