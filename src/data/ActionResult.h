#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// The common head of replies: whether the action succeeded, and what to tell the player.
struct ActionResult : Record {
    static constexpr std::string_view className = "com.vo.common.ActionResult";

    std::int32_t status = 0;
    /// 1 is success. A few replies give other numbers a meaning of their own.
    std::int32_t result = 0;
    std::string msg;
    std::int32_t task_id = 0;
    /// The sign of these three is each reply's own.
    std::int32_t gold = 0;
    std::int32_t silver = 0;
    std::int32_t orders = 0;
    /// Seconds, or one of the codes below.
    std::int32_t cold_time = 0;
    std::int32_t tip_id = 0;
    std::int32_t max_exp = 0;
    std::int32_t level = 0;
    std::int32_t exp = 0;

    /// The chosen deck cannot fight.
    static constexpr std::int32_t DECK_UNFIT = 99999;
    /// Stamina is out.
    static constexpr std::int32_t OUT_OF_STAMINA = 99998;

    bool isSuccess() const { return result == 1; }

    /// The head of any reply, wherever it stands in it. A reply without a value is a refusal without a message.
    static Ref<ActionResult> headOf(const Value& reply);
};
BOOST_DESCRIBE_STRUCT(ActionResult, (Record),
                      (status, result, msg, task_id, gold, silver, orders, cold_time, tip_id, max_exp, level, exp))

}
