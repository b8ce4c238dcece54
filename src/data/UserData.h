#pragma once

#include "core/Engine.h"
#include "data/records/Economy.h"

namespace game {

/// The signed-in player, as the server tells it. Changes made by `updateValue` and `addValue` are announced.
///
/// Events: "UpdateValue" with the record {type, value, oldValue}; `oldValue` only from `updateValue`.
struct UserData : Record {
    static constexpr const char* UPDATE_VALUE = "UpdateValue";

    std::int32_t id = 0;
    std::string playerName;
    /// 0 female, 1 male.
    std::int32_t sex = 0;
    std::int32_t level = 0;
    /// Stamina and its cap.
    std::int32_t order = 0;
    std::int32_t max_order = 200;
    std::int32_t exp = 0;
    std::int32_t hp = 0;
    std::int32_t max_exp = 0;
    std::int32_t career_id = 0;
    std::string career;
    std::int32_t vip_lv = 0;
    std::int32_t vip_point = 0;
    /// Not 0 while a levy is running.
    std::int32_t collection_type = 0;
    std::int32_t bag_num = 0;
    std::int32_t silver = 0;
    std::int32_t gold = 0;
    std::int32_t gold_ticket = 0;
    std::int32_t medal = 0;
    /// Honour points of the ranked arena.
    std::int32_t sum_score = 0;
    /// 0 while the new-player guide runs.
    std::int32_t is_newer = 0;
    std::int32_t new_step_point = 0;
    std::int32_t lottery_flag = 0;
    std::int32_t star_num = 0;
    Ref<UserFirstPayRewardData> first_pay_flag;
    std::int32_t off_status = 0;
    /// 0: the day's login reward is still to be taken.
    std::int32_t login_award_flag = 0;
    std::int32_t activity_flag = 0;
    std::int32_t online_activity_flag = 0;
    std::int32_t sky_tower_flag = 0;
    /// The battle to resume: 0 none, 1 arena room, 3 dungeon room, 7 treasure cave.
    std::int32_t fight_flag = 0;
    std::int32_t nvshen_flag = 0;
    Ref<Array> ext_flag;
    Ref<Array> adventure_flag;
    std::int32_t family_id = 0;
    std::string family_name;
    std::int32_t family_place = 0;
    std::int32_t family_battle_online = 0;
    /// Seconds between two heartbeats.
    std::int32_t heart_time = 5;
    /// 1 in a dungeon room, 2 in an arena room.
    std::int32_t room_flag = 0;
    std::int32_t glisten_flag = 0;
    std::int32_t shareState = 0;

    /// Sets a field by its name when the value differs. What is no field is ignored.
    void updateValue(const std::string& type, const Value& value);
    /// Adds to a field by its name. Stamina stops at its cap.
    void addValue(const std::string& type, const Value& value);
    /// Places in `ext_flag`.
    enum ExtFlag : std::size_t { WISHING_WELL = 1, LUCK_SHOP = 3, VIP_REWARD = 4 };
    /// 0 for what the server has not told.
    std::int32_t extFlag(ExtFlag place) const { return Value(ext_flag)[place].toInt(); }
    /// Whether there is a luck shop; the server tells it when the player enters the alchemy.
    bool hasLuckShop() const { return extFlag(LUCK_SHOP) != 0; }
    void setHasLuckShop(bool has);
    std::string getSilver() const { return std::to_string(silver); }

    template <class Owner, class Method>
    void addEventListener(std::string_view type, Owner* owner, Method method) {
        _events->addEventListener(type, owner, std::move(method));
    }
    void addEventListener(std::string_view type, EventCallback listener) {
        _events->addEventListener(type, std::move(listener));
    }
    template <class Owner, class Method>
    void removeEventListener(std::string_view type, Owner* owner, Method method) {
        _events->removeEventListener(type, owner, std::move(method));
    }
    /// A new record takes over who listened to the old one, so that no screen stands still after a reconnection.
    void takeListeners(const UserData& from) { _events = from._events; }
    /// Tells them what is no longer as it was.
    void announceChanges(const UserData& since);

private:
    void announce(const std::string& type, const Value& value, const Value& oldValue = {});

    Ref<EventDispatcher> _events = make<EventDispatcher>();
};
BOOST_DESCRIBE_STRUCT(UserData, (Record),
                      (id, playerName, sex, level, order, max_order, exp, hp, max_exp, career_id, career, vip_lv,
                       vip_point, collection_type, bag_num, silver, gold, gold_ticket, medal, sum_score, is_newer,
                       new_step_point, lottery_flag, star_num, first_pay_flag, off_status, login_award_flag,
                       activity_flag, online_activity_flag, sky_tower_flag, fight_flag, nvshen_flag, ext_flag,
                       adventure_flag, family_id, family_name, family_place, family_battle_online, heart_time,
                       room_flag, glisten_flag, shareState))

}
