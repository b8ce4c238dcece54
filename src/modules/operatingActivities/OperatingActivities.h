#pragma once

#include "modules/operatingActivities/OperatingActivityModule.h"
#include "modules/operatingActivities/actCumulativeRecharge/ActCumulativeRechargeView.h"
#include "modules/operatingActivities/actDailyCopyPass/ActDailyCopyPassView.h"
#include "modules/operatingActivities/amassConsumeTomorrow/AmassConsumeTomorrowView.h"
#include "modules/operatingActivities/amassRecharge/AmassRechargeView.h"
#include "modules/operatingActivities/arenaGift/ArenaGiftView.h"
#include "modules/operatingActivities/arenaGift/RankArenaGiftView.h"
#include "modules/operatingActivities/firstPay/FirstPayView.h"
#include "modules/operatingActivities/serveGift/ServeGiftView.h"
#include "server/MessageTypes.h"

namespace game {

/// Gifts for garnets recharged during the activity.
class ServeGiftModule
    : public OperatingActivityModule<ServeGiftView, ActivitySource{OperatingActivitiesCmd::GET_OPEN_AC}> {
public:
    static constexpr const char* NAME = "serveGife";
};

/// The same for each day.
class DayPayGiftModule
    : public OperatingActivityModule<ServeGiftView, ActivitySource{OperatingActivitiesCmd::GET_OPER_AC_DAYPAY}> {
public:
    static constexpr const char* NAME = "dayPayGife";
};

/// The same for garnets spent on a day.
class DayConsumeGiftModule
    : public OperatingActivityModule<DayConsumeGiftView,
                                     ActivitySource{OperatingActivitiesCmd::GET_ACC_DAYCONSUME_GOLD}> {
public:
    static constexpr const char* NAME = "dayConsumeGife";
};

/// A gift for the first recharge of each day.
class FirstPayModule
    : public OperatingActivityModule<FirstPayView, ActivitySource{OperatingActivitiesCmd::GET_DAY_FIRST_PAY}> {
public:
    static constexpr const char* NAME = "firstPay";
};

/// Gifts for the day's victories on the ranked ladder.
class ArenaGiftModule
    : public OperatingActivityModule<ArenaGiftView, ActivitySource{OperatingActivitiesCmd::GET_ORDER_SPORT_WIN}> {
public:
    static constexpr const char* NAME = "arenaGift";
};

/// The same for the encounter arena.
class RankArenaGiftModule
    : public OperatingActivityModule<RankArenaGiftView, ActivitySource{OperatingActivitiesCmd::GET_SPORT_WIN}> {
public:
    static constexpr const char* NAME = "rankArenaGift";
};

/// Garnets recharged on a day, and what each amount gives.
class AmassRechargeModule
    : public OperatingActivityModule<AmassRechargeView, ActivitySource{.message = AmassRechargeCmd::GET_DAY_PAY_GOLD,
                                                                       .success = ServerModel::Success::One}> {
public:
    static constexpr const char* NAME = "AmassRecharge";
};

/// Garnets recharged during an event, and its reward.
class ActCumulativeRechargeModule
    : public OperatingActivityModule<ActCumulativeRechargeView,
                                     ActivitySource{.message = AdventureCmd::GET_OPEN_AC,
                                                    .idRule = TierAwardData::IdRule::Given}> {
public:
    static constexpr const char* NAME = "actCumulativeRecharge";
};

/// Garnets spent today, which give something tomorrow.
class AmassConsumeTomorrowModule
    : public OperatingActivityModule<AmassConsumeTomorrowView,
                                     ActivitySource{.message = AmassRechargeCmd::GET_DAY_CONSUME_GOLD_TOMORROW,
                                                    .success = ServerModel::Success::One,
                                                    .idRule = TierAwardData::IdRule::Given}> {
public:
    static constexpr const char* NAME = "AmassConsumeTomorrow";
};

/// What clearing certain dungeons gives.
class ActDailyCopyPassModule
    : public OperatingActivityModule<ActDailyCopyPassView, ActivitySource{.message = AdventureCmd::GET_DAY_FUBEN_PASS,
                                                                          .idRule = TierAwardData::IdRule::Given}> {
public:
    static constexpr const char* NAME = "actDailyCopyPass";
};

}
