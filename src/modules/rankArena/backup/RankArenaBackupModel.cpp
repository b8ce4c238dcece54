/*
 * Registers the backup services and keeps what they answer: the formation, the cards to fill it
 * with, and the soldiers to hire or upgrade. Handlers store a reply first and dispatch their event
 * afterwards, so listeners can read the new state. A purchase changes nothing here by itself but
 * asks for fresh data, while a saved formation is taken over from what was sent.
 */
#include "modules/rankArena/backup/RankArenaBackupModel.h"

#include "data/CardItems.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"

namespace game {

void RankArenaBackupModel::initialize() {
    using Kind = RankArenaBackupModel;
    constexpr Rules quiet{.success = Success::AnyResult, .refusal = Refusal::Logged};
    addService("open_soldier_list", CardSetCmd::OPEN_SOLDIER_LIST, &Kind::onFormation, quiet);
    addService("save_battle_soldier", CardSetCmd::SAVE_BATTLE_SOLDIER, &Kind::onFormationSaved,
               {.success = Success::AnyResult, .once = "open_soldier_list"});
    addService("add_soldier_pos", CardSetCmd::ADD_SOLDIER_POS, &Kind::onPositionAdded,
               {.success = Success::AnyResult, .once = ListenerAsks});
    addService("get_soldier_data", CardSetCmd::GET_SOLDIER_DATA, &Kind::onSoldiers, quiet);
    addService("up_hire_soldier", CardSetCmd::UP_HIRE_SOLDIER, &Kind::onHired,
               {.success = Success::AnyResult, .once = "get_soldier_data"});
    // A refusal, too, tells what there is to pay, or that nothing is left to buy.
    addService("get_hire_consume", CardSetCmd::GET_HIRE_CONSUME, &Kind::onCost);
}

// A reply without a formation leaves the old one standing. A missing user is replaced by a new
// record, so that views may dereference `userInfoVO` once `soldierInfo` is set.
void RankArenaBackupModel::onFormation(const Ref<FormationReply>& reply) {
    if (!reply->soldierDedendListVO)
        return;
    _soldierInfo = reply;
    if (!_soldierInfo->userInfoVO)
        _soldierInfo->userInfoVO = make<UserInfoVO>();
    std::vector<Ref<CardItemData>> cards;
    for (const Ref<SoldierVO>& soldier : designInfo()->card_list) {
        const Ref<CardItemData> card = createCardItem(soldier->cid);
        if (!card)
            continue;
        card->enabled = soldier->flag == 1;
        cards.push_back(card);
    }
    _designCardCollection->setItems(cards);
    // Being hired made a card enabled above; those who already stand on a square are now switched
    // off again.
    for (int square = 0; square < DesignInfoVO::squares; ++square)
        setPlaceable(designInfo()->at(square), false);
    dispatchEventWith("openSoldierListResult");
}

// The reply does not carry the formation, so the one that was sent is compared square by square
// with the stored one. If a square goes from 7 to 9, card 7 becomes placeable again and card 9 no
// longer is.
void RankArenaBackupModel::onFormationSaved(const Ref<ActionResult>&, const Value& sent) {
    const auto saved = toRecord<DesignInfoVO>(sent);
    if (!saved || !_soldierInfo)
        return;
    for (int square = 0; square < DesignInfoVO::squares; ++square) {
        std::int32_t& soldier = designInfo()->at(square);
        if (soldier == saved->at(square))
            continue;
        setPlaceable(soldier, true);
        soldier = saved->at(square);
        setPlaceable(soldier, false);
    }
    dispatchEventWith("saveBattleSoldierResult");
}

// Changes the record in place and then reports it through `updateItem`. An id without a card in
// the collection changes nothing.
void RankArenaBackupModel::setPlaceable(std::int32_t cardId, bool isPlaceable) {
    for (const Value& item : _designCardCollection->items()) {
        const auto card = item.as<CardItemData>();
        if (card->id != cardId)
            continue;
        card->enabled = isPlaceable;
        return _designCardCollection->updateItem(item);
    }
}

void RankArenaBackupModel::onPositionAdded(const Ref<ActionResult>&) {
    request("open_soldier_list");
}

void RankArenaBackupModel::onSoldiers(const Ref<SoldiersReply>& reply) {
    std::ranges::sort(reply->allSoldierListVO, {}, [](const auto& soldier) { return soldier->cid; });
    _soldiers.clear();
    for (const Ref<SoldierVO>& soldier : reply->allSoldierListVO) {
        const Ref<DefendCardVO>& card = _soldiers.emplace_back(make<DefendCardVO>());
        if (const Ref<CardData> known = DataManager::getCardByID(soldier->cid))
            card->copy(*known);
        // Set even when the card is unknown, so that the entry keeps the id by which it is found
        // and paid for.
        card->id = soldier->cid;
        card->flag = soldier->flag;
    }
    dispatchEventWith("getSoldierDataResult");
}

void RankArenaBackupModel::onHired(const Ref<ActionResult>& reply) {
    showMessage(*reply);
    request("get_soldier_data");
}

// Takes the id from the request, so that a view can tell whose price this is and drop one that
// comes too late.
void RankArenaBackupModel::onCost(const Value& reply, const Value& sent) {
    const Ref<HireConsumeVO> cost = toRecord<HireConsumeVO>(reply);
    if (!cost)
        return;
    cost->cid = sent["cid"].toInt();
    dispatchEventWith("getHireConsumeResult", cost);
}

}
