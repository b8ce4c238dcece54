#pragma once

#include "data/records/Cards.h"

namespace game {

/// Which soldier stands on each square: his card's id, or 0.
struct DesignInfoVO : Record {
    std::int32_t p1;
    std::int32_t p2;
    std::int32_t p3;
    std::int32_t p4;

    static constexpr int squares = 4;
    std::int32_t& at(int square) {
        std::int32_t* const all[] = {&p1, &p2, &p3, &p4};
        return *all[square];
    }
};
BOOST_DESCRIBE_STRUCT(DesignInfoVO, (Record), (p1, p2, p3, p4))

struct SoldierVO : Record {
    std::int32_t cid;
    /// 1 when the player has hired the soldier.
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(SoldierVO, (Record), (cid, flag))

/// The formation, and what there is to fill it.
struct SoldierDefendListVO : DesignInfoVO {
    /// How many soldiers may stand there at once.
    std::int32_t max;
    std::vector<Ref<SoldierVO>> card_list;
};
BOOST_DESCRIBE_STRUCT(SoldierDefendListVO, (DesignInfoVO), (max, card_list))

/// The hero beside whom they stand.
struct UserInfoVO : Record {
    std::int32_t career_id;
    std::string nickname;
    std::int32_t hp;
};
BOOST_DESCRIBE_STRUCT(UserInfoVO, (Record), (career_id, nickname, hp))

struct FormationReply : Record {
    Ref<SoldierDefendListVO> soldierDedendListVO;
    Ref<UserInfoVO> userInfoVO;
    /// The hero's wings.
    std::int32_t item_id;
    /// What it costs to place one soldier more, in the currency of this letter.
    std::int32_t need;
    std::string need_type;
};
BOOST_DESCRIBE_STRUCT(FormationReply, (Record), (soldierDedendListVO, userInfoVO, item_id, need, need_type))

struct SoldiersReply : Record {
    std::vector<Ref<SoldierVO>> allSoldierListVO;
};
BOOST_DESCRIBE_STRUCT(SoldiersReply, (Record), (allSoldierListVO))

/// A soldier to hire or to upgrade.
struct DefendCardVO : CardData {
    /// 1 when the player has hired him.
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(DefendCardVO, (CardData), (flag))

struct ConsumeEntryVO : Record {
    std::string type;
    std::int32_t num;
};
BOOST_DESCRIBE_STRUCT(ConsumeEntryVO, (Record), (type, num))

/// What it costs to hire a soldier or to upgrade him.
struct HireConsumeVO : Record {
    /// Whose price it is: the asker adds this.
    std::int32_t cid;
    std::vector<Ref<ConsumeEntryVO>> employ_list;
    std::vector<Ref<ConsumeEntryVO>> up_level;
    /// The card that he becomes; 0 when he can become no better.
    std::int32_t ncid;
};
BOOST_DESCRIBE_STRUCT(HireConsumeVO, (Record), (cid, employ_list, up_level, ncid))

}
