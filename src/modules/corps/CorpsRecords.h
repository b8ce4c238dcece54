#pragma once

#include "data/DataManager.h"
#include "data/records/Awards.h"
#include "engine/base/Strings.h"

namespace game {

/// Something to pay.
struct CorpsPriceVO : Record {
    std::int32_t money;
    /// The letter of the currency.
    std::string type;

    /// For labels with icons.
    std::string markup() const { return std::to_string(money) + "#!" + toLowerAscii(type) + "#"; }
};
BOOST_DESCRIBE_STRUCT(CorpsPriceVO, (Record), (money, type))

/// A guild, in as much detail as a reply has.
struct CorpsFamilyVO : Record {
    std::int32_t family_id;
    std::string family_name;
    /// Its emblem: see `CorpsBadgeItem`.
    std::string huid;
    std::int32_t level;
    std::int32_t cur_player;
    std::int32_t max_player;
    std::string owner_name;
    /// The declaration to all players, as the list and as the guild itself call it.
    std::string outside_desc;
    std::string desc;
    /// The bulletin, for members.
    std::string inner_desc;
    /// 1 while the player's application is open.
    std::int32_t have_apply;
    /// The place in the list, from 1.
    std::int32_t rank;
    /// What all members have contributed.
    std::int32_t allscore;

    std::string members() const { return std::to_string(cur_player) + "/" + std::to_string(max_player); }
};
BOOST_DESCRIBE_STRUCT(CorpsFamilyVO, (Record),
                      (family_id, family_name, huid, level, cur_player, max_player, owner_name, outside_desc, desc,
                       inner_desc, have_apply, rank, allscore))

struct CorpsRankReply : Record {
    /// 1 while the player is in no guild.
    std::int32_t can_create;
    Ref<CorpsPriceVO> spend_list;
    std::vector<Ref<CorpsFamilyVO>> listVO;
};
BOOST_DESCRIBE_STRUCT(CorpsRankReply, (Record), (can_create, spend_list, listVO))

/// A member of the player's guild.
struct CorpsMemberVO : Record {
    /// In `family_place`. All others are ordinary members.
    enum Place { LEADER = 1, DEPUTY = 2 };

    std::int32_t user_id;
    std::string nickname;
    std::int32_t level;
    std::int32_t family_place;
    std::string place_name;
    std::int32_t contribute;
    /// Valor.
    std::int32_t family_score;

    bool isUser() const { return user_id == DataManager::userData->id; }
    bool isOfficer() const { return family_place == LEADER || family_place == DEPUTY; }
};
BOOST_DESCRIBE_STRUCT(CorpsMemberVO, (Record),
                      (user_id, nickname, level, family_place, place_name, contribute, family_score))

struct CorpsUserReply : Record {
    Ref<CorpsFamilyVO> detailInfo;
    /// The player himself.
    Ref<CorpsMemberVO> userfamily;
    std::vector<Ref<CorpsMemberVO>> familyInfo;
    /// How many want to join.
    std::int32_t num;
};
BOOST_DESCRIBE_STRUCT(CorpsUserReply, (Record), (detailInfo, userfamily, familyInfo, num))

/// One part that an emblem can have.
struct CorpsBadgePartVO : Record {
    /// 0: not available to the guild.
    std::int32_t flag;
    std::int32_t id;
    /// The layer, from 1.
    std::int32_t type;
};
BOOST_DESCRIBE_STRUCT(CorpsBadgePartVO, (Record), (flag, id, type))

/// What an emblem can be made of.
struct CorpsBadgeReply : Record {
    /// The guild's emblem now.
    std::string huid;
    /// For each layer the flags of its parts.
    std::vector<std::vector<std::int32_t>> huiList;
    /// 1: the emblem that the guild has already is not forged again.
    std::int32_t can_build;
    Ref<CorpsPriceVO> spend_list;
};
BOOST_DESCRIBE_STRUCT(CorpsBadgeReply, (Record), (huid, huiList, can_build, spend_list))

/// How far a tech is, and how far on the way to its next level.
struct CorpsTechVO : Record {
    enum Id { SHOP = 101, EMBLEM = 201, ATTACK = 301, DEFENSE = 401, SILVER = 501, EXPERIENCE = 601 };

    std::int32_t tid;
    std::int32_t lv;
    std::int32_t cur;
    /// 0 at the last level.
    std::int32_t max;
    /// The player has donated to it already.
    bool status;
};
BOOST_DESCRIBE_STRUCT(CorpsTechVO, (Record), (tid, lv, cur, max, status))

/// One of the donations between which members choose.
struct CorpsSpendVO : Record {
    std::int32_t type;
    /// The contribution that it counts as.
    std::int32_t give;
    std::string spend_type;
    std::int32_t consume;
};
BOOST_DESCRIBE_STRUCT(CorpsSpendVO, (Record), (type, give, spend_type, consume))

struct CorpsTechsReply : Record {
    Ref<CorpsFamilyVO> familyVO;
    /// The contribution that the guild needs for its next level.
    std::int32_t max_exp;
    std::vector<Ref<CorpsTechVO>> techList;
    std::vector<Ref<CorpsSpendVO>> spend_list;
};
BOOST_DESCRIBE_STRUCT(CorpsTechsReply, (Record), (familyVO, max_exp, techList, spend_list))

/// A slot of the wheel.
struct CorpsDiscSlotVO : Record {
    std::int32_t aw_id;
    /// 1 for an open one.
    std::int32_t status;
    /// The guild's level that opens it.
    std::int32_t level_limit;

    bool isOpen() const { return status == 1; }
};
BOOST_DESCRIBE_STRUCT(CorpsDiscSlotVO, (Record), (aw_id, status, level_limit))

struct CorpsDiscReply : Record {
    std::vector<Ref<CorpsDiscSlotVO>> dayChooseVO;
    /// What the player has contributed and not yet spent.
    std::int32_t cur;
    /// The draws that are left today.
    std::int32_t count;
    /// What one draw costs.
    std::int32_t spend;
};
BOOST_DESCRIBE_STRUCT(CorpsDiscReply, (Record), (dayChooseVO, cur, count, spend))

/// What a draw has won.
struct CorpsDiscAwardVO : BaseAwardData {
    /// The slot, from 1.
    std::int32_t tid;
};
BOOST_DESCRIBE_STRUCT(CorpsDiscAwardVO, (BaseAwardData), (tid))

struct CorpsDrawReply : Record {
    std::vector<Ref<CorpsDiscAwardVO>> getList;
};
BOOST_DESCRIBE_STRUCT(CorpsDrawReply, (Record), (getList))

struct CorpsShopReply : Record {
    /// The player's valor.
    std::int32_t cur;
    Value shopListVO;
};
BOOST_DESCRIBE_STRUCT(CorpsShopReply, (Record), (cur, shopListVO))

/// A cell of the depot or of the parcel that is made up from it. An empty one has no `item_id`.
struct CorpsDepotData : Record {
    enum Kind { ITEM = 2, PET = 4 };

    std::int32_t item_id;
    std::int32_t ftype;
    std::int32_t num;
    /// 1 in the parcel.
    std::int32_t is_on;

    bool isEmpty() const { return item_id == 0; }
    bool isSameKind(const CorpsDepotData& other) const { return item_id == other.item_id && ftype == other.ftype; }
    void clean() { item_id = ftype = num = is_on = 0; }
};
BOOST_DESCRIBE_STRUCT(CorpsDepotData, (Record), (item_id, ftype, num, is_on))

struct CorpsDepotReply : Record {
    std::vector<Ref<CorpsMemberVO>> listVO;
    std::vector<Ref<CorpsDepotData>> itemListVO;
    /// 1 when the player may hand things out.
    std::int32_t have;
};
BOOST_DESCRIBE_STRUCT(CorpsDepotReply, (Record), (listVO, itemListVO, have))

/// Who got what out of the depot, in the server's words. They hold markup.
struct CorpsDepotLogVO : Record {
    std::string log_detail;
};
BOOST_DESCRIBE_STRUCT(CorpsDepotLogVO, (Record), (log_detail))

struct CorpsDepotLogReply : Record {
    std::vector<Ref<CorpsDepotLogVO>> listVO;
};
BOOST_DESCRIBE_STRUCT(CorpsDepotLogReply, (Record), (listVO))

}
