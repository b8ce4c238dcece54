/*
 * Keeps the card chosen for evolution and turns the server's replies into events. An evolution
 * runs in two halves: onEvolved() stores the resulting id and announces the effect, and
 * playEffectComplete() uses that id once the effect is over. Figures are matched against the
 * chosen card, since it may have changed while a request was under way.
 */
#include "modules/alchemy/evolution/EvolutionModel.h"

#include "engine/base/Strings.h"
#include "server/MessageTypes.h"
#include "ui/effects/EffectManager.h"

namespace game {

struct EvolutionReply : Record {
    Ref<EvolutionInfoVO> evolutionInfoVO;
    std::int32_t up_cid;
    /// Not 0 for a critical success.
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(EvolutionReply, (Record), (evolutionInfoVO, up_cid, flag))

void EvolutionModel::initialize() {
    OwnedCardsModel::initialize();
    addService("getCardEvolution", CardSetCmd::GET_CARD_EVOLUTION, &EvolutionModel::onInfo,
               {.success = Success::AnyResult});
    addService("cardEvolution", CardSetCmd::CARD_EVOLUTION, &EvolutionModel::onEvolved,
               {.success = Success::AnyResult, .once = "getCardEvolution"});
    addService("getLockCard", CardSetCmd::GET_LOCK_CARD, &EvolutionModel::onLockedCards);
    addEventListener(REQUEST_FAILED, this, &EvolutionModel::onFailed);
}

void EvolutionModel::onFailed(RequestEnd& end) {
    if (end.service != "cardEvolution")
        return;
    // Without an answer it is unknown whether experience was spent, so the pool is asked for
    // again.
    if (!end.isAnswered)
        _pool->request("openDecompose");
    // The last copy may have become another card.
    if (_mainCardItemData && !getPickItemDataByID(_mainCardItemData->id)) {
        setMainCard(nullptr);
        dispatchEventWith("CleanMainCard");
    }
    dispatchEventWith("SetEvolutionButtonEnable");
}

void EvolutionModel::setMainCard(const Ref<CardItemData>& card) {
    // copiesInUse() answers from _mainCardItemData, so the member is switched before the card
    // released and the one taken are refreshed.
    const Ref<CardItemData> old = std::exchange(_mainCardItemData, card);
    for (const Ref<CardItemData>& changed : {old, card})
        if (changed)
            setCardEnable(changed->id);
}

void EvolutionModel::onInfo(const Ref<EvolutionReply>& reply, const Value& sent) {
    // The player may have put another card there meanwhile, or none.
    if (!reply->evolutionInfoVO || !isMainCard(sent["cid"].toInt()))
        return;
    _evolutionInfo = reply->evolutionInfoVO;
    dispatchEventWith("EvolutionInfoReturn");
}

void EvolutionModel::onEvolved(const Ref<EvolutionReply>& reply, const Value& sent) {
    _pool->request("openDecompose");
    if (!reply->evolutionInfoVO)
        return;
    _upCid = reply->up_cid;
    // The order matters: this news makes the view set the button by the pool, and the effect event
    // after it switches the button off again.
    onInfo(reply, sent);
    dispatchEventWith("ShowEvolutionEffect");
    if (reply->flag != 0)
        EffectManager::showSuccessEffect("crit-succ");
    dispatchEventWith("ResetPickCardSet");
}

void EvolutionModel::playEffectComplete() {
    // Without a new id the card stays chosen and the button comes back. With one, the card is
    // cleared first, so the view finds none and leaves the button off.
    if (_upCid > 0) {
        dispatchEventWith("ShowEvolutionSuccEffect");
        setMainCard(nullptr);
        dispatchEventWith("CleanMainCard");
    }
    dispatchEventWith("SetEvolutionButtonEnable");
}

void EvolutionModel::onLockedCards(const Value& reply) {
    // The list may come without a head. Without either, nobody knows what is locked.
    const bool hasHead = !reply["actionResult"].isNull() || !reply["result"].isNull();
    if (hasHead ? !isAgreed(reply, Success::AnyResult) : reply["str"].isNull())
        return;
    // The list is replaced as a whole, not added to. An empty text is turned into no ids instead
    // of being split.
    _arrAllLockCard.clear();
    const std::string ids = reply["str"].isNull() ? "" : reply["str"].toText();
    for (const std::string& id : ids.empty() ? std::vector<std::string>() : split(ids, ","))
        _arrAllLockCard.push_back(Value(id).toInt());
    dispatchEventWith("LockCardsReturn");
}

}
