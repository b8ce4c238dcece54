/*
 * Turns navigation keys into opened features. Taps in the view and GO_TO events take the same
 * path: onTapNavition restarts the idle timer and hides the hints, then navigate settles three
 * special keys itself and looks up the others in a table. Beside this, the controller passes marks
 * to the model, tells the view of changed user data, derives midnight from the server's clock, and
 * offers the shop when gold is lacking.
 */
#include "modules/scene/SceneController.h"

#include "core/ModuleManager.h"
#include "data/BattleInfoData.h"
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/FeatureLevels.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "engine/app/Application.h"
#include "engine/base/Strings.h"
#include "platform/PlatformManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/hud/ScrollTip.h"

namespace game {

namespace {

constexpr double idleMilliseconds = 10000;
/// The chapter in which a new player is most likely to stop.
constexpr int arrowMapId = 160002;

using MapOpening = FeatureLinks::MapOpening;

/// The feature behind a navigation key, and the player level from which the key opens it.
struct Destination {
    std::string_view key;
    const char* module;
    // Entries that name no level get 0, so the level check in navigate lets them through.
    int level = 0;
};
// Two keys may share a module: map and campaign both open "map", and navigate tells them apart
// through mapOpening. The keys for chat, recharge and the legion war are absent because navigate
// handles them before it searches here.
constexpr Destination destinations[] = {
    {CityKeys::hero, "role"},
    {CityKeys::cards, "CardSet"},
    {CityKeys::tasks, "task"},
    {CityKeys::pets, "pet", FeatureLevels::pets},
    {CityKeys::map, "map"},
    {CityKeys::mail, "mail"},
    {CityKeys::album, "cardsmanual"},
    {CityKeys::academy, "cardSchool", FeatureLevels::cardSchool},
    {CityKeys::leaderboards, "rank"},
    {CityKeys::friends, "friendShip"},
    {CityKeys::settings, "setting"},
    {CityKeys::shop, "shop"},
    {CityKeys::campaign, "map"},
    {CityKeys::dungeons, "copy", FeatureLevels::dungeons},
    {CityKeys::arena, "rankArena", FeatureLevels::arena},
    {CityKeys::smithy, "smithy", FeatureLevels::smithy},
    {CityKeys::alchemy, "alchemy", FeatureLevels::alchemy},
    {CityKeys::legion, "corps", FeatureLevels::guild},
    {CityKeys::adventures, "adventure"},
    {CityKeys::activities, "activities"},
    {CityKeys::silverMine, "amining"},
    {CityKeys::luckyDraw, "luckyDraw"},
    {CityKeys::noticeBoard, "noticeBoard"},
    {CityKeys::loginRewards, "loginRaward"},
    {CityKeys::sharing, "facebookShare"},
    {CityKeys::achievements, "achievement"},
    {CityKeys::vip, "VIP"},
    {CityKeys::rechargeGift, "payReward"},
    {CityKeys::sapphireWars, "onlineActivity"},
    {CityKeys::skyCity, "skyCity"},
    {CityKeys::caravans, "trade"},
    {CityKeys::astrals, "astrology"},
    {CityKeys::aquarium, "Fish"},
};

/// Since midnight; none before the server has told the time.
double hoursOf(const std::string& clock) {
    const std::vector<std::string> fields = split(clock, ":");
    // "13:45:10" gives 13 + 45 / 60 = 13.75; the seconds are ignored. An empty clock has fewer
    // than two fields and gives 0.
    return fields.size() < 2 ? 0 : Value(fields[0]).toInt() + Value(fields[1]).toInt() / 60.0;
}

}

void SceneController::initialize() {
    view()->addEventListener("TapNavition", this, [this](Event&, const Value& key) { onTapNavition(key.toText()); });
    view()->addEventListener("setNavitionData", this,
                             [this] { model()->setFlag(CityKeys::friends, NavitionData::FRIEND); });
    model()->addEventListener("LackOfGold", this, &SceneController::onLackOfGold);
    owner()->addEventListener(ModuleEvents::GO_TO, this,
                              [this](Event&, const Value& key) { onTapNavition(key.toText()); });
    owner()->addEventListener(ModuleEvents::MARK_ENTRY, this, [this](Event&, const Value& change) {
        model()->setFlag(change["name"].toText(), change["flag"].toInt());
    });
    owner()->addEventListener(ModuleEvents::UPDATE_TIME, this, [this](const std::string& time) {
        // Only at midnight does it go back by hours, but the device may have slept until late in the next day.
        constexpr double furthestCorrection = 2;
        constexpr double hour = 3600000;
        // Each exchange stores the new report and hands back the one before, so the comparison
        // spans two neighbouring reports.
        const double before = hoursOf(std::exchange(_time, time));
        const double hoursPassed = (Timer::now() - std::exchange(_toldAt, Timer::now())) / hour;
        // From 23:54 to 00:06 the clock falls by 23.8 hours, which is more than 2. From 20:00 to
        // 21:00 a day later it does not fall, but 20 + 25 hours passed reach 24. A correction from
        // 13:10 to 13:00 meets neither condition.
        if (before - hoursOf(time) > furthestCorrection || before + hoursPassed >= 24)
            onNewDay();
    });
    // The chat's model is looked up once, here; if there is none, no listener is set.
    if (Model* const chat = ModuleManager::getModelByName("chat"))
        chat->addEventListener("updateCenterBroadCastText", this, [this](Event&, const Value& text) {
            view()->centerBroadCastPanel()->addMsgToArray(text);
        });
    _idleTimer = make<Timer>(Callback<>(this, &SceneController::onIdle), idleMilliseconds, 1);
    _idleTimer->start();
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this,
                                            [this](Event&, const Value& change) { onUpdateValue(change); });
    Application::current()->addEventListener("activate", this, [this] { model()->request("updateOrder"); });
}

void SceneController::dispose() {
    // The timer's callback leads to this controller and must not come once it is disposed of.
    _idleTimer->stop();
    Controller::dispose();
}

void SceneController::onUpdateValue(const Value& change) {
    const std::string type = change["type"].toText();
    if (type == "collection_type")
        view()->changeMcCollect();
    else if (type == "adventure_flag")
        view()->changeAdventure();
    else if (type == "activity_flag")
        view()->changeActivity();
}

void SceneController::onIdle() {
    // Whoever is elsewhere, or is being led, needs no hints.
    if (ModuleManager::showingFullWindow() || ModuleManager::showingWindow() || FeatureLinks::current().isGuideActing)
        return _idleTimer->restart();
    // The timer is not restarted here: the next tap does that, and hides both hints.
    view()->showWarLight();
    if (FeatureLinks::current().mapId == arrowMapId)
        view()->showWarArrow();
}

void SceneController::onLackOfGold() {
    // The recharge would open beneath a battle, and take a draw of cards off the screen. Both tell of a refusal
    // themselves.
    if (BattleInfoData::current().isInBattle || FeatureLinks::current().isDrawingCards)
        return;
    const View* const dungeons = ModuleManager::getViewByName("copy");
    // The null check matters: without it, a missing dungeon view would equal a missing full
    // window, and the question would be suppressed in the city.
    if (dungeons && dungeons == ModuleManager::showingFullWindow())
        return;
    const auto goToShop = [this] {
        // Closing comes first, or it would take the payment window away again.
        ModuleManager::closeAllModule();
        openPay();
    };
    CustomAlert::ask(*view(), text("pay_Goto"), {this, goToShop});
}

void SceneController::onNewDay() {
    if (Model* const draws = ModuleManager::getModelByName("luckyDraw"))
        draws->request("countDraws");
    // The server tells of the daily chest only to whoever comes into the game.
    const UserData& player = *DataManager::userData;
    // The last condition guards the index used below: a list whose size equals VIP_REWARD is still
    // one entry short.
    if (player.vip_lv == 0 || !player.ext_flag || player.ext_flag->items.size() <= UserData::VIP_REWARD)
        return;
    // The stored flag is set as well as announced, so those who read the user data later find the
    // same as those who hear the event.
    player.ext_flag->items[UserData::VIP_REWARD] = 1;
    ModuleEvents::MARK_ACTIVITY.send(Value::dictionary({{"module", "vipDayReward"}, {"status", 1}}));
}

void SceneController::onTapNavition(const std::string& key) {
    _idleTimer->restart();
    view()->hideWarLight();
    view()->hideWarArrow();
    navigate(key);
}

// Everything that changes shared state for a listed feature comes after the lookup and the level
// check, so an unknown or refused key leaves mapOpening and the tips as they were.
void SceneController::navigate(const std::string& key) {
    if (key == CityKeys::chat)
        // It opens over everything instead of as a window.
        return ModuleEvents::OPEN_CHAT.send();
    if (key == CityKeys::recharge)
        return openPay();
    if (key == CityKeys::legionWar)
        return openGuildWar();
    const auto destination = std::ranges::find(destinations, key, &Destination::key);
    if (destination == std::end(destinations))
        return log("Missing destination " + key);
    // The required level itself is enough: if it were 20, 19 would be refused and 20 let through.
    // Of the refused keys only that of the pets brings up a message.
    if (DataManager::userData->level < destination->level) {
        if (key == CityKeys::pets)
            CustomAlert::show(text("pet_openAlert"));
        return;
    }
    // Has to be set before openByName, so that the choice is there when the map opens.
    if (key == CityKeys::map)
        FeatureLinks::current().mapOpening = MapOpening::World;
    else if (key == CityKeys::campaign)
        FeatureLinks::current().mapOpening = MapOpening::Newest;
    // These fill the screen; the hints would cover them.
    if (key == CityKeys::dungeons || key == CityKeys::sapphireWars)
        ScrollTip::instance().hide();
    ModuleManager::openByName(destination->module);
    // Opening the activities counts as having seen them, so their flag goes to 0.
    if (key == CityKeys::activities)
        DataManager::userData->updateValue("activity_flag", 0);
}

void SceneController::openPay() {
    // Both the recharge key and the question about gold rely on this check. Without channel data,
    // or with isPay other than 1, nothing opens.
    if (PlatformManager::channelData && PlatformManager::channelData->isPay == 1)
        ModuleManager::openByName("pay");
}

void SceneController::openGuildWar() {
    // 0 stands for a player without a legion. He gets a message, and the button's glow is left
    // alone.
    if (DataManager::userData->family_id == 0) {
        CustomAlert::show(text("family_meiyoujiarujuntuan"));
        return;
    }
    FeatureLinks::current().isGuildOpeningOnWar = true;
    ModuleManager::openByName("corps");
    view()->buttonByKey(CityKeys::legionWar)->setGlowing(false);
}

}
