#pragma once

#include "data/records/Awards.h"

namespace game {

/// A treasure as the hunt's messages have it.
struct DisRSVO : Record {
    /// 1 a currency, 2 a card, 3 an item.
    std::int32_t item_type;
    std::int32_t item_id;
    /// The letter of a currency.
    std::string sourc_type;
    std::int32_t item_num;

    Ref<BaseAwardData> award() const {
        auto award = make<BaseAwardData>();
        award->type = item_type == 1 ? sourc_type : item_type == 2 ? "card" : item_type == 3 ? "item" : "";
        award->id = item_id;
        award->num = item_num;
        return award;
    }
    bool isSameAs(const DisRSVO& other) const {
        return item_type == other.item_type && item_num == other.item_num &&
               (item_type == 1 ? sourc_type == other.sourc_type : item_id == other.item_id);
    }
};
BOOST_DESCRIBE_STRUCT(DisRSVO, (Record), (item_type, item_id, sourc_type, item_num))

/// How the hunt stands for the player.
struct DisInfoVO : Record {
    std::int32_t mygold;
    /// Garnets for one hunt.
    std::int32_t pergold;
    /// Hunts after which each box can be opened, and what is in it.
    std::vector<std::int32_t> payscore;
    std::vector<Ref<DisRSVO>> payaward;
    /// What a hunt can bring.
    std::vector<Ref<DisRSVO>> awardlist;
    /// Hunts so far.
    std::int32_t distime;
    /// 1 for each box that was emptied.
    std::vector<std::int32_t> get_flag;
    /// Hunts that are left for silver, and their price. They come first.
    std::int32_t sil_time;
    std::int32_t sil_time_consume;

    static constexpr std::size_t boxes = 3;
    bool isForSilver() const { return sil_time > 0; }
    std::int32_t threshold(std::size_t box) const { return box < payscore.size() ? payscore[box] : 0; }
    bool isReached(std::size_t box) const { return box < payscore.size() && distime >= payscore[box]; }
    bool isEmptied(std::size_t box) const { return box < get_flag.size() && get_flag[box] == 1; }
};
BOOST_DESCRIBE_STRUCT(DisInfoVO, (Record),
                      (mygold, pergold, payscore, payaward, awardlist, distime, get_flag, sil_time, sil_time_consume))

/// What one hunt or several have brought.
struct DisResultVO : Record {
    std::vector<Ref<DisRSVO>> rs_list;
};
BOOST_DESCRIBE_STRUCT(DisResultVO, (Record), (rs_list))

}
