/*
 * Shows the treasures, the bar of boxes and the prices, and runs a hunt from tap to result. A tap
 * on a hunt button disables both and sends an event; the result comes back through showEffect,
 * which plays the hunter and afterwards calls endHunt and showFound. New records arrive through
 * setData and reach the controls in draw. _isHunting and _hunt together decide which buttons are
 * enabled, so updateButtons has to run after a change of either.
 */
#include "modules/explore/ExploreView.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/lists/TiledLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double tileStep = 110;
constexpr int tiles = 8;
constexpr double listLeft = 43;
constexpr double listTop = 72;

std::vector<Ref<BaseAwardData>> awardsOf(const DisResultVO& found) {
    std::vector<Ref<BaseAwardData>> awards;
    for (const Ref<DisRSVO>& treasure : found.rs_list)
        awards.push_back(treasure->award());
    return awards;
}

}

void ExploreView::initialize() {
    put(*this, _period, 0, 6);
    // Centred again on each resize, as a new text may change the width.
    _period->addEventListener("resize", this, [this] { _period->setX(centered(width(), _period->width())); });
    addTreasures();
    put(*this, _exploreFloorCanvas, 42, 232);
    _exploreFloorCanvas->addEventListener("boxTapped", this,
                                          [this](std::int32_t box) { onBoxTapped(static_cast<std::size_t>(box)); });
    addPrices();
    addButtons();
    // Leaving the page during the swing drops the hunter's callback, so the buttons are released
    // here instead.
    addEventListener("removedFromStage", this, &ExploreView::endHunt);
}

void ExploreView::addTreasures() {
    put(*this, make<Panel>(), {20, 36, 920, 188});
    putLabel(*this, {20, 0xFFCF6B, {.bold = true, .align = TextAlign::Center}}, text("explore_jiangli"), 20, 44, 920);
    static constexpr Point tile{BaseCardItemRenderer::faceWidth, BaseCardItemRenderer::faceHeight};
    // The gap is what the step leaves beside a tile, so tiles begin 110 apart, as targets assumes.
    const auto row = make<TiledColumnsLayout>(Point{tileStep - tile.x, 0});
    _lstReward = putList(*this, row, {listLeft, listTop, tiles * tileStep - 6, tile.y}, [] {
        const auto treasure = make<BaseAwardItemRenderer>();
        treasure->setSize(tile.x, tile.y);
        return treasure;
    });
}

void ExploreView::addPrices() {
    constexpr double x = 42;
    _lblOwn = putImageLabel(*this, {20}, text("explore_own"), x, 368);
    _lblPrice = putImageLabel(*this, {20}, "", x, 400);
    _lblHunts = putLabel(*this, {20}, "", x + 260, 370);
    _lblLeft = putLabel(*this, {20}, "", x + 260, 402);
    _lblLeft->setMarkup(true);
}

void ExploreView::addButtons() {
    const auto addButton = [this](const char* key, double x, const char* event) {
        const Ref<CustomButton> button =
            putButton(*this, CustomButton::RED80, text(key), {this, [this, event] { hunt(event); }});
        button->setWidth(170);
        button->setPosition(x, 376);
        return button;
    };
    _btnOne = addButton("explore_yici", 568, "ExploreOneRequest");
    _btnTen = addButton("explore_shici", 750, "ExploreTenRequest");
    updateButtons();
}

void ExploreView::setSelectedData(const Value& event) {
    _period->setText(event.as<ActivityListData>()->time_str);
}

void ExploreView::setData(const Ref<DisInfoVO>& hunt) {
    // ExploreModel carries the old treasures over when an answer omits them. The lists are equal
    // then, only State is marked, and draw leaves the row of treasures alone.
    const bool hasSameTreasures = _hunt && _hunt->awardlist == hunt->awardlist;
    _hunt = hunt;
    invalidate(hasSameTreasures ? Invalid::State : Invalid::All);
}

void ExploreView::draw() {
    if (!_hunt || !isInvalid(Invalid::State))
        return;
    if (isInvalid(Invalid::Data)) {
        std::vector<Value> treasures;
        for (const Ref<DisRSVO>& treasure : _hunt->awardlist)
            treasures.emplace_back(treasure->award());
        _lstReward->setDataProvider(make<Collection>(std::move(treasures)));
    }
    _exploreFloorCanvas->setData(_hunt);
    // While silver hunts are left, icon, balance and price switch together. The silver balance
    // comes from the user's data, because the record holds only mygold.
    const bool isForSilver = _hunt->isForSilver();
    const char* const icon = isForSilver ? "#!s#" : "#!g#";
    const std::int32_t own = isForSilver ? DataManager::userData->silver : _hunt->mygold;
    const std::int32_t price = isForSilver ? _hunt->sil_time_consume : _hunt->pergold;
    _lblOwn->setText(text("explore_ninyongyou", icon, own));
    _lblPrice->setText(text("explore_jiaqian", std::to_string(price) + icon));
    _lblHunts->setText(text("explore_tansuocishu", _hunt->distime));
    _lblLeft->setVisible(isForSilver);
    _lblLeft->setText(
        text("explore_shengyu",
             HtmlTranslator::toFormat(joinWords({std::to_string(_hunt->sil_time), text("explore_ci")}), 0x66FF33)));
    updateButtons();
}

// The hunt

void ExploreView::updateButtons() {
    _btnOne->setEnabled(!_isHunting);
    // Ten hunts at once are barred while silver hunts are left.
    _btnTen->setEnabled(!_isHunting && !(_hunt && _hunt->isForSilver()));
}

void ExploreView::hunt(const char* event) {
    // Set before the event goes out: if the request failed at once, endHunt would run inside the
    // dispatch, and setting the flag afterwards would lock the buttons.
    _isHunting = true;
    updateButtons();
    dispatchEventWith(event);
}

void ExploreView::endHunt() {
    _isHunting = false;
    updateButtons();
}

void ExploreView::showEffect(const Ref<DisResultVO>& found) {
    // Whoever has turned away is told what he has paid for all the same.
    if (!isOnStage())
        return RewardListTip::show(awardsOf(*found));
    // Shown before the points are worked out, because they are converted into the hunter's own
    // coordinates.
    showPopUp(_hunter);
    const Ref<CustomButton>& button = found->rs_list.size() == 1 ? _btnOne : _btnTen;
    const Point place = _hunter->globalToLocal(button->localToGlobal({button->width() / 2, 0}));
    _hunter->play(place, targets(*found), {this, [this, found] {
                                               endHunt();
                                               showFound(*found);
                                           }});
}

/// One treasure is hit where it lies; for several the whole row is.
std::vector<Point> ExploreView::targets(const DisResultVO& found) const {
    const auto middleOf = [this](int tile) {
        return _hunter->globalToLocal(localToGlobal({listLeft + BaseCardItemRenderer::faceWidth / 2 + tileStep * tile,
                                                     listTop + BaseCardItemRenderer::faceHeight / 2}));
    };
    std::vector<Point> targets;
    // An empty result takes this branch, too, so front() below has an element and the hunter gets
    // targets in any case.
    if (found.rs_list.size() != 1) {
        for (int tile = 0; tile < tiles; ++tile)
            targets.push_back(middleOf(tile));
        return targets;
    }
    // Stays 0 when no treasure matches; of several equal ones the last counts.
    int hit = 0;
    for (std::size_t tile = 0; _hunt && tile < _hunt->awardlist.size(); ++tile)
        if (_hunt->awardlist[tile]->isSameAs(*found.rs_list.front()))
            hit = static_cast<int>(tile);
    _lstReward->scrollToItem(hit);
    // Lays the list out now, so that cellAt finds the cell where the scrolling has put it. Without
    // a cell the place of the first tile is hit.
    _lstReward->validate();
    if (const ListCell* const cell = _lstReward->cellAt(hit))
        return {_hunter->globalToLocal(cell->localToGlobal({cell->width() / 2, cell->height() / 2}))};
    return {middleOf(0)};
}

void ExploreView::showFound(const DisResultVO& found) {
    const std::vector<Ref<BaseAwardData>> awards = awardsOf(found);
    if (awards.size() == 1)
        return RewardListTip::show(awards);
    _rewardPopup->setData({awards.begin(), awards.end()});
    showPopUp(_rewardPopup);
}

// The boxes

void ExploreView::onBoxTapped(std::size_t box) {
    // _hunt is set here, since the canvas sends "boxTapped" only once draw has given it the
    // record.
    if (!_hunt->isReached(box))
        return onShowExploreFloorReward(box);
    // Nothing is shown yet: the model's "GetDiscoveryAwardReturn" leads to
    // onShowExploreFloorReward through the controller.
    dispatchEventWith("GetExploreAwardRequest", Value::dictionary({{"pose_id", box}}));
}

void ExploreView::onShowExploreFloorReward(std::size_t box) {
    _boxPopup->setData(*_hunt, box);
    showPopUp(_boxPopup);
}

}
