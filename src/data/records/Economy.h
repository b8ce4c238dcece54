#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// Which first-recharge reward the player may still get.
struct UserFirstPayRewardData : Record {
    std::int32_t model;
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(UserFirstPayRewardData, (Record), (model, flag))

/// The privileges of a VIP level. The texts are lines for the player, empty without the privilege.
struct VipData : Record {
    std::int32_t vip_level;
    std::int32_t money;
    std::string press_num;
    std::int32_t energy;
    std::int32_t money_perflop;
    std::int32_t fight_perflop;
    std::string synthetize;
    std::string refresh;
    std::string material_fusion;
    std::string strong_equipment;
    std::string compose_equipment;
    std::string fusion;
    std::string material_equipment;
    std::string luckyAward;
    std::string trade;
    std::string arena;
};
BOOST_DESCRIBE_STRUCT(VipData, (Record),
                      (vip_level, money, press_num, energy, money_perflop, fight_perflop, synthetize, refresh,
                       material_fusion, strong_equipment, compose_equipment, fusion, material_equipment, luckyAward,
                       trade, arena))

/// How far the player has come towards the next VIP level, as the server tells it.
struct VipInfoData : Record {
    /// The last level; nothing comes after it.
    static constexpr std::int32_t MAX_LEVEL = 10;

    std::int32_t vip_lv;
    /// What is still to be recharged, what the next level takes in all, and how much of that is done.
    std::int32_t need_gold;
    std::int32_t need_gold_max;
    std::int32_t point;
    std::int32_t get_gift;
};
BOOST_DESCRIBE_STRUCT(VipInfoData, (Record), (vip_lv, need_gold, need_gold_max, point, get_gift))

/// A pack of cards. The shops write the server's prices and flags into the table's own records.
struct TearPackageData : Record {
    double discount = NAN;
    std::int32_t package_type;
    std::int32_t package_id;
    std::string package_name;
    std::int32_t silverCoin;
    std::int32_t goldCoin;
    std::int32_t diamondCoin;
    std::string firstOutput;
    std::string secondOutput;
    std::string thirdOutput;
    std::int32_t firstQuality;
    std::int32_t secondQuality;
    std::int32_t thirdQuality;
    bool enable = true;
    std::int32_t isYetTear = 1;
    std::int32_t first;
    std::int32_t tearTenPrice;
    std::int32_t isShowTearTen = 1;

    /// Takes the pack's identity and its prices.
    void copy(const TearPackageData& from);
    /// The offer of ten packs stays behind.
    void onCloned();
};
BOOST_DESCRIBE_STRUCT(TearPackageData, (Record),
                      (discount, package_type, package_id, package_name, silverCoin, goldCoin, diamondCoin, firstOutput,
                       secondOutput, thirdOutput, firstQuality, secondQuality, thirdQuality, enable, isYetTear, first,
                       tearTenPrice, isShowTearTen))

/// A tier of the golden elixir.
struct MidasTouchData : Record {
    std::int32_t id;
    /// Its points, which also name its pictures.
    std::int32_t gold_num;
    std::string goldReward;
    std::int32_t card_id;
    std::int32_t card_num;
    std::int32_t type;
};
BOOST_DESCRIBE_STRUCT(MidasTouchData, (Record), (id, gold_num, goldReward, card_id, card_num, type))

/// How often a VIP level may mine silver: the sum of both counts.
struct MineNumData : Record {
    std::int32_t vip_level;
    std::int32_t mine_num;
    std::int32_t vip_add;
};
BOOST_DESCRIBE_STRUCT(MineNumData, (Record), (vip_level, mine_num, vip_add))

struct ActivityData : Record {
    std::int32_t activity_id;
    std::string activity_name;
    std::string activity_res;
    /// The layout of its page.
    std::int32_t activity_panel;
};
BOOST_DESCRIBE_STRUCT(ActivityData, (Record), (activity_id, activity_name, activity_res, activity_panel))

/// A product that is bought with money.
struct PayData : Record {
    std::int32_t id;
    std::string pay_id;
    std::int32_t pay_value;
    std::int32_t pay_give;
    double pay_price = NAN;
    /// 0 while the player's first recharge is still to come.
    std::int32_t pay_first;
    /// The price as the player reads it.
    std::string pay_desc;
    double pay_usd = NAN;
};
BOOST_DESCRIBE_STRUCT(PayData, (Record), (id, pay_id, pay_value, pay_give, pay_price, pay_first, pay_desc, pay_usd))

/// The price of stamina after so many purchases on one day.
struct BuyOrderData : Record {
    std::int32_t time;
    std::string cost;
};
BOOST_DESCRIBE_STRUCT(BuyOrderData, (Record), (time, cost))

}
