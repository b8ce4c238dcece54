#pragma once

#include "modules/goddessRock/GoddessRockRecords.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "openGoddessRock" asks for the tallies; "openRule" with {cur_time}, an hour, for the rewards of one of
/// them, and "getAward" with the same claims the player's; "openRanking".
///
/// Events: "openGoddessRockResult" with a `GoddessRockVO`; "openRuleResult" with a `GodRockRuleVO`, as a `RuleEvent`;
/// "openRankingResult" with a `GodRockRankingVO`.
class GoddessRockModel : public ServerModel {
public:
    class RuleEvent : public Event {
    public:
        RuleEvent(const Ref<GodRockRuleVO>& rule, std::int32_t hour)
            : Event("openRuleResult", false, rule), rule(rule), hour(hour) {}
        const Ref<GodRockRuleVO> rule;
        /// The tally for which it was asked.
        const std::int32_t hour;
    };

    void initialize() override;

private:
    void onTallies(const Ref<GoddessRockVO>& rock);
    void onRule(const Ref<GodRockRuleVO>& rule, const Value& sent);
    void onRanking(const Ref<GodRockRankingVO>& ranking);
    void onClaimed(const Ref<ActionResult>& reply, const Value& sent);
};

}
