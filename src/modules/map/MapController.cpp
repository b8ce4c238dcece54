/*
 * Ties the campaign's windows to its model and to the battle. A chapter is asked for in openMap;
 * its answer passes through onMap to showMap, which takes down the loading bar and shows a stage
 * that was chosen meanwhile. A fight goes from fight and takeStage to onReward, which notes the
 * stars won, and then to onBattleFinish, which pays them, so the reward has to come before the
 * finish. The chapter in FeatureLinks and the stage in the model's npc_id are shared by these
 * steps.
 */
#include "modules/map/MapController.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "modules/map/BuyOrderWin.h"
#include "platform/PlatformManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/loading/LoadServiceBar.h"

namespace game {

namespace {

using Opening = FeatureLinks::MapOpening;

/// So far the bar has come when it appears. A chapter that is there at once needs none.
constexpr double firstSeenRatio = 0.15;
/// The guide goes on at once after these, so that their stars have no time to fly.
constexpr std::int32_t guidedStages[] = {162001, 162002, 162004, 162005};
/// Each flies by itself, so a wrong number would keep them flying for ever.
constexpr std::int32_t mostStars = 9;

}

void MapController::initialize() {
    view()->addEventListener("addedToStage", this, &MapController::onOpened);
    view()->addEventListener("removedFromStage", this, &MapController::onClosed);
    model()->addEventListener(MapModel::REQUEST_FAILED, this, &MapController::onRequestFailed);
    listenToWorld();
    listenToChapter();
    listenToStage();
    listenToStamina();
    // Asked last, so that the listeners are there however soon the answer comes.
    model()->request("openWorldMap");
}

void MapController::dispose() {
    // The tween calls back into this controller, so it must leave the update loop before the
    // controller goes.
    hideLoading();
    _battle->abandon();
    ControllerOf::dispose();
}

void MapController::listenToWorld() {
    view()->worldMapWin->addEventListener("OpenMap", this, &MapController::openMap);
    const auto close = [this] { view()->dispatchEventWith("Close"); };
    view()->worldMapWin->addEventListener("Close", this, close);
    view()->warpathWin->addEventListener("returnToCity", this, close);
    model()->addEventListener("openWorldMapResult", this, [this] {
        // The map also asks while the city starts, when nobody looks at it.
        if (view()->isOnStage())
            ModuleEvents::HOLD_INVITATIONS.send();
        view()->worldMapWin->setData(model()->worldPages());
        // With a chapter set, the bar stays until showMap; with 0 the world map is all there is to
        // wait for.
        if (FeatureLinks::current().mapId == 0)
            hideLoading();
    });
}

void MapController::listenToChapter() {
    WarpathWin& chapter = *view()->warpathWin;
    chapter.addEventListener("openNextMap", this, &MapController::openMap);
    chapter.addEventListener("openSetStar", this, [this] { model()->request("setStar"); });
    model()->addEventListener("openMapResult", this, &MapController::onMap);
    model()->addEventListener("setMapLight", view()->warpathWin.get(), [&chapter] { chapter.setLightType(true); });

    view()->setStarWin->addEventListener("exchange", this,
                                         [this](const Value& card) { model()->request("starChangeCard", card); });
    model()->addEventListener("setStarResult", this, [this] { view()->setStarData(model()->starList()); });
}

void MapController::listenToStage() {
    FightNpcWin& stage = *view()->fightNpcWin;
    view()->warpathWin->addEventListener("openFightWin", view()->fightNpcWin.get(), &FightNpcWin::setData);
    stage.addEventListener("openAward", this, [this](const Value& asked) {
        // The chapter is added to the dictionary that came with the event, and the same one goes
        // on to the server.
        asked.asDictionary()->set("map_id", FeatureLinks::current().mapId);
        model()->npc_id = asked["hero_order_id"].toInt();
        model()->request("openAward", asked);
    });
    model()->addEventListener("openAwardResult", view(), &MapView::setFightNpcAward);
    model()->addEventListener("openFightWinResult", this, &MapController::onStageChosen);

    stage.addEventListener("fightNpc", this, &MapController::fight);
    model()->addEventListener("fightNpcFail", this, [](const Ref<ActionResult>& refusal) { explainRefusal(*refusal); });
    // The player may have looked at other stages since.
    model()->addEventListener("fightNpcResult", this, &MapController::takeStage);
    _battle->addEventListener("MapRewardCallback", this, &MapController::onReward);
    _battle->addEventListener("BattleFinish", this, &MapController::onBattleFinish);

    const auto forwardSweep = [&](const char* event, const char* service) {
        // The service name is copied, because the parameter is gone by the time the event comes.
        stage.addEventListener(event, this, [this, service](const Value& sweep) { model()->request(service, sweep); });
    };
    forwardSweep("openQuickFightEvent", "openQuickFight");
    forwardSweep("quickFightEvent", "quickFight");
    model()->addEventListener("quickFightResult", view()->fightNpcWin.get(), &FightNpcWin::setQuickFightWin);
    model()->addEventListener("quickFightFinishResult", view()->fightNpcWin.get(), &FightNpcWin::setQuickFightFinish);
    model()->addEventListener("openQuickFightFail", this,
                              [](const Ref<ActionResult>& refusal) { explainRefusal(*refusal); });
    model()->addEventListener("quickFightFail", this,
                              [](const Ref<ActionResult>& refusal) { explainRefusal(*refusal, false); });
}

void MapController::listenToStamina() {
    const auto open = [] { BuyOrderWin::instance().open(); };
    owner()->addEventListener(ModuleEvents::BUY_ORDER, this, open);
    view()->warpathWin->addEventListener("openBuyOrder", this, open);
    model()->addEventListener("openBuyOrderResult", this,
                              [](std::int32_t purchases) { BuyOrderWin::instance().setData(purchases); });
    model()->addEventListener("buyOrderResult", this, [] { BuyOrderWin::instance().close(); });
}

// From map to chapter

void MapController::onOpened() {
    if (FeatureLinks::current().mapOpening > Opening::World && DataManager::userData->is_newer == 1)
        showLoading();
    // Comes after the bar is up, since onMap and onStageChosen act by whether it is on the stage.
    model()->initOpenMap();
}

void MapController::showLoading() {
    _loading->setTips(text("map_zhengzhanjiazai"));
    _loading->setRatio(0);
    CustomPopUpManager::addPopUp(_loading, LayerManager::window(), true);
    // Creeps to just short of the end and waits there; onMap moves it the last step when the
    // chapter has come.
    moveLoading(0.99, 2);
}

void MapController::moveLoading(double ratio, double seconds, const Callback<>& onComplete) {
    const auto show = [this](double reached) {
        _loading->setRatio(reached);
        _loading->setVisible(reached > firstSeenRatio);
    };
    // Applied at once and not only by the tween: a bar that starts at 0 must be hidden from the
    // beginning, until it is past 0.15.
    show(_loading->ratio());
    // Two tweens would pull the same bar, one towards 0.99 and the other towards 1.
    UpdateManager::instance().remove(_loadingTween);
    _loadingTween = make<Tween>(_loading, seconds);
    _loadingTween->animate([this] { return _loading->ratio(); }, show, ratio);
    _loadingTween->onComplete(onComplete);
    UpdateManager::instance().add(_loadingTween);
}

void MapController::hideLoading() {
    // Its completion goes with it, so that a showMap still due after the last step does not run
    // once the window was closed.
    UpdateManager::instance().remove(_loadingTween);
    _loading->removeFromParent();
    _awaitedStage = nullptr;
}

void MapController::openMap(std::int32_t id) {
    // Changed before the server has agreed; onRequestFailed sets it back to the chapter in hand if
    // the request fails.
    FeatureLinks::current().mapId = id;
    LoadServiceBar::instance().show();
    model()->request("openMap", Value::dictionary({{"map_id", id}}));
}

void MapController::onMap() {
    // Either no bar was put up or it has not come far enough to be seen, so there is nothing to
    // finish and the chapter appears at once.
    if (!_loading->isOnStage() || !_loading->isVisible())
        return showMap();
    // The bar is seen to arrive.
    moveLoading(1, 0.1, {this, &MapController::showMap});
}

void MapController::showMap() {
    LoadServiceBar::instance().hide();
    // Taken out first, because hideLoading forgets the awaited stage.
    const Ref<ArmyInfoData> stage = _awaitedStage;
    hideLoading();
    // The player may have left while the chapter was loading. The bars are gone by now in any
    // case.
    if (!view()->isOnStage())
        return;
    view()->setWarpathWin(model()->mapData());
    if (stage)
        view()->fightNpcWin->setData(stage);
}

// With the bar up, the stage waits for showMap; without it, the stage is shown at once if the
// campaign is open, and dropped if not.
void MapController::onStageChosen(const Ref<ArmyInfoData>& stage) {
    // The dialog belongs above the chapter.
    if (_loading->isOnStage())
        _awaitedStage = stage;
    else if (view()->isOnStage())
        view()->fightNpcWin->setData(stage);
}

void MapController::onRequestFailed(MapModel::RequestEnd& end) {
    const std::string& service = end.service;
    // An exchange without an answer may have happened all the same, so the stars are counted anew,
    // and an open star window gets a fresh list.
    if (service == "starChangeCard" && !end.isAnswered) {
        model()->request("countStars", Value::dictionary({{"map_id", FeatureLinks::current().mapId}}));
        if (view()->setStarWin->isOnStage())
            model()->request("setStar");
    }
    if (service == "openMap") {
        LoadServiceBar::instance().hide();
        // What is on screen stays, and so does the chapter in hand.
        if (model()->mapData())
            FeatureLinks::current().mapId = model()->mapData()->mapData->map_id;
    }
    // Both are answers that the bar may be waiting for; after a failure nothing else would take it
    // down.
    if (service == "openMap" || service == "openWorldMap")
        hideLoading();
}

void MapController::onClosed() {
    hideLoading();
    // The counterpart of HOLD_INVITATIONS, which goes out when the world map arrives while the
    // view is on the stage.
    ModuleEvents::TAKE_INVITATIONS.send();
}

// The fight

void MapController::fight(const Value& fight) {
    const std::int32_t stage = fight["hero_order_id"].toInt();
    const Ref<NpcInfoData> info = DataManager::getNpcInfoByID(stage);
    // A stage without a record gets scene 0. If the battle does not begin, the model keeps the
    // chapter and stage that it had.
    if (_battle->begin(*model(), "fightNpc", fight, {.scene = info ? Value(info->res).toInt() : 0, .stage = stage}))
        takeStage(fight);
}

// Runs when the fight begins and again at fightNpcResult, because openAward and openMap may have
// set another stage or chapter in between. The stars and the share offer are later worked out from
// npc_id. Stars of an earlier win are forgotten, so that they are not paid again.
void MapController::takeStage(const Value& fight) {
    _wonStars = 0;
    FeatureLinks::current().mapId = fight["map_id"].toInt();
    model()->npc_id = fight["hero_order_id"].toInt();
    model()->fightType = fight["type_army"].toInt();
}

void MapController::onReward(const Value& reward) {
    model()->fightNpcFinishCallback(reward);
    // The stars come as a negative number: -3 gives 3, -20 is held at 9, and a positive number
    // gives 0.
    _wonStars = -std::clamp(reward["star_num"].toInt(), -mostStars, 0);
    // Noted after the callback, so that a change made there does not count as a later one.
    // payStars compares it to see whether the balance has moved since the reward.
    _wonAtBalance = model()->starBalances();
}

void MapController::onBattleFinish() {
    view()->warpathWin->nextMapBtnLight();
    payStars();
    if (model()->takeShare())
        offerShare();
}

void MapController::payStars() {
    const auto add = [](int stars) { DataManager::userData->addValue("star_num", stars); };
    // Once the balance has moved, the stars are not added here, so that they do not come on top of
    // a newer count.
    if (_wonStars <= 0 || _wonAtBalance != model()->starBalances())
        return;
    // Where the stars have no chapter to fly over, or no time to, the whole sum is added in one
    // go.
    if (!view()->warpathWin->isOnStage() || std::ranges::count(guidedStages, model()->npc_id) > 0)
        return add(_wonStars);
    // Each star that lands adds 1, so three of them add 3 in the end. The balance is copied at the
    // start of the flight: if it moves while stars are still in the air, those that land
    // afterwards add nothing.
    const auto onLanded = [this, add, balances = model()->starBalances()] {
        if (balances == model()->starBalances())
            add(1);
    };
    view()->warpathWin->setStarTween(_wonStars, model()->npc_id, {this, onLanded});
}

void MapController::offerShare() {
    const Ref<NpcAwardData> awards = DataManager::getNpcAwardMapByID(model()->npc_id);
    // Stays when the first group of awards has no card that DataManager knows. The search does not
    // stop at a find, so with two known cards the later one is named.
    std::string card = text("map_shareNoCard");
    if (awards && !awards->AwardArr.empty())
        for (const Ref<BaseNpcAwardData>& award : awards->AwardArr.front())
            if (award->type == "card")
                if (const Ref<CardData> won = DataManager::getCardByID(award->id))
                    card = '[' + won->name + ']';
    const std::string& chapter = model()->mapData()->mapData->map_name;
    PlatformManager::sharing().offer(text("share_FightNpcAlert", chapter), "map", {chapter, card});
}

void MapController::explainRefusal(const ActionResult& refusal, bool isAboutDeck) {
    // Comes before the other cases: whatever was refused for lack of stamina, a sweep included,
    // leads to the purchase and not to a message.
    if (refusal.cold_time == ActionResult::OUT_OF_STAMINA)
        return BuyOrderWin::instance().open(BuyOrderWin::Reason::TooLow);
    // A refused sweep passes false here and shows the server's own words, or nothing if there are
    // none.
    if (isAboutDeck)
        ServerModel::explainFight(refusal);
    else if (!refusal.msg.empty())
        CustomAlert::show(refusal.msg);
}

}
