/*
 * Lets a caller prepare a battle, ask the server for it and hear of its start, reward and finish.
 * The state in _waiting decides which events of the battle module are listened to, and waitFor()
 * is where both change together. All holders share the current battle data and two weak
 * references, to the one prepared last and the one interrupted, so a holder that is gone is simply
 * skipped. Replays run through the same module and must not be taken for the battle that is
 * awaited.
 */
#include "modules/battle/AwaitedBattle.h"

#include "core/ModuleManager.h"
#include "data/BattleInfoData.h"
#include "data/ModuleEvents.h"

namespace game {

namespace {

/// Whose battle a lost line has interrupted.
WeakRef<AwaitedBattle> interrupted;
/// Who was prepared last.
WeakRef<AwaitedBattle> prepared;

/// Nobody prepares a replay. Whoever waits for a battle of his own goes on waiting.
bool isReplay() {
    return BattleInfoData::current().isReport;
}

}

bool AwaitedBattle::begin(ServerModel& model, const std::string& service, const Value& data,
                          const BattleSetting& setting) {
    // While a request is unanswered, a second call changes nothing and returns false. Either
    // answer clears the flag.
    if (std::exchange(_isAsking, true))
        return false;
    _service = service;
    _setting = setting;
    model.addEventListener(ServerModel::REQUEST_FAILED, this, &AwaitedBattle::onRefused);
    model.addEventListener(ServerModel::REQUEST_GRANTED, this, &AwaitedBattle::onGranted);
    prepare(setting);
    model.request(service, data);
    return true;
}

void AwaitedBattle::onRefused(const std::string& service) {
    // The model reports the outcome of its other services here too.
    if (service != _service)
        return;
    _isAsking = false;
    abandon();
}

void AwaitedBattle::onGranted(const std::string& service) {
    if (service != _service)
        return;
    _isAsking = false;
    // Given up while the request was under way, but granted after all, so the battle data have to
    // be filled again.
    if (isGivenUp())
        prepare(_setting);
}

void AwaitedBattle::prepare(const BattleSetting& setting) {
    BattleInfoData& battle = BattleInfoData::current();
    const bool isOn = battle.isInBattle || battle.isUnderWay;
    // A real battle that is running keeps its data. During a replay only the wish is noted, and
    // the data are left alone until prepareAgain().
    if (isOn && !isReplay())
        return;
    interrupted = nullptr;
    prepared = this;
    _setting = setting;
    // At its end this is done again.
    if (isOn)
        return waitFor(Waiting::Start);
    // Cleared first, since the settings are written into the same data.
    battle.clear();
    battle.sceneID = setting.scene;
    battle.mapID = setting.stage;
    battle.isAutoFinish = setting.isAutoFinish;
    ModuleManager::registerModule("battle");
    // A replay may have been asked for that never came.
    ModuleEvents::EXPECT_REPORT.send(false);
    // Comes after the registration, because waitFor() looks the module up by name and attaches
    // nothing if there is none.
    waitFor(Waiting::Start);
}

void AwaitedBattle::prepareAgain() {
    if (const Ref<AwaitedBattle> battle(prepared.get()); battle && battle->_waiting == Waiting::Start)
        battle->prepare(battle->_setting);
}

void AwaitedBattle::resume() {
    waitFor(Waiting::Finish);
}

// An interrupted battle goes first and only has to listen for its finish. Otherwise the one
// prepared last is set up anew, if it has not started or was given up.
void AwaitedBattle::resumeInterrupted() {
    if (const Ref<AwaitedBattle> battle(interrupted.get()); battle)
        return battle->resume();
    if (const Ref<AwaitedBattle> battle(prepared.get());
        battle && (battle->_waiting == Waiting::Start || battle->isGivenUp()))
        battle->prepare(battle->_setting);
}

void AwaitedBattle::abandon() {
    BattleInfoData& battle = BattleInfoData::current();
    // Once the battle has started or is under way, it can no longer be abandoned.
    if (_waiting != Waiting::Start || battle.isUnderWay)
        return;
    waitFor(Waiting::GivenUp);
    if (!battle.isInBattle)
        battle.clear();
}

void AwaitedBattle::setScene(std::int32_t scene) {
    if (_waiting == Waiting::Start)
        BattleInfoData::current().sceneID = scene;
}

void AwaitedBattle::waitFor(Waiting event) {
    _waiting = event;
    Module* const battle = ModuleManager::getModuleByName("battle");
    if (!battle)
        return;
    // All four are removed before any is added, so repeated calls never leave a listener attached
    // twice.
    battle->removeEventListener("BattleInit", this, &AwaitedBattle::onInit);
    battle->removeEventListener("BattleStart", this, &AwaitedBattle::onStart);
    battle->removeEventListener("MapRewardCallback", this, &AwaitedBattle::onReward);
    battle->removeEventListener("BattleFinish", this, &AwaitedBattle::onFinish);
    if (event != Waiting::Start && event != Waiting::Finish)
        return;
    if (event == Waiting::Start) {
        battle->addEventListener("BattleInit", this, &AwaitedBattle::onInit);
        battle->addEventListener("BattleStart", this, &AwaitedBattle::onStart);
    }
    battle->addEventListener("MapRewardCallback", this, &AwaitedBattle::onReward);
    battle->addEventListener("BattleFinish", this, &AwaitedBattle::onFinish);
}

// Gives up in favour of another holder that was prepared later and still waits for its start.
bool AwaitedBattle::leaveToOther() {
    const AwaitedBattle* const last = prepared.get();
    if (!last || last == this || last->_waiting != Waiting::Start)
        return false;
    waitFor(Waiting::GivenUp);
    return true;
}

void AwaitedBattle::onInit() {
    if (!isReplay() && !leaveToOther())
        dispatchEventWith("BattleInit");
}

void AwaitedBattle::onStart() {
    if (isReplay() || leaveToOther())
        return;
    // The state changes before the event, so listeners already find the battle started.
    waitFor(Waiting::Finish);
    dispatchEventWith("BattleStart");
}

void AwaitedBattle::onReward(const Value& reward) {
    // One reward is passed on for each wait; the finish is still listened for.
    ModuleManager::getModuleByName("battle")->removeEventListener("MapRewardCallback", this, &AwaitedBattle::onReward);
    dispatchEventWith("MapRewardCallback", reward);
}

void AwaitedBattle::onFinish(const Value& result) {
    // This is the end of a replay, and the awaited battle is still to come.
    if (_waiting == Waiting::Start && isReplay())
        return;
    waitFor(Waiting::None);
    // A battle still under way after its finish was cut off, and is kept for resumeInterrupted().
    // This is set before the event, as a listener may prepare the next battle, which clears it.
    interrupted = BattleInfoData::current().isUnderWay ? this : nullptr;
    dispatchEventWith("BattleFinish", result);
}

}
