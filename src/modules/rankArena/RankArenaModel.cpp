/*
 * Turns the server's arena replies into the ladder, the player's own challenge data and the shop's
 * offers, and announces the changes as events. The ladder and the offers are collections that are
 * created once and refilled, so whoever holds them need not fetch them again. The honour score
 * lives in the shared user data: the ladder's reply sets it, the shop is filled with it, and a
 * purchase lowers it. The challenge handlers pass on what was sent along with the answer, so that
 * the next step can use the same challenge.
 */
#include "modules/rankArena/RankArenaModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"

namespace game {

void RankArenaModel::initialize() {
    addService("openNormalArena", ArenaCmd::ARENA_NORMAL_ENTER, &RankArenaModel::onEncounterArena);
    addService("openRankArena", RankArenaCmd::LOAD_DEFIANT, &RankArenaModel::onLadder);
    addService("athletics_see_card", RankArenaCmd::ATHLETICS_SEE_CARD, &RankArenaModel::onDeck);
    // The two are named after one another.
    addService("goChallenge", RankArenaCmd::ATHLETICS_FIGHT_NOTICE, &RankArenaModel::onNotice,
               {.once = ChangesNothing});
    addService("athletics_fight_notice", RankArenaCmd::ATHLETICS_FIGHT, &RankArenaModel::onFight,
               {.refusal = Refusal::OfFight, .once = ListenerAsks});
    addService("athletics_buy_vip_num", RankArenaCmd::ATHLETICS_BUY_VIP_NUM, &RankArenaModel::onChallengeBought,
               {.once = ListenerAsks});
    addService("openRankArenaShop", RankArenaCmd::ATHLETICS_OPEN_SHOP, &RankArenaModel::onShop);
    addService("buyShopItem", RankArenaCmd::ATHLETICS_BUY_SHOP, &RankArenaModel::onItemBought,
               {.once = "openRankArena"});
    // The parts are made with this model but have to be added here to take part in its work.
    addPart(defence);
    addPart(backup);
    addPart(reports);
}

void RankArenaModel::onEncounterArena(const Value& reply) {
    dispatchEventWith("openNormalArena", ActionResult::headOf(reply));
}

// The ladder

void RankArenaModel::onLadder(const Value& reply) {
    // A reply may bring the player's data, the ladder or both. With neither, it is handled as a
    // plain answer with a result.
    const auto athletics = toRecord<AthleticsVO>(reply["athleticsVO"]);
    const bool hasLadder = reply["defianterInfoVO"].asArray();
    if (!athletics && !hasLadder)
        return void(isAgreed(reply));
    if (athletics) {
        _athletics = athletics;
        // Taken from the raw reply into the user data, where the shop's handlers read it.
        DataManager::userData->updateValue("sum_score", reply["athleticsVO"]["sum_score"].toInt());
    }
    // Without a list of opponents the old rows are removed, and "setRankArenaData" is not sent.
    if (!hasLadder)
        return _ladder->removeAll();
    fillLadder(reply["topInfoVO"], reply["defianterInfoVO"]);
    dispatchEventWith("setRankArenaData");
}

// Builds the rows in the order the view expects. With three best players and the opponents A, the
// player himself and B, the counts are 0, 1, 2, then an empty record, then A 1, B 2 and the player
// 3.
void RankArenaModel::fillLadder(const Value& best, const Value& opponents) {
    std::vector<Ref<DefianterInfoVO>> rows = toRecords<DefianterInfoVO>(best);
    for (std::size_t i = 0; i < rows.size(); ++i)
        rows[i]->count = static_cast<std::int32_t>(i);
    rows.push_back(make<DefianterInfoVO>());
    Ref<DefianterInfoVO> own;
    std::int32_t count = 0;
    for (const Ref<DefianterInfoVO>& player : toRecords<DefianterInfoVO>(opponents)) {
        // The player is held back and not counted, so the numbers of the others have no gap,
        // wherever he stands in the reply.
        if (player->userid == DataManager::userData->id) {
            own = player;
            continue;
        }
        player->count = ++count;
        rows.push_back(player);
    }
    // The player's row comes last, and is left out if the reply does not contain him.
    if (own) {
        own->is_user = true;
        own->count = count + 1;
        rows.push_back(own);
    }
    // Replaced in one go, so that listeners do not see a half-filled ladder.
    _ladder->setItems(rows);
}

// The id is taken from the request that was sent, so the receiver can tell whose cards these are.
void RankArenaModel::onDeck(const Value& reply, const Value& sent) {
    if (isAgreed(reply, Success::AnyResult, Refusal::Logged))
        dispatchEventWith(
            "athleticSeeCardResult",
            Value::dictionary({{"userid", sent["userid"]}, {"kit_card", reply["currentKitInfoVO"]["kit_card"]}}));
}

// Challenges

void RankArenaModel::onNotice(const Value& reply, const Value& challenge) {
    // Without a reply there is neither permission nor warning, so nothing is announced.
    if (reply.isNull())
        return;
    const Ref<ActionResult> notice = ActionResult::headOf(reply);
    // Any result but 0 lets the fight begin; 0 carries a message that the player has to confirm
    // first.
    if (notice->result != 0)
        dispatchEventWith("athleticsFightNoticeResult", challenge);
    else
        dispatchEventWith("athleticsFightNoticeWarning",
                          Value::dictionary({{"msg", notice->msg}, {"challenge", challenge}}));
}

void RankArenaModel::onChallengeBought(const Value& reply) {
    // Whatever the head says, a number of used challenges is a success.
    if (reply["cun_num"].toInt() == 0 && !isAgreed(reply, Success::AnyResult))
        return fail("athletics_buy_vip_num");
    // Needs the record from onLadder(), which is null until a reply has brought the player's data.
    // A cun_num of 4 becomes the new count of used challenges, and next_gold the price of the next
    // one.
    _athletics->cur_fight_count = reply["cun_num"].toInt();
    _athletics->buy_gold = reply["next_gold"].toInt();
    dispatchEventWith("athleticsBuyVipNumResult");
}

// The shop

void RankArenaModel::onShop(const Value& reply) {
    // Uses the score known at this moment, as the last ladder reply or purchase left it.
    _shop->fill(reply["shopListVO"], DataManager::userData->sum_score);
}

void RankArenaModel::onItemBought(const Value& reply, const Value& purchase) {
    const Ref<ActionResult> result = ActionResult::headOf(reply);
    // The price is worked out here from the purchase that was sent, and only a success is charged:
    // a score of 1000 and a price of 300 leave 700.
    if (result->isSuccess())
        DataManager::userData->addValue("sum_score", -_shop->priceOf(purchase));
    showMessage(*result);
    // Sent after a refusal too, so that the confirmation does not stay open.
    dispatchEventWith("closeComfirm");
}

}
