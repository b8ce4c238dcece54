#pragma once

#include "data/ActionResult.h"
#include "data/records/Decks.h"
#include "data/records/Guild.h"

namespace game {

/// News of the war for this player.
struct FamilyComVO : Record {
    /// The war begins, and he has so many seconds to choose a city.
    static constexpr const char* WAR_BEGINS = "start";
    /// He may choose a city once more.
    static constexpr const char* NEXT_CHOICE = "countdown";
    /// His army is in a city now.
    static constexpr const char* CITY_ENTERED = "area";
    /// News of that city.
    static constexpr const char* OWN_CITY = "faction";
    /// News of any city.
    static constexpr const char* ANY_CITY = "family";
    /// Which cities are fought over.
    static constexpr const char* OPEN_CITIES = "open";
    /// He has no attempts left, and looks on.
    static constexpr const char* OUT_OF_ATTEMPTS = "life";
    /// He is to come back into the war.
    static constexpr const char* COME_BACK = "online";
    /// There is no war for him.
    static constexpr const char* NO_WAR = "cancel";
    static constexpr const char* WAR_ENDS = "end";

    /// Words for the player, or the ids of cities joined by commas.
    std::string strAct;
    /// Seconds, a city's id or the war's end state.
    std::int32_t type;
    /// What has happened: one of the words above, or one that asks for nothing.
    std::string action;
};
BOOST_DESCRIBE_STRUCT(FamilyComVO, (Record), (strAct, type, action))

/// A city, and the guild that holds it.
struct FamilyAreaInfoVO : Record {
    static constexpr std::int32_t CAPITAL = 0;

    std::int32_t idArea;
    /// Empty while nobody holds it.
    std::string fname;
    /// The guild's emblem: see `CorpsBadgeItem`.
    std::string idArm;
    std::int32_t peopleNum;
};
BOOST_DESCRIBE_STRUCT(FamilyAreaInfoVO, (Record), (idArea, fname, idArm, peopleNum))

/// All cities, and when the next war is. The times are seconds from now, and 0 once they have passed.
struct FamilyAreaListVO : Record {
    std::vector<Ref<FamilyAreaInfoVO>> familyInfo;
    /// Until the fight begins.
    std::int32_t familyTime;
    /// Until players can sign up.
    std::int32_t familyTimeJoin;
    std::int32_t familyTimeEnd;
};
BOOST_DESCRIBE_STRUCT(FamilyAreaListVO, (Record), (familyInfo, familyTime, familyTimeJoin, familyTimeEnd))

/// A member of the player's guild who takes part.
struct FamilyBattleFactionInfoVO : Record {
    static constexpr std::int32_t BASE_CAMP = 0;

    std::int32_t userId;
    std::string name;
    /// The base camp or a city.
    std::int32_t position;
    /// Valor earned in this war.
    std::int32_t core;
};
BOOST_DESCRIBE_STRUCT(FamilyBattleFactionInfoVO, (Record), (userId, name, position, core))

/// The player's guild in this war.
struct FamilyBattleFactionVO : Record {
    std::vector<Ref<FamilyBattleFactionInfoVO>> factionInfo;
    std::string tacticalNotice;
    /// As in `FamilyAreaListVO`.
    std::int32_t familyTime;
    std::int32_t familyTimeEnd;
    /// The player's place in the guild, as in `CorpsMemberVO`.
    std::int32_t fcareer;
    std::string armyMicro;
};
BOOST_DESCRIBE_STRUCT(FamilyBattleFactionVO, (Record),
                      (factionInfo, tacticalNotice, familyTime, familyTimeEnd, fcareer, armyMicro))

/// What is left of one of a player's decks.
struct FamilyCardListInfoVO : Record {
    std::int32_t curHp;
    std::int32_t maxHp;
    std::int32_t curCard;
    std::int32_t maxCard;
    std::string card_kit_name;
    /// Its cards {cid, my_num, ser_num}.
    std::vector<Value> card_list;
};
BOOST_DESCRIBE_STRUCT(FamilyCardListInfoVO, (Record), (curHp, maxHp, curCard, maxCard, card_kit_name, card_list))

/// How one player stands in the war.
struct FamilyBattleUserInfoVO : Record {
    std::int32_t userId;
    std::string nikeName;
    std::string familyName;
    /// The id of the player's class.
    std::int32_t careerName;
    /// Valor earned in this war.
    std::int32_t core;
    /// Attempts that are used up.
    std::int32_t curLife;
    std::int32_t maxLife;
    /// The deck that fights, and the one that replaces its cards.
    Ref<FamilyCardListInfoVO> orgCard;
    Ref<FamilyCardListInfoVO> battleCard;

    std::int32_t attemptsLeft() const { return maxLife - curLife; }
};
BOOST_DESCRIBE_STRUCT(FamilyBattleUserInfoVO, (Record),
                      (userId, nikeName, familyName, careerName, core, curLife, maxLife, orgCard, battleCard))

/// A player in a city.
struct FamilyBattleAreaArmInfoVO : Record {
    std::int32_t userId;
    std::string name;
    std::string factionName;
    /// 0 while nobody fights him.
    std::int32_t stat;
};
BOOST_DESCRIBE_STRUCT(FamilyBattleAreaArmInfoVO, (Record), (userId, name, factionName, stat))

struct FamilyBattleAreaArmVO : Record {
    std::vector<Ref<FamilyBattleAreaArmInfoVO>> armInfo;
};
BOOST_DESCRIBE_STRUCT(FamilyBattleAreaArmVO, (Record), (armInfo))

/// What share of a city a guild has.
struct FamilyBattleAreaInfoVO : Record {
    std::string factionName;
    std::string core;
    /// 0 while the share does not grow.
    std::int32_t stat;
};
BOOST_DESCRIBE_STRUCT(FamilyBattleAreaInfoVO, (Record), (factionName, core, stat))

/// Who holds a city, and who is after it.
struct FamilyBattleAreaOccupyVO : Record {
    std::vector<Ref<FamilyBattleAreaInfoVO>> areaInfo;
    std::string factionName;
    std::string armyMicro;
    std::string core;
};
BOOST_DESCRIBE_STRUCT(FamilyBattleAreaOccupyVO, (Record), (areaInfo, factionName, armyMicro, core))

/// A row of the war's ranking.
struct FamilyBattleRankVO : Record {
    /// The rank.
    std::int32_t id;
    std::string name;
    /// Valor earned in this war.
    std::int32_t coreMe;
    std::string factionName;
};
BOOST_DESCRIBE_STRUCT(FamilyBattleRankVO, (Record), (id, name, coreMe, factionName))

struct FamilyBattleAwardInfoVO : Record {
    std::int32_t item_id;
    std::int32_t num;
};
BOOST_DESCRIBE_STRUCT(FamilyBattleAwardInfoVO, (Record), (item_id, num))

/// What a finished war has brought: items to the guild, the rest to the player.
struct FamilyBattleRecordVO : Record {
    std::vector<Ref<FamilyBattleAwardInfoVO>> listInfoVO;
    std::int32_t socre;
    std::int32_t silver;
};
BOOST_DESCRIBE_STRUCT(FamilyBattleRecordVO, (Record), (listInfoVO, socre, silver))

/// One of the player's two war decks, with its cards.
struct CorpsCardSetKitInfoData : CardSetKitInfoData {
    /// Where they stand in the list.
    enum Place { MAIN = 0, BACKUP = 1 };

    std::int32_t max_num;
    /// The card on the deck's cover; 0 for none.
    std::int32_t first;
    std::vector<Ref<CardSetKitCardData>> inner_list;

    std::int32_t cardCount() const {
        std::int32_t count = 0;
        for (const Ref<CardSetKitCardData>& card : inner_list)
            count += card->num;
        return count;
    }
};
BOOST_DESCRIBE_STRUCT(CorpsCardSetKitInfoData, (CardSetKitInfoData), (max_num, first, inner_list))

struct CorpsKitReply : Record {
    std::vector<Ref<CorpsCardSetKitInfoData>> familyKitInfoVO;
};
BOOST_DESCRIBE_STRUCT(CorpsKitReply, (Record), (familyKitInfoVO))

}
