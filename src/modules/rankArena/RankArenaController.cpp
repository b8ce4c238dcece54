#include "modules/rankArena/RankArenaController.h"

#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/rankArena/backup/RankArenaBackupController.h"
#include "modules/rankArena/defence/RankArenaDefendController.h"

namespace game {

using Opening = FeatureLinks::RankArenaOpening;

void RankArenaController::initialize() {
    listenToDoor();
    listenToLadder();
    listenToChallenges();
    join<RankArenaDefendController>(view()->defence.get(), model()->defence.get());
    join<RankArenaBackupController>(view()->backup.get(), model()->backup.get());
}

// The way in

void RankArenaController::listenToDoor() {
    forward("addedToStage", "openNormalArena");
    forward("arenaTimeOut", "openNormalArena");
    view()->addEventListener("removedFromStage", this,
                             [] { FeatureLinks::current().rankArenaOpening = Opening::Choice; });
    view()->addEventListener("enterArena", this, &RankArenaController::enterEncounterArena);
    model()->addEventListener("openNormalArena", this, &RankArenaController::enter);
}

void RankArenaController::enter(const Ref<ActionResult>& encounter) {
    // The player may have gone before the answer came.
    if (!view()->isOnStage())
        return;
    switch (FeatureLinks::current().rankArenaOpening) {
    case Opening::Choice:
        return view()->openChoice(*encounter);
    case Opening::Ladder:
        return view()->openLadder();
    case Opening::Rewards:
        FeatureLinks::current().isArenaOpeningRewards = true;
        return enterEncounterArena();
    case Opening::Encounter:
        return enterEncounterArena();
    }
}

void RankArenaController::enterEncounterArena() {
    ModuleManager::openByName("arena", false);
    // Players who cannot meet in a hall fight one against one.
    if (DataManager::isMultiuser == 0)
        ModuleEvents::MAKE_ARENA_ROOM.send(
            Value::dictionary({{"room_name", ""}, {"room_pass", ""}, {"mode", 0}, {"match", 1}}));
}

// The ladder

void RankArenaController::listenToLadder() {
    view()->addEventListener("openRankArenaRequest", this, [this] {
        model()->request("openRankArena");
        model()->request("openRankArenaShop");
    });
    forward("athleticsBuyVipNumRequest", "athletics_buy_vip_num");
    forward("buyShopItem", "buyShopItem");
    model()->addEventListener("closeComfirm", view()->shop.get(), &RankArenaShop::comfirmRemove);
}

// Challenges

void RankArenaController::listenToChallenges() {
    view()->addEventListener("challengeHandler", this, &RankArenaController::challenge);
    model()->addEventListener("athleticsFightNoticeResult", this, &RankArenaController::fight);
    model()->addEventListener("athleticsFightResult", _battle.get(), &AwaitedBattle::confirm);
    model()->addEventListener(RankArenaModel::REQUEST_FAILED, this, &RankArenaController::onRequestFailed);
    _battle->addEventListener("BattleFinish", this, [this](const std::string& result) {
        // Without a result the line is lost.
        if (!result.empty())
            model()->request("openRankArena");
    });
}

void RankArenaController::challenge(const Value& opponent) {
    _battle->prepare({});
    model()->request("goChallenge", opponent);
}

void RankArenaController::fight(const Value& opponent) {
    // The answer may be so late that the player does something else by now.
    if (!view()->isOnStage() || BattleInfoData::current().isInBattle)
        return _battle->abandon();
    _battle->prepare({});
    model()->request("athletics_fight_notice", opponent);
}

void RankArenaController::onRequestFailed(const std::string& service) {
    if (service == "goChallenge")
        _battle->abandon();
    else if (service == "athletics_fight_notice")
        _battle->doubt();
    else if (service == "buyShopItem")
        view()->shop->comfirmRemove();
}

}
