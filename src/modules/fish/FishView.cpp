/*
 * Shows the fish swimming in a tank and turns taps into requests, which leave as events. Lists
 * from the model are matched by `pid` with the cells on show: new fish get a cell, missing ones
 * turn into silver, and the others swim on undisturbed. The marks beside the buttons are worked
 * out again when fish ripen or the fish or quests are set. Bubbles come from a timer that runs
 * while the window is on stage.
 */
#include "modules/fish/FishView.h"

#include "core/CustomPopUpManager.h"
#include "engine/base/Random.h"
#include "modules/fish/FishModel.h"
#include "modules/fish/items/BubbleItem.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/PictureButton.h"
#include "ui/loading/Scenery.h"

namespace game {

void FishView::initialize() {
    Window::initialize();
    putScenery(*this, "scene-3114", {10, 57, 940, 575})->setAlpha(0.8);
    const auto addArea = [this](double top) {
        const auto area = put(*this, make<Control>(), 15, top);
        // Both areas end at 500 whatever their top: 138 gives a height of 362, and 65 gives 435.
        area->setSize(930, 500 - top);
        return area;
    };
    // Below the buttons, where every fish can be tapped.
    _tank = addArea(138);
    _tank->setName("tank");
    _bubbles = addArea(65);
    // This area is added after the tank and lies over it, so it must let the taps through to the
    // fish.
    _bubbles->setTouchable(false);
    put(*this, _fishButtomCanvas, 15, height() - 15 - FishButtomCanvas::HEIGHT);
    put(*this, make<FishUserResCanvas>(), 15, 60);
    addButtons();
}

void FishView::addButtons() {
    // The buttons are placed from right to left. `right` is the edge where the next one ends,
    // moved on by the button's own width and a gap of 20.
    double right = width() - 20;
    const auto add = [&](const char* picture, Callback<> onTap) {
        const auto button = make<PictureButton>(getTexture("fish/" + std::string(picture), "modulesUI4"));
        button->setName(picture);
        button->addEventListener("triggered", this, [onTap] { onTap(); });
        right -= button->width();
        put(*this, button, right, 60);
        right -= 20;
        return button;
    };
    _btnSell = add("sell", {this, &FishView::sellAll});
    add("oneRipe", {this, &FishView::ripenAll});
    add("record", {this, [this] { dispatchEventWith("OpenRecordRequest"); }});
    _btnDayTask = add("dayTask", {this, [this] { CustomPopUpManager::addDimmed(_dayTask, this); }});
    // The marks take their place from the buttons, which must therefore have been placed before.
    _ripeMark = addMark(*_btnSell);
    _questMark = addMark(*_btnDayTask);
}

Ref<LoopingClip> FishView::addMark(const CustomButton& button) {
    auto mark = make<LoopingClip>(ResourceManager::instance().getTextures("node-effect", "effect"));
    mark->setSize(76, 76);
    mark->setVisible(false);
    return put(*this, mark, button.x() - 5, button.y() - 5);
}

// The fish

Ref<FishItemRenderer> FishView::cellOf(std::int32_t pid) const {
    const auto found = std::ranges::find(_cells, pid, [](const auto& cell) { return cell->dataVO().pid; });
    return found == _cells.end() ? nullptr : *found;
}

void FishView::onSetNowFish(const std::vector<Ref<FishInfoVO>>& fish) {
    // A cell leaves the list at once, though it stays in the tank until its flight as silver is
    // over. From then on `cellOf` and the ripe mark no longer count it.
    std::erase_if(_cells, [&](const Ref<FishItemRenderer>& cell) {
        const bool isGone = std::ranges::none_of(fish, [&](const auto& one) { return one->pid == cell->dataVO().pid; });
        if (isGone)
            cell->changeToSilver();
        return isGone;
    });
    for (const Ref<FishInfoVO>& one : fish)
        if (!cellOf(one->pid))
            addFishToBox(one);
    // Needed even if no fish was added, because the last ripe one may just have been sold.
    markRipeFish();
}

void FishView::addFishToBox(const Ref<FishInfoVO>& fish) {
    const auto cell = make<FishItemRenderer>(fish, Point{_tank->width(), _tank->height()});
    // The listener holds a plain pointer, since a `Ref` to the cell in its own listener would keep
    // the cell alive for good.
    cell->addEventListener("triggered", this, [this, cell = cell.get()] { tapFish(*cell); });
    cell->addEventListener("HasFishRiped", this, &FishView::markRipeFish);
    _cells.push_back(cell);
    _tank->addChild(cell);
}

void FishView::updateAllFishItemTime(const std::vector<Ref<FishInfoVO>>& fish) {
    // Fish without a cell are passed over; they get one, with their time, in `onSetNowFish`.
    for (const Ref<FishInfoVO>& one : fish)
        if (const Ref<FishItemRenderer> cell = cellOf(one->pid))
            cell->setIntTime(one->ctime);
}

void FishView::fishSpeedUp(std::int32_t pid) {
    if (const Ref<FishItemRenderer> cell = cellOf(pid))
        cell->setIntTime(0);
}

void FishView::markRipeFish() {
    _ripeMark->setVisible(std::ranges::any_of(_cells, [](const auto& cell) { return cell->isRipe(); }));
}

void FishView::tapFish(const FishItemRenderer& cell) {
    // A ripe fish is sold without a question, by itself, as `is_bat` 0 says. For a growing one the
    // pop-up offers fodder at the price of the time left at this tap.
    if (cell.isRipe())
        return dispatchEventWith("SellFishRequest", Value::dictionary({{"pid", cell.dataVO().pid}, {"is_bat", 0}}));
    CustomPopUpManager::addDimmed(_fodder, this);
    _fodder->offer(cell.dataVO().pid, FishModel::fodderPrice(cell.intTime()));
}

void FishView::sellAll() {
    // Without a ripe fish there is nothing to sell, so the player gets a message and no request is
    // sent.
    if (std::ranges::none_of(_cells, [](const auto& cell) { return cell->isRipe(); }))
        return void(CustomAlert::show(text("fish_meiyoushu")));
    dispatchEventWith("OneSellFishRequest", Value::dictionary({{"pid", 0}, {"is_bat", 1}}));
}

void FishView::ripenAll() {
    std::int32_t price = 0;
    // Each fish is rounded up by itself: at 5 minutes a garnet, two fish with 100 seconds left
    // cost 2, not 1.
    for (const Ref<FishItemRenderer>& cell : _cells)
        price += FishModel::fodderPrice(cell->intTime());
    // No price means that no fish has time left, or that there are none.
    if (price == 0)
        return;
    CustomPopUpManager::addDimmed(_fodder, this);
    _fodder->offerAll(price);
}

// Quests and log

void FishView::updateDayTaskPopup(const FishDayData& day) {
    const bool hasOpenQuests =
        std::ranges::any_of(day.dayFish, [](const auto& quest) { return quest->status != FishDayTaskData::Claimed; });
    _questMark->setVisible(day.big_box == FishDayTaskData::Open || hasOpenQuests);
    _dayTask->setDay(day);
}

void FishView::fillFishRecord(const Ref<FishRecordData>& record) {
    // The reply may come after the window was closed, and must not open a pop-up then.
    if (!isOnStage())
        return;
    CustomPopUpManager::addDimmed(_record, this);
    _record->setData(record);
}

// Bubbles

void FishView::onAddedToStage() {
    Window::onAddedToStage();
    UpdateManager::instance().addTimerHandler({this, &FishView::addBubble});
}

void FishView::onRemovedFromStage() {
    // Names the same object and method as when it was added, so that the timer finds the handler
    // to take out.
    UpdateManager::instance().removeTimerHandler({this, &FishView::addBubble});
    _bubbles->removeChildren(true);
    Window::onRemovedFromStage();
}

/// Two come one after the other, then none for a while.
void FishView::addBubble() {
    // The count goes up before the test, so calls 1, 5, 6, 10 and 11 make a bubble, while 2 to 4
    // and 7 to 9 do not.
    if (++_seconds % 5 >= 2)
        return;
    // Starts at least 50 from either side, just above the fry. The height is converted from the
    // window's coordinates to those of the bubble area.
    const auto bubble = put(*_bubbles, make<BubbleItem>(), 50 + Random::share() * (_bubbles->width() - 100),
                            _fishButtomCanvas->y() - 5 - _bubbles->y());
    bubble->beginMove();
}

}
