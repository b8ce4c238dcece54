/*
 * Turns the view's events into requests to the model and hands the model's results back to the
 * view. At each showing the tallies are hidden and asked for anew; they reappear when the result
 * comes in.
 */
#include "modules/goddessRock/GoddessRockController.h"

#include "data/DataManager.h"

namespace game {

void GoddessRockController::initialize() {
    view()->addEventListener("addedToStage", this, &GoddessRockController::onShown);
    forward("openRanking", "openRanking");
    forward("openRuleIndex", "openRule");
    forward("getAward", "getAward");
    model()->addEventListener("openGoddessRockResult", this,
                              [this](const Ref<GoddessRockVO>& rock) { view()->setData(rock); });
    model()->addEventListener("openRuleResult", this,
                              [this](GoddessRockModel::RuleEvent& event) { view()->setRule(event.rule, event.hour); });
    model()->addEventListener("openRankingResult", this,
                              [this](const Ref<GodRockRankingVO>& ranking) { view()->showRanking(ranking); });
}

void GoddessRockController::onShown() {
    constexpr std::int32_t withRanking = 2;
    view()->hideTallies();
    model()->request("openGoddessRock");
    // With the flag at 2 the ranking is requested too, and its result opens the ranking window
    // without a click.
    if (DataManager::userData->nvshen_flag == withRanking)
        model()->request("openRanking");
}

}
