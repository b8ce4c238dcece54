/*
 * Follows one battle through the states None, Start and Finish, and passes the battle module's
 * events on to the room. Every change of state goes through waitFor(), which also swaps the
 * listeners, so the two cannot drift apart while the module is there.
 */
#include "modules/copy/rooms/RoomBattle.h"

#include "core/ModuleManager.h"
#include "data/BattleInfoData.h"

namespace game {

void RoomBattle::waitFor(Waiting event) {
    _waiting = event;
    Module* const battle = ModuleManager::getModuleByName("battle");
    if (!battle)
        return;
    // Both are taken off first, so that waiting for the same event twice does not leave a listener
    // from the earlier state.
    battle->removeEventListener("BattleStart", this, &RoomBattle::onStart);
    battle->removeEventListener("BattleFinish", this, &RoomBattle::onFinish);
    if (event == Waiting::Start)
        battle->addEventListener("BattleStart", this, &RoomBattle::onStart);
    // The end is also listened for while the start is still awaited, so a battle that ends without
    // having begun is reported too.
    if (event != Waiting::None)
        battle->addEventListener("BattleFinish", this, &RoomBattle::onFinish);
}

void RoomBattle::prepare(std::int32_t scene, bool isAutoFinish) {
    BattleInfoData& battle = BattleInfoData::current();
    if (battle.isInBattle || battle.isUnderWay)
        return;
    battle.clear();
    battle.sceneID = scene;
    battle.isAutoFinish = isAutoFinish;
    // The module has to be registered before waitFor(), which looks it up by name and adds no
    // listener without it.
    ModuleManager::registerModule("battle");
    waitFor(Waiting::Start);
}

void RoomBattle::resume() {
    waitFor(Waiting::Finish);
}

void RoomBattle::abandon() {
    if (_waiting != Waiting::Start)
        return;
    waitFor(Waiting::None);
    // The data of a battle that is being fought must survive, even if its start was not heard
    // here.
    if (!BattleInfoData::current().isInBattle)
        BattleInfoData::current().clear();
}

void RoomBattle::setScene(std::int32_t scene) {
    if (_waiting == Waiting::Start)
        BattleInfoData::current().sceneID = scene;
}

void RoomBattle::onStart() {
    waitFor(Waiting::Finish);
    dispatchEventWith("BattleStart");
}

void RoomBattle::onFinish(const Value& result) {
    waitFor(Waiting::None);
    dispatchEventWith("BattleFinish", result);
}

}
