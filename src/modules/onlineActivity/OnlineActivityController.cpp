/*
 * Joins the window, the server model and the ambush. The model's flag decides whether the notice
 * or the race is requested, and the replies go on to the matching part of the view. A dig runs
 * from the view's event through the request to beganDig. Whatever ends it leads back to openWay
 * for fresh data, as long as the view is on the stage.
 */
#include "modules/onlineActivity/OnlineActivityController.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void OnlineActivityController::initialize() {
    // Remembered from the start, so that onFlag reacts to real changes only.
    _oldOnlineActFlag = model()->flag();
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, [this](Event&, const Value& change) {
        if (change["type"].toText() == "online_activity_flag")
            onFlag();
    });
    view()->addEventListener("addedToStage", this, [this] {
        model()->trustNotice();
        openWay();
    });
    // Leaving ends both the window's dig and the ambush that was prepared for it.
    view()->addEventListener("removedFromStage", this, [this] {
        view()->blueWin->remove();
        _ambush->abandon();
    });
    view()->addEventListener("digEnded", this, &OnlineActivityController::openWay);
    view()->addEventListener("dig", this, &OnlineActivityController::dig);
    forward("cancelDig", "cancelDigRequest");

    model()->addEventListener("openOnlineActResult", this,
                              [this](const Ref<OnlineActNotice>& notice) { view()->actListSetData(notice); });
    model()->addEventListener("openBlueRaceResult", this,
                              [this](const Ref<BlueViewData>& race) { view()->blueWinSetData(race); });
    model()->addEventListener("digResult", this, [this] {
        // The answer may come after the player has left; then no countdown is started.
        if (view()->isOnStage())
            view()->blueWin->beganDig();
    });
    model()->addEventListener("cancelDigResult", this, &OnlineActivityController::onCancelled);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, [this](const std::string& service) {
        // Only a failed cancellation matters here: the dig goes on, and its countdown may tell of
        // sapphires again.
        if (service == "cancelDigRequest")
            view()->blueWin->goOnDigging();
    });

    // A battle stops the dig and the log when it begins, and the race is requested anew when it is
    // over.
    _ambush->addEventListener("BattleInit", view()->blueWin.get(), &BlueDiamondRaceWin::init);
    _ambush->addEventListener("BattleFinish", this, &OnlineActivityController::lookAgain);
}

void OnlineActivityController::openWay() {
    // With any other flag nothing is requested.
    if (model()->flag() == OnlineActivityModel::Notice)
        model()->request("openOnlineActRequest");
    else if (model()->flag() == OnlineActivityModel::SapphireRace)
        model()->request("openBlueRaceRequest");
}

void OnlineActivityController::onFlag() {
    const std::int32_t flag = model()->flag();
    if (flag == _oldOnlineActFlag)
        return;
    // Only the change from the race to the notice tells the player that the race is over.
    if (_oldOnlineActFlag == OnlineActivityModel::SapphireRace && flag == OnlineActivityModel::Notice)
        CustomAlert::show(text("onlineAct_blueOverAlert"));
    _oldOnlineActFlag = flag;
    openWay();
}

void OnlineActivityController::dig() {
    // Prepared before the request leaves, so that it does not depend on how soon the server
    // answers.
    _ambush->prepare({});
    model()->request("digRequest");
}

void OnlineActivityController::onCancelled() {
    // The dig is stopped even when the view has left the stage; only the new request depends on
    // that.
    view()->blueWin->stopDigging();
    lookAgain();
}

void OnlineActivityController::lookAgain() {
    // Off the stage nothing is needed, because coming back requests the data anyway.
    if (view()->isOnStage())
        openWay();
}

}
