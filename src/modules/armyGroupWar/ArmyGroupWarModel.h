#pragma once

#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "modules/armyGroupWar/signUp/CorpsKitModel.h"
#include "server/ServerModel.h"

namespace game {

/// The war of the guilds over six cities.
///
/// Services: "get_areaInfo", "joinWar", "cancel_family" to leave, "battle_rank", "battle_my_family_info",
/// "battle_reward"; "entry_area", "battle_area_army" and "battle_area_occupy" with {areaid}; "battle_faction_info" with
/// {userid}; "change_notice" with {content}; "battle_action" with {battleAct}, one of `Standing`; "replace_card" with
/// {type: 2}, by which the result of a fight asks for cards of the backup deck.
///
/// Events with the reply's record: "GetAllCitiesDataResult", "FactionResult", "BattleAreaArmyResult",
/// "BattleAreaAreaOccupyResult", "UserDataResult" about the player and "OtherUserDataResult" about others,
/// "BattleRecordResult". Others: "ArmyGroupWarRankDataResult" with a list of `FamilyBattleRankVO`; "JoinWarResult" and
/// "ExitBattleResult" when the player is in or out; "OpenArmyGroupWarModule" when he is led back into a running war;
/// "PushFamilyStatusResult" with the news, a `FamilyComVO`; "UpdateCities" when cities have changed hands.
class ArmyGroupWarModel : public ServerModel {
public:
    /// How far the client is.
    enum Standing { IN_CITY = 1, BACK_ONLINE = 2, FIGHT_SHOWN = 3 };

    void initialize() override;

    /// The decks with which the player goes to war.
    CorpsKitModel& kits() const { return *_kits; }

    /// The player was let in to look on, or his own part in the war is over.
    bool isWatch = false;
    /// The program was started again in the middle of a war, and the player has yet to be led back into it.
    bool isRejoining = false;
    /// The seconds that he has to wait then. They tell whether he chooses a city or is brought back to life.
    std::int32_t openCoolTime = 0;
    static constexpr std::int32_t CHOOSING = 30;
    static constexpr std::int32_t REVIVING = 60;
    /// The backup deck had no cards left to give. The player is still to be told.
    bool isCanAddCard = true;

    /// Who holds the cities, as heard last.
    const std::vector<Ref<FamilyAreaInfoVO>>& cities() const { return _cities; }

private:
    void addScreenServices();
    void addBattleServices();

    void onCities(const Ref<FamilyAreaListVO>& reply);
    void onJoined(const Value& reply);
    void onRank(const Value& reply);
    void onUser(const Ref<FamilyBattleUserInfoVO>& user);
    void onAnswered(const Value& reply);
    void onStanding(const Ref<ActionResult>& reply);
    void onReplaced(const Value& reply);
    void onNews(const Ref<FamilyComVO>& news);
    void onOwners(const Value& owners);

    const Ref<CorpsKitModel> _kits = make<CorpsKitModel>();
    std::vector<Ref<FamilyAreaInfoVO>> _cities;
};

}
