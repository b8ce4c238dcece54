/*
 * Shows a tab for each tally and, below, the rewards by rank for the selected one. Selecting a tab
 * drops the rewards on show and asks for those of the new hour with "openRuleIndex"; the answer
 * comes back through setRule(). Setters only store values and mark the data invalid, and draw()
 * then rebuilds tabs and rows together. _selected, not the tab bar, holds the valid choice.
 */
#include "modules/goddessRock/GodRockRuleWin.h"

#include "engine/lists/LinearLayout.h"
#include "modules/goddessRock/GodRockRuleItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

std::string caption(const NvShenAwardListVO& tally) {
    return std::to_string(tally.curTime) + text("goddessRock_dian");
}

}

void GodRockRuleWin::initialize() {
    Popup::initialize();
    _tabBar = make<TabBar>();
    _tabBar->setHeight(50);
    // showTabs() also sets the bar's index. Without this comparison, such a change would drop the
    // rewards and ask for them again.
    _tabBar->addEventListener("change", this, [this] {
        if (_tabBar->selectedIndex() != _selected)
            select(_tabBar->selectedIndex());
    });
    put(*this, _tabBar, 28, 10);
    const Ref<Image> line = putPicture(*this, "map/line", "modulesUI", 20, 62);
    line->setWidth(width() - 40);
    _lblRule = putLabel(*this, {16}, "", 26, 68, width() - 52);

    constexpr double rowWidth = GodRockRuleItemRenderer::WIDTH;
    _rewards = putList(*this, make<VerticalLayout>(), {centered(width(), rowWidth), 172, rowWidth, 306}, [this] {
        const auto row = make<GodRockRuleItemRenderer>();
        row->addEventListener("clickRward", this, [this] { dispatchEventWith("getAward", selectedHour()); });
        return row;
    });
}

void GodRockRuleWin::onAddedToStage() {
    Popup::onAddedToStage();
    // Asks again when the window is shown with a tally selected but its rewards not yet known.
    if (tally() && !_rule)
        dispatchEventWith("openRuleIndex", selectedHour());
}

Ref<NvShenAwardListVO> GodRockRuleWin::tally() const {
    // The initial -1 becomes a huge unsigned number, so one comparison covers both no selection
    // and an index past the end.
    const auto index = static_cast<std::size_t>(_selected);
    return index < _tallies.size() ? _tallies[index] : nullptr;
}

// Needs a selected tally, since it reads the hour without a null check.
Value GodRockRuleWin::selectedHour() const {
    return Value::dictionary({{"cur_time", tally()->curTime}});
}

void GodRockRuleWin::setTallies(std::vector<Ref<NvShenAwardListVO>> tallies) {
    _tallies = std::move(tallies);
    invalidate(Invalid::Data);
    // A selection that is still within the new list is kept by its index, along with its rewards.
    // Otherwise the first tab is selected.
    if (!tally() && !_tallies.empty())
        select(0);
}

void GodRockRuleWin::showTally(std::int32_t hour) {
    // An hour that is not among the tallies leaves the selection as it is.
    const auto found = std::ranges::find(_tallies, hour, &NvShenAwardListVO::curTime);
    if (found != _tallies.end())
        select(static_cast<int>(found - _tallies.begin()));
}

void GodRockRuleWin::select(int index) {
    _selected = index;
    // What is on show belongs to another hour.
    _rule = nullptr;
    invalidate(Invalid::Data);
    if (tally())
        dispatchEventWith("openRuleIndex", selectedHour());
}

void GodRockRuleWin::setRule(const Ref<GodRockRuleVO>& rule, std::int32_t hour) {
    // Answers may arrive late. If the player goes from the tab of 12 to that of 18 before the
    // answer for 12 comes, that answer is dropped and cannot appear under 18.
    if (!tally() || tally()->curTime != hour)
        return;
    _rule = rule;
    invalidate(Invalid::Data);
}

void GodRockRuleWin::draw() {
    Popup::draw();
    if (!isInvalid(Invalid::Data))
        return;
    showTabs();
    showRewards();
}

void GodRockRuleWin::showTabs() {
    std::vector<std::string> captions;
    for (const Ref<NvShenAwardListVO>& one : _tallies)
        captions.push_back(caption(*one));
    // Copied first, because the bar's listener overwrites _selected if setting the captions
    // changes the bar's selection.
    const int selected = _selected;
    _tabBar->setCaptions(std::move(captions));
    _tabBar->setSelectedIndex(selected);
}

void GodRockRuleWin::showRewards() {
    std::vector<Value> rows;
    if (_rule && tally()) {
        _lblRule->setText(text("goddessRock_RuleWinRule", caption(*tally()), _rule->limit));
        for (const Ref<RewardListVO>& row : _rule->rewardListVO) {
            // Only the player's own rank has something to claim.
            const bool isOwn = static_cast<std::int32_t>(rows.size()) == tally()->num - 1;
            row->flag = isOwn ? tally()->flag : static_cast<std::int32_t>(ClaimState::Nothing);
            rows.emplace_back(row);
        }
    }
    // While the rewards are unknown this hands over an empty list, which clears the rows of the
    // previous hour.
    _rewards->setDataProvider(make<Collection>(std::move(rows)));
    scrollToOwnRank();
}

void GodRockRuleWin::scrollToOwnRank() {
    // With num 3 there are two rows above, so the list scrolls to 2 * 214 = 428, or to its end if
    // that comes sooner. Without a rank it goes to the top.
    const int above = tally() ? std::max(0, tally()->num - 1) : 0;
    const double top = std::min(above * GodRockRuleItemRenderer::HEIGHT, _rewards->maxVerticalScrollPosition());
    _rewards->scrollToPosition(0, top, 0.2);
}

}
