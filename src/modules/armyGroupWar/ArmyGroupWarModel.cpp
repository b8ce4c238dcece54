/*
 * Ties the war's server services and pushes to events for the rest of the client. Replies that
 * need no more than conversion go out under an event name given at registration. The others pass
 * through a handler, which first stores what must outlast the reply, such as the city list, the
 * looking-on flag or the waiting time, and then dispatches, so listeners can read the model's
 * fields as soon as an event reaches them.
 */
#include "modules/armyGroupWar/ArmyGroupWarModel.h"

#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "modules/battle/BattleView.h"
#include "server/MessageTypes.h"

namespace game {

void ArmyGroupWarModel::initialize() {
    addPart(_kits);
    addScreenServices();
    addBattleServices();
}

void ArmyGroupWarModel::addScreenServices() {
    using namespace FamilyCmd;
    constexpr Rules headless{.success = Success::AnyValue};
    addService("get_areaInfo", GET_AREAINFO, &ArmyGroupWarModel::onCities, {.success = Success::AnyResult});
    addService("joinWar", JOIN_FAMILY, &ArmyGroupWarModel::onJoined, {.once = SafeToRepeat});
    addService("cancel_family", CANCEL_FAMILY, "ExitBattleResult",
               {.success = Success::AnyResult, .once = SafeToRepeat});
    addService("battle_rank", BATTLE_RANK, &ArmyGroupWarModel::onRank, {.once = ChangesNothing});
    addService<FamilyBattleFactionVO>("battle_my_family_info", BATTLE_MY_FAMILY_INFO, "FactionResult", headless);
    addService<FamilyBattleAreaArmVO>("battle_area_army", BATTLE_AREA_ARMY, "BattleAreaArmyResult", headless);
    addService<FamilyBattleAreaOccupyVO>("battle_area_occupy", BATTLE_AREA_OCCUPY, "BattleAreaAreaOccupyResult",
                                         headless);
    // Goes through a handler because the event's name depends on whose data has come.
    addService("battle_faction_info", BATTLE_FACTION_INFO, &ArmyGroupWarModel::onUser, headless);
    addService<FamilyBattleRecordVO>("battle_reward", BATTLE_REWARD, "BattleRecordResult",
                                     {.success = Success::AnyValue, .once = ChangesNothing});
}

void ArmyGroupWarModel::addBattleServices() {
    using namespace FamilyCmd;
    // The server has something to say to both of them, whatever comes of it.
    addService("entry_area", ENTRY_AREA, &ArmyGroupWarModel::onAnswered, {.once = ComesAsNews});
    addService("change_notice", CHANGE_NOTICE, &ArmyGroupWarModel::onAnswered, {.once = SafeToRepeat});
    addService("battle_action", BATTLE_ACTION, &ArmyGroupWarModel::onStanding,
               {.success = Success::AnyResult, .waiting = Waiting::Hidden});
    addService("replace_card", CorpsCmd::REPLACE_CARD, &ArmyGroupWarModel::onReplaced, {.once = ToldNowhere});
    addPush("family", FAMILY, &ArmyGroupWarModel::onNews);
    addService("update_flag", TEN_SECONDS, &ArmyGroupWarModel::onOwners, {.waiting = Waiting::Hidden});
}

void ArmyGroupWarModel::onCities(const Ref<FamilyAreaListVO>& reply) {
    _cities = reply->familyInfo;
    dispatchEventWith("GetAllCitiesDataResult", reply);
}

// A reply that yields no record is dropped. Results 1 and 2 both let the player in, and isWatch is
// set before the event so that listeners already see the right role: 2 makes it true, 1 resets it
// to false. The message is shown for other results too.
void ArmyGroupWarModel::onJoined(const Value& reply) {
    enum Result { FIGHTER = 1, SPECTATOR = 2 };
    const Ref<ActionResult> head = toRecord<ActionResult>(reply);
    if (!head)
        return;
    if (head->result == FIGHTER || head->result == SPECTATOR) {
        isWatch = head->result == SPECTATOR;
        dispatchEventWith("JoinWarResult");
    }
    showMessage(*head);
}

void ArmyGroupWarModel::onRank(const Value& reply) {
    if (!reply.isNull())
        dispatchEventWith("ArmyGroupWarRankDataResult", make<Collection>(toRecords<FamilyBattleRankVO>(reply)));
}

void ArmyGroupWarModel::onUser(const Ref<FamilyBattleUserInfoVO>& user) {
    const bool isPlayer = user->userId == DataManager::userData->id;
    dispatchEventWith(isPlayer ? "UserDataResult" : "OtherUserDataResult", user);
}

void ArmyGroupWarModel::onAnswered(const Value& reply) {
    if (const Ref<ActionResult> head = toRecord<ActionResult>(reply))
        showMessage(*head);
}

// A positive cold_time is kept, but leads back into the war only while isRejoining is set. With 30
// and the flag set, openCoolTime becomes 30 and the event goes out, the flag staying set here;
// with 0 the flag is cleared and openCoolTime keeps its old value.
void ArmyGroupWarModel::onStanding(const Ref<ActionResult>& reply) {
    if (reply->cold_time <= 0) {
        isRejoining = false;
        return;
    }
    openCoolTime = reply->cold_time;
    if (isRejoining)
        dispatchEventWith("OpenArmyGroupWarModule");
}

void ArmyGroupWarModel::onReplaced(const Value& reply) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    const bool isReplaced = head->isSuccess() && head->status == 0;
    const Value& cards = reply["cardList"];
    // Success without cards changes nothing, so isCanAddCard keeps what an earlier reply left.
    if (isReplaced && cards.size() == 0)
        return;
    isCanAddCard = isReplaced;
    if (!isReplaced)
        return ModuleEvents::CLOSE_RESULT.send();
    // The fight may be gone when the reply comes: without a view the cast yields null, and the
    // cards are not passed on.
    const auto* const battle = dynamic_cast<BattleView*>(ModuleManager::getViewByName("battle"));
    if (battle && battle->finishPanel())
        battle->finishPanel()->setCardData(cards);
}

void ArmyGroupWarModel::onNews(const Ref<FamilyComVO>& news) {
    if (!news->action.empty())
        dispatchEventWith("PushFamilyStatusResult", news);
}

void ArmyGroupWarModel::onOwners(const Value& owners) {
    // Replaces the whole list instead of merging. The event carries no data, so listeners read
    // cities().
    _cities = toRecords<FamilyAreaInfoVO>(owners);
    dispatchEventWith("UpdateCities");
}

}
