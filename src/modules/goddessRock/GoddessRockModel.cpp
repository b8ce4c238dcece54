/*
 * Turns the server's answers into events for the controller. Tallies, rule and ranking are passed
 * on as they come, while a claim sets off two further requests so that the display catches up.
 */
#include "modules/goddessRock/GoddessRockModel.h"

#include "server/MessageTypes.h"

namespace game {

void GoddessRockModel::initialize() {
    constexpr Rules asking{.success = Success::AnyResult};
    addService("openGoddessRock", GoddessRockCmd::OPEN_GODDESS_ROCK, &GoddessRockModel::onTallies, asking);
    addService("openRule", GoddessRockCmd::OPEN_RULE, &GoddessRockModel::onRule,
               {.success = Success::AnyResult, .onceEach = ChangesNothing});
    addService("openRanking", GoddessRockCmd::CHECK_ORDER, &GoddessRockModel::onRanking, asking);
    addService("getAward", GoddessRockCmd::GET_REWARD, &GoddessRockModel::onClaimed,
               {.success = Success::AnyResult, .once = "openGoddessRock"});
}

void GoddessRockModel::onTallies(const Ref<GoddessRockVO>& rock) {
    dispatchEventWith("openGoddessRockResult", rock);
}

// The hour is taken from the request's own data and travels with the rule, so that the view knows
// which tally it belongs to.
void GoddessRockModel::onRule(const Ref<GodRockRuleVO>& rule, const Value& sent) {
    dispatchEvent(RuleEvent(rule, sent["cur_time"].toInt()));
}

void GoddessRockModel::onRanking(const Ref<GodRockRankingVO>& ranking) {
    dispatchEventWith("openRankingResult", ranking);
}

void GoddessRockModel::onClaimed(const Ref<ActionResult>& reply, const Value& sent) {
    showMessage(*reply);
    request("openGoddessRock");
    // `sent` still holds the claim's {cur_time}: after a claim for hour 12, the rule of hour 12 is
    // loaded again.
    request("openRule", sent);
}

}
