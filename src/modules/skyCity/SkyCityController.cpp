/*
 * Turns the view's events into requests, and the model's answers into one of two screens: the list
 * of forces or the force under way. Fights run through an AwaitedBattle; when one ends with a
 * result, "openSkyCity" is asked for again, so that the server's answer decides which screen
 * follows. A raid needs only the battle module's model.
 */
#include "modules/skyCity/SkyCityController.h"

#include "core/ModuleManager.h"
#include "core/UpdateManager.h"
#include "data/FeatureLinks.h"
#include "platform/PlatformManager.h"
#include "platform/Sharing.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

constexpr int battleScene = 3112;

}

void SkyCityController::initialize() {
    forward("addedToStage", "openSkyCity");
    forward("getTime", "openSkyCity");
    forward("overChallengeRequest", "endFight");
    forwardForce("openChallengeWinRequest", "openForceInfo");
    forwardForce("buyTicketRequest", "buyReborn");
    view()->addEventListener("raidsRequest", this, &SkyCityController::raid);
    view()->addEventListener("openFightRequest", this, &SkyCityController::fight);

    model()->addEventListener("openSkyCityResult", this, &SkyCityController::showForces);
    model()->addEventListener("openChallengeWinResult", this, &SkyCityController::showForce);
    model()->addEventListener("buyRebornResult", this, [this] { view()->skyCityChallengeWin()->addTicket(); });
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, [this](const std::string& service) {
        // After a failed "openFight" the state is asked for anew, so the screen follows the server
        // again. Other failed requests change nothing here.
        if (service == "openFight")
            model()->request("openSkyCity");
    });
    _battle->addEventListener("BattleFinish", this, &SkyCityController::onBattleFinish);
}

void SkyCityController::forwardForce(const char* viewEvent, const char* service) {
    // The listener keeps the bare pointer to the service's name, so pass a literal or something
    // else that lives as long.
    view()->addEventListener(viewEvent, this, [this, service](std::int32_t force) {
        model()->request(service, Value::dictionary({{"force_id", force}}));
    });
}

void SkyCityController::showForces(const Ref<SkyInfoData>& info) {
    view()->showForces();
    view()->skyCitySelectWin()->setData(info);
    view()->skyCityChallengeWin()->over();
}

void SkyCityController::showForce(const Ref<SkyForceData>& force) {
    view()->showForce();
    view()->skyCitySelectWin()->stopTimer();
    view()->skyCityChallengeWin()->setData(force);
}

// The fight

void SkyCityController::fight(std::int32_t floor) {
    // The floor is stored only if the battle was begun. Otherwise _cengID keeps the earlier floor,
    // which onBattleFinish() compares with the top one.
    if (_battle->begin(*model(), "openFight", Value::dictionary({{"id", floor}}), {.scene = battleScene}))
        _cengID = floor;
}

void SkyCityController::onBattleFinish(const std::string& result) {
    // Without a result the line is lost.
    if (result.empty())
        return;
    // Any result, a defeat too, leads to the request below. Only a win on the top floor adds the
    // celebration, a second later.
    if (result == "win" && model()->isTopFloor(_cengID))
        UpdateManager::instance().delayCall({this, &SkyCityController::celebrate}, 1);
    model()->request("openSkyCity");
}

void SkyCityController::celebrate() {
    // It would lie over the lesson that the fight has brought, as would the question whether to share.
    if (FeatureLinks::current().isGuideActing)
        return;
    // The handler gets its own copy of the name, since it runs only when the player closes the
    // alert.
    const std::string force = skyForceName(model()->forceid());
    CustomAlert::show(text("skyCity_passAlert"), false, CustomAlert::CloseHandler(this, [force] {
                          // Asked a second time, because a lesson may have begun while the alert
                          // was open.
                          if (!FeatureLinks::current().isGuideActing)
                              PlatformManager::sharing().offer(text("share_SkyCityAlert", force), "skyCity", {force});
                      }));
}

/// No battle is shown, but its module is the one that hears of the reward.
void SkyCityController::raid(std::int32_t force) {
    // Without the module no raid is requested, as nothing would pass its reward on.
    Module* const battle = ModuleManager::registerModule("battle");
    if (!battle)
        return;
    model()->expectRaidReward();
    // Listens before the request goes out, so that the reward cannot arrive unheard.
    battle->model()->listenOnce("skyCityFinishCallback", model(), &SkyCityModel::raidsFinishCallback);
    model()->request("raids", Value::dictionary({{"force_id", force}}));
}

}
