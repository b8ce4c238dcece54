#pragma once

#include "data/records/Battle.h"
#include "engine/lists/Collection.h"
#include "modules/battle/records/BattleUserData.h"
#include "modules/battle/records/HandRecords.h"

#include <set>

namespace game {

/// Who fights, from which side the player sees it, and how it stands. Everybody on the battle screen reads it from the
/// battle's model.
struct BattleState {
    /// How much faster than written the battle runs: delays are divided by it, speeds and frame rates multiplied.
    static constexpr double playRate = 1.5;

    /// Tells the kind of battle by what it contains: "BTROOM_", "BTDUBLROOM_", "BTFUBEN", "BTSTOREBOX", "BTMAP",
    /// "BTBOSS".
    std::string battleKey;
    bool isKind(std::string_view word) const { return battleKey.find(word) != std::string::npos; }
    /// A fight between players in a room: nobody may surrender in its first minutes.
    bool isRoomBattle() const { return isKind("BTROOM_") || isKind("BTDUBLROOM_"); }

    /// The participant through whose eyes the battle is seen: the player, or one of the others in a replay.
    std::int32_t ownerID = 0;
    /// That participant attacks, from the left.
    bool isAttack = false;
    /// A computer player fights on the same side.
    bool isWithNPC = false;
    /// A stored battle is played again.
    bool isReportPlaying = false;
    /// A tutorial battle, with a story.
    bool isTeach = false;

    /// The attackers and the defenders, in the server's order.
    std::vector<Ref<BattleUserData>> akUsers, dfUsers;
    /// Null when nobody has that id.
    Ref<BattleUserData> getUserData(std::int32_t id) const;
    /// 1 for the attackers, who look to the right; -1 for everybody else.
    std::int32_t getUserDirection(std::int32_t id) const;
    /// An action as the server tells it, seen from its player's side.
    Ref<BattleActionData> toAction(const Value& item) const;

    /// Rows of the grid.
    std::int32_t rowNum = 2;
    /// The atlas of the background.
    std::string battleBg;
    /// What the owner holds when the battle opens.
    Ref<BattleStatusData> readyStatus;
    /// The first hand may still be shuffled.
    bool shuffleFlag = false;

    /// Two turns make one round.
    std::int32_t curRound = 0;
    /// From this turn on the screen marks the final rounds.
    std::int32_t deadRound = 40;
    /// It is the turn of the owner's side.
    bool isOwnRound = false;
    /// The player's turn is played by the server, or ends by itself.
    bool isAutoFight = false, isAutoEnd = false;
    bool canPlaceCards() const { return isOwnRound && !isAutoFight && !isReportPlaying; }
    /// Seconds of a turn, 0 for no limit, and how many are left of this one.
    std::int32_t countNum = 0, curCount = 0;
    bool isCountDown = false;
    /// Seconds until the player may surrender.
    std::int32_t surrenderCount = 0;
    /// Those who have ended their part of the turn.
    std::set<std::int32_t> readyUserMap;

    /// The owner's graveyard: a `CardData` for each card, in the order in which they fell.
    Ref<Collection> deadCardCollection = make<Collection>();
    void addDeadCard(const Ref<CardData>& card) { deadCardCollection->push(card); }
    /// Takes out the first with that card id.
    void removeDeadCard(std::int32_t id) { deadCardCollection->remove(getDeadCardByID(id)); }
    /// Null when there is none.
    Ref<CardData> getDeadCardByID(std::int32_t id) const;
    Ref<CardData> getLastDeadCard() const;

    /// What the battle gave: a `BattleMapRewardData`, `BattleArenaRewardData`, `BattleArenaRankRewardData` or
    /// `BattleSkyCityRewardData`; null when nothing came.
    Ref<Record> reward;
};

}
