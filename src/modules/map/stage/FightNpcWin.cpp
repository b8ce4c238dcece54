/*
 * Presents a stage before its fight, one difficulty at a time. setData takes the stage and asks
 * for its rewards by event; setAwards brings the answer and invalidates, and draw fills nothing in
 * until both have arrived. A tap on a tab changes _difficulty and refills the panels at once,
 * without waiting for a draw. The fight, the offer of a sweep and the sweep itself all carry the
 * record that fight() builds from the current stage and difficulty. The sweep's pop-up is made
 * together with the window and used again for each stage.
 */
#include "modules/map/stage/FightNpcWin.h"

#include "core/CustomPopUpManager.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "modules/map/stage/MapAwardItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double left = 26;
constexpr double contentTop = 84;
constexpr double contentHeight = 322;
constexpr double buttonTop = 426;

}

FightNpcWin::FightNpcWin() : Popup(POPUP_TWO) {
    _quickFightWin->addEventListener("quickFightEvent", this, [this](std::int32_t runs) {
        // The pop-up knows just the number of runs; the stage and difficulty are added here.
        const Value sweep = fight();
        sweep.asDictionary()->set("num", runs);
        dispatchEventWith("quickFightEvent", sweep);
    });
    // A sweep may have brought the level that opens a difficulty.
    _quickFightWin->addEventListener("removedFromStage", this, [this] {
        // The pop-up can also go when this window is no longer shown, and then there are no tabs
        // to refresh.
        if (isOnStage())
            commitTabs();
    });
}

void FightNpcWin::setData(const Ref<ArmyInfoData>& stage) {
    _stage = stage;
    // This may be null, so the uses below check it and fall back to 0 or an empty text.
    _info = DataManager::getNpcInfoByID(stage->id);
    // The last open difficulty in the list wins: with 1 and 2 open and 3 closed it is 2. If none
    // is open it stays 1.
    _difficulty = 1;
    for (const Ref<ArmyLevelTypeData>& difficulty : stage->type_army)
        if (difficulty->is_open != 0)
            _difficulty = difficulty->army_type_level;
    // Nothing is invalidated here, since the new stage is to be drawn together with its own
    // rewards.
    dispatchEventWith("openAward", Value::dictionary({{"hero_order_id", stage->id}, {"type_army", _difficulty}}));
}

void FightNpcWin::setAwards(const Ref<StageAwards>& awards) {
    _awards = awards;
    invalidate(Invalid::Data);
}

void FightNpcWin::initialize() {
    Popup::initialize();
    for (std::size_t i = 0; i < _tabs.size(); ++i) {
        _tabs[i] = put(*this, make<NpcTypeButton>(), left + 154 * static_cast<double>(i), 22);
        _tabs[i]->addEventListener("triggered", this, [this, i] { onTab(*_tabs[i]); });
    }
    createDescription();
    // It takes the same place as the story, and showReplays lets one of the two be seen.
    _replays = put(*this, make<StrategyCanvas>(), {left, contentTop, width() - 2 * left, contentHeight});
    createButtons();
}

void FightNpcWin::createDescription() {
    _story = put(*this, make<Container>(), left, contentTop);
    const double innerWidth = width() - 2 * left;
    const auto addPanel = [&](double y, double height) {
        put(*_story, make<Panel>(Panel::PANEL_TWO), {0, y, innerWidth, height});
    };
    addPanel(0, 126);
    _description = put(*_story, make<CustomLabel>(CustomLabel::FONT20), 14, 10);
    _description->setWordWrap(true);
    _description->setMarkup(true);
    _description->setWidth(innerWidth - 28);

    // The two panels fill the content height: 126, a gap of 8, and 322 - 134 = 188 for the
    // rewards.
    addPanel(134, contentHeight - 134);
    put(*_story, make<CustomLabel>(CustomLabel::FONT18_BOLD), 14, 140)->setText(text("map_passlevelfirst"));
    _awardList = put(*_story, MapAwardItemRenderer::createList(innerWidth - 16), 8, 170);
}

void FightNpcWin::createButtons() {
    const auto sweep = [this] { dispatchEventWith("openQuickFightEvent", fight()); };
    _btnQuickFight = putButton(*this, CustomButton::BLUE48, text("map_quickFight"), {this, sweep});
    _btnQuickFight->setWidth(170);
    _btnQuickFight->setPosition(left, buttonTop);
    _btnStrategy = putButton(*this, "", {}, {this, &FightNpcWin::onStrategy});
    _btnStrategy->setName("strategy");
    _btnStrategy->setPosition((width() - 80) / 2, buttonTop - 16);
    const auto begin = [this] {
        // The window leaves first; fight() still works afterwards because it reads fields and no
        // controls.
        removeFromParent();
        dispatchEventWith("fightNpc", fight());
    };
    fightBtn = putButton(*this, CustomButton::RED48, text("map_fight"), {this, begin});
    fightBtn->setWidth(170);
    fightBtn->setPosition(width() - left - 170, buttonTop);
}

Value FightNpcWin::fight() const {
    return Value::dictionary(
        {{"hero_order_id", _stage->id}, {"type_army", _difficulty}, {"map_id", _info ? _info->map_id : 0}});
}

void FightNpcWin::draw() {
    Popup::draw();
    if (!_stage || !_awards || !isInvalid(Invalid::Data))
        return;
    commitTabs();
    commitDifficulty();
}

// The three tabs are made once. A stage with two difficulties hides the third.
void FightNpcWin::commitTabs() {
    for (std::size_t i = 0; i < _tabs.size(); ++i) {
        const bool isThere = i < _stage->type_army.size();
        _tabs[i]->setVisible(isThere);
        if (isThere)
            _tabs[i]->setData(_stage->type_army[i], _info ? _info->typeLevelArr[i] : 0);
    }
}

// Refills what depends on the chosen difficulty, for draw as well as for onTab. Lists are read at
// _difficulty - 1, so difficulty 2 takes entry 1, and a list that is too short yields an empty
// entry.
void FightNpcWin::commitDifficulty() {
    for (const Ref<NpcTypeButton>& tab : _tabs)
        tab->setSelected(tab->data() && tab->data()->army_type_level == _difficulty);
    const std::string story = text("map_leveldesign") + (_info ? ofDifficulty(_info->infoArr) : "");
    // The texts spell a line break as a backslash and an n, two characters that the label would
    // show as they are.
    _description->setText(replaceAll(story, "\\n", "\n"));
    _awardList->setDataProvider(make<Collection>(ofDifficulty(_awards->awardData->AwardArr)));
    const Ref<ArmyLevelTypeData> difficulty = ofDifficulty(_stage->type_army);
    // A sweep repeats a win, so this very difficulty must have been beaten.
    _btnQuickFight->setEnabled(difficulty && difficulty->is_beat != 0);
    // Replays on view would belong to the difficulty that was left.
    showReplays(false);
}

void FightNpcWin::onTab(const NpcTypeButton& tab) {
    // A closed difficulty explains itself and leaves the current choice as it was.
    if (tab.data()->is_open == 0) {
        CustomAlert::show(tab.name() + text("map_typeAlert"));
        return;
    }
    _difficulty = tab.data()->army_type_level;
    commitDifficulty();
}

void FightNpcWin::onStrategy() {
    const Ref<FightReportVO> reports = ofDifficulty(_awards->fightReport);
    const bool hasAny = reports && (!reports->recent.empty() || !reports->fast.isNull() || !reports->qucik.isNull());
    if (!hasAny) {
        CustomAlert::show(text("map_strategyAlert"));
        return;
    }
    _replays->setData(*reports);
    // The same button opens the replays and leads back to the story.
    showReplays(!_replays->isVisible());
}

void FightNpcWin::showReplays(bool isShown) {
    _story->setVisible(!isShown);
    _replays->setVisible(isShown);
    _btnStrategy->setSkin(getTexture(isShown ? "map/fanhui" : "map/gonglue", "modulesUI"));
}

void FightNpcWin::setQuickFightWin(const Ref<QuickRewardListData>& reward) {
    // An answer that comes after the window was closed is dropped.
    if (!isOnStage())
        return;
    _quickFightWin->setData(reward);
    CustomPopUpManager::addDimmed(_quickFightWin, this);
}

}
