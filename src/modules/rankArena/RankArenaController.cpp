/*
 * Connects the arena window with its model, from the way in to the ladder, its shop and its
 * challenges. Coming on stage sends a request, and its answer leads to enter(), where the wish
 * left in FeatureLinks decides what opens. A challenge takes two steps: the server is asked first,
 * then its answer starts the fight at once or after a warning. Answers may come late, so the steps
 * that open or start something check first that the window is still on stage. Defence, backup and
 * reports have controllers of their own, joined to their parts of view and model.
 */
#include "modules/rankArena/RankArenaController.h"

#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/rankArena/backup/RankArenaBackupController.h"
#include "modules/rankArena/defence/RankArenaDefendController.h"
#include "modules/rankArena/reports/RankArenaReportController.h"

namespace game {

using Opening = FeatureLinks::RankArenaOpening;

void RankArenaController::initialize() {
    listenToDoor();
    listenToLadder();
    listenToChallenges();
    join<RankArenaDefendController>(view()->defence.get(), model()->defence.get());
    join<RankArenaBackupController>(view()->backup.get(), model()->backup.get());
    join<RankArenaReportController>(view()->reports.get(), model()->reports.get());
    view()->addEventListener("openDefendListRequest", this, [this] { model()->defence->request("open_defend_list"); });
}

// The way in

void RankArenaController::listenToDoor() {
    forward("addedToStage", "openNormalArena");
    // When the countdown of the choice runs out, the same request as at the opening brings the new
    // state and the next countdown.
    forward("arenaTimeOut", "openNormalArena");
    view()->addEventListener("removedFromStage", this, &RankArenaController::onClosed);
    view()->addEventListener("enterArena", this, &RankArenaController::enterEncounterArena);
    model()->addEventListener("openNormalArena", this, &RankArenaController::enter);
}

void RankArenaController::enter(const Ref<ActionResult>& encounter) {
    // The player may have gone before the answer came.
    if (!view()->isOnStage())
        return;
    // Only Choice uses the content of the answer; for the other ways in, its arrival is enough.
    switch (FeatureLinks::current().rankArenaOpening) {
    case Opening::Choice:
        // The player need not have waited for it: he may be on the ladder by now.
        return view()->choice->setAcData(*encounter);
    case Opening::Ladder:
        return view()->openLadder();
    case Opening::Rewards:
        // Set before the arena module opens, so that the flag is already there when the module
        // starts.
        FeatureLinks::current().isArenaOpeningRewards = true;
        return enterEncounterArena();
    case Opening::Encounter:
        return enterEncounterArena();
    }
}

void RankArenaController::onClosed() {
    // The wish holds for one visit. Without this reset, the next opening would go the same way
    // again instead of offering the choice.
    FeatureLinks::current().rankArenaOpening = Opening::Choice;
}

// Reached from the button of the choice as well as from enter().
void RankArenaController::enterEncounterArena() {
    ModuleManager::openByName("arena", false);
    // Players who cannot meet in a hall fight one against one.
    if (DataManager::isMultiuser == 0)
        ModuleEvents::MAKE_ARENA_ROOM.send(
            Value::dictionary({{"room_name", ""}, {"room_pass", ""}, {"mode", 0}, {"match", 1}}));
}

// The ladder

void RankArenaController::listenToLadder() {
    // The ladder and the shop come in separate replies, so both are asked for when the ladder
    // opens.
    view()->addEventListener("openRankArenaRequest", this, [this] {
        model()->request("openRankArena");
        model()->request("openRankArenaShop");
    });
    forward("athleticSeeCardRequest", "athletics_see_card");
    // The deck goes straight to the popup, without passing through this controller.
    model()->addEventListener("athleticSeeCardResult", view()->opponentDeck.get(),
                              &RankArenaLookCardPopup::setCardData);
    forward("athleticsBuyVipNumRequest", "athletics_buy_vip_num");
    forward("buyShopItem", "buyShopItem");
    model()->addEventListener("closeComfirm", view()->shop.get(), &RankArenaShop::comfirmRemove);
}

// Challenges

void RankArenaController::listenToChallenges() {
    // "goChallenge" only asks. Its answer arrives as one of the next two events, and the fight
    // itself is a second request sent by fight().
    forward("challengeHandler", "goChallenge");
    model()->addEventListener("athleticsFightNoticeResult", this, &RankArenaController::fight);
    model()->addEventListener("athleticsFightNoticeWarning", this, &RankArenaController::warn);
    model()->addEventListener(RankArenaModel::REQUEST_FAILED, this, &RankArenaController::onRequestFailed);
    _battle->addEventListener("BattleFinish", this, [this](const std::string& result) {
        // Without a result the line is lost.
        if (!result.empty())
            model()->request("openRankArena");
    });
}

// The challenge is captured by value, because the player may answer long after this call has
// returned. By then he may have left or be in another battle, so fight() checks canFight() once
// more.
void RankArenaController::warn(const Value& warning) {
    if (canFight())
        CustomAlert::ask(*view(), warning["msg"].toText(),
                         {this, [this, opponent = warning["challenge"]] { fight(opponent); }});
}

void RankArenaController::fight(const Value& opponent) {
    // The battle helper gets the model and the service's name, and sends the challenge through
    // them.
    if (canFight())
        _battle->begin(*model(), "athletics_fight_notice", opponent);
}

bool RankArenaController::canFight() const {
    return view()->isOnStage() && !BattleInfoData::current().isInBattle;
}

void RankArenaController::onRequestFailed(const std::string& service) {
    // A purchase that gets a reply ends with "closeComfirm"; a failed request does not get that
    // far, so the shop's confirmation is removed here.
    if (service == "buyShopItem")
        view()->shop->comfirmRemove();
    // Somebody else may have taken the place, and a challenge without an answer may have been bought all the same.
    const bool isLadderOld = service == "athletics_fight_notice" || service == "athletics_buy_vip_num";
    // Loads the ladder again only while the window is on stage.
    if (isLadderOld && view()->isOnStage())
        model()->request("openRankArena");
}

}
