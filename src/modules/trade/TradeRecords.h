#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"
#include "ui/rewards/ReceivedGoods.h"

namespace game {

/// One reward of a caravan.
struct TradeAwardData : Record {
    std::int32_t award_type;
    /// A card or an item.
    std::int32_t award_id;
    std::int32_t num;

    RewardKind kind() const { return static_cast<RewardKind>(award_type); }
};
BOOST_DESCRIBE_STRUCT(TradeAwardData, (Record), (award_type, award_id, num))
using TradeAwards = std::vector<Ref<TradeAwardData>>;

/// The same for reward lists.
ReceivedGoods goodsOf(const TradeAwards& awards);

/// One of the player's caravans.
struct TradeCarData : Record {
    enum Status { Idle = 0, Travelling = 1, Arrived = 2 };
    std::int32_t status;
    /// From 1 to 6.
    std::int32_t car_quality;
    /// Seconds left when the server told it, and those of the whole journey.
    std::int32_t left_time;
    std::int32_t time_consume;
    TradeAwards award_list;
};
BOOST_DESCRIBE_STRUCT(TradeCarData, (Record), (status, car_quality, left_time, time_consume, award_list))

/// The caravan points that the player has, and what they are worth.
struct TradePointsData : Record {
    std::int32_t trade_score;
    /// What a caravan of the third quality earns, the fourth, the fifth and the sixth; then what the reward costs.
    std::vector<std::int32_t> point_consume_list;

    std::int32_t rewardPrice() const { return point_consume_list.size() > 4 ? point_consume_list[4] : 0; }
    /// The activities hub marks the points exchange when they suffice.
    void markExchange() const;
};
BOOST_DESCRIBE_STRUCT(TradePointsData, (Record), (trade_score, point_consume_list))

/// Where the player's trade stands, and the caravan that could be sent next.
struct TradeStateData : TradePointsData {
    static constexpr int BEST_QUALITY = 6;
    enum Currency { Silver = 1, Garnets = 2 };

    std::int32_t quality;
    /// Caravans that may still be sent.
    std::int32_t free_time;
    /// What one more costs, another quality in the currency `refresh_type`, and the best quality.
    std::int32_t add_consume;
    std::int32_t refresh_type;
    std::int32_t refresh_consume;
    std::int32_t call_consume;
    std::vector<std::int32_t> cold_consume;
    /// Seconds that the caravan on offer would travel, and what it would bring.
    std::int32_t time_consume;
    TradeAwards award_list;
    std::vector<Ref<TradeCarData>> car_list;
    /// 1 while any caravan travels, and the seconds until all have arrived.
    std::int32_t status;
    std::int32_t left_time;
    std::int32_t total_exp;

    /// On the clock of the timers.
    double receivedAt = Timer::now();

    /// What it costs to let all caravans arrive.
    std::int32_t speedUpPrice() const { return cold_consume.size() > 2 ? cold_consume[2] : 0; }
    double secondsLeft(const TradeCarData& car) const {
        return std::max(0.0, car.left_time - (Timer::now() - receivedAt) / 1000);
    }
    bool hasArrivals() const {
        return std::ranges::any_of(car_list, [](const auto& car) { return car->status == TradeCarData::Arrived; });
    }
};
BOOST_DESCRIBE_STRUCT(TradeStateData, (TradePointsData),
                      (quality, free_time, add_consume, refresh_type, refresh_consume, call_consume, cold_consume,
                       time_consume, award_list, car_list, status, left_time, total_exp))

}
