/*
 * Joins three windows: the tallies as a lasting child, the rules and the ranking as popups that
 * replace one another. Events are sent on under the same names, except "clickRule", which is
 * handled here.
 */
#include "modules/goddessRock/GoddessRockView.h"

namespace game {

void GoddessRockView::initialize() {
    addChild(_rockWin);
    _rockWin->addEventListener("openRanking", this, [this] { dispatchEventWith("openRanking"); });
    _rockWin->addEventListener("clickRule", this, [this](const Ref<NvShenAwardListVO>& tally) { showRule(tally); });
    for (const char* event : {"openRuleIndex", "getAward"})
        _ruleWin->addEventListener(event, this,
                                   [this, event](Event&, const Value& hour) { dispatchEventWith(event, hour); });
}

void GoddessRockView::setData(const Ref<GoddessRockVO>& rock) {
    _rockWin->setVisible(true);
    _rockWin->setData(rock);
    // Handed over even while the rule window is closed, so that showRule() can pick a tally by its
    // hour.
    _ruleWin->setTallies(rock->nvShenAwardListVO);
}

void GoddessRockView::showRule(const Ref<NvShenAwardListVO>& tally) {
    _rankWin->removeFromParent();
    showPopUp(_ruleWin);
    // The rules button sends no tally, and the window then opens without one being picked.
    if (tally)
        _ruleWin->showTally(tally->curTime);
}

void GoddessRockView::showRanking(const Ref<GodRockRankingVO>& ranking) {
    _ruleWin->removeFromParent();
    _rankWin->setData(ranking);
    showPopUp(_rankWin);
}

}
