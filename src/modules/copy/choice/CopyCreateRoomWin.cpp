/*
 * Offers the dungeons for choice, with the level, size, text and rewards of the selected one. Each
 * time the window comes onto the stage the list is filled again and a selection made, and a change
 * of selection leads to showCopy(). The labels are therefore made before the list. The chosen id
 * leaves with "openCopyRoomWin", from the confirm button or from an entry itself; closing the
 * window is left to the listener.
 */
#include "modules/copy/choice/CopyCreateRoomWin.h"

#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/copy/choice/CopySelectItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double margin = 30;
constexpr double middle = 330;
constexpr double secondsToScroll = 0.3;

// Sorted by id, which gives the list its order and decides which dungeon suitableCopy() finds
// last.
std::vector<Ref<CopyData>> allDungeons() {
    std::vector<Ref<CopyData>> dungeons;
    for (const Ref<CopyData>& copy : DataManager::tables.copyMap)
        dungeons.push_back(copy);
    std::ranges::sort(dungeons, {}, &CopyData::id);
    return dungeons;
}

}

// The level is rounded down to a step of 5 and capped: 37 becomes 35, and 62 becomes 60, then 55.
// Of the dungeons open at that level the one with the highest id wins, since later matches replace
// earlier ones. The result is null if none is low enough.
Ref<CopyData> CopyCreateRoomWin::suitableCopy() {
    constexpr int step = 5;
    constexpr int highest = 55;
    const std::int32_t level = std::min(DataManager::userData->level / step * step, highest);
    Ref<CopyData> suitable;
    for (const Ref<CopyData>& copy : allDungeons())
        if (copy->level <= level)
            suitable = copy;
    return suitable;
}

void CopyCreateRoomWin::initialize() {
    Window::initialize();
    closeButton()->setVisible(false);
    addDescription();
    addDungeons();

    const auto addButton = [this](const char* key, double x, Callback<> onTap) {
        const auto button = putButton(*this, CustomButton::BLUE48, text(key), std::move(onTap));
        button->setWidth(150);
        button->setPosition(x, 570);
    };
    // Both buttons are 150 wide, so the offsets of 315 and 150 leave 15 between them.
    addButton("fanhui", width() - margin - 315, {this, [this] { dispatchEventWith("closeCopyCreateRoomWin"); }});
    addButton("queding", width() - margin - 150, {this, &CopyCreateRoomWin::onConfirm});
}

void CopyCreateRoomWin::addDungeons() {
    _list = putList<CopySelectItemRenderer>(*this, make<HorizontalLayout>(20), {margin, 72, width() - 2 * margin, 250});
    _list->setSelectable(true);
    _list->setVerticalScrollPolicy(ScrollPolicy::Off);
    _list->setDataProvider(make<Collection>());
    _list->addEventListener("change", this, &CopyCreateRoomWin::showCopy);
    // Sends the id of the entry that was tapped, which need not be the selected one.
    _list->addEventListener("onClickStart", this, [this](const Ref<CopyData>& copy) {
        // The server says whether the player may.
        dispatchEventWith("openCopyRoomWin", copy->id);
    });
    putPicture(*this, "copy/light-line", "modulesUI", margin, middle - 6)->setWidth(width() - 2 * margin);
}

void CopyCreateRoomWin::addDescription() {
    put(*this, make<Panel>(), {margin, middle, 430, 230});
    const auto addLabel = [this](double y) {
        const auto label = put(*this, make<CustomLabel>(CustomLabel::FONT24), margin + 20, y);
        label->setWidth(390);
        return label;
    };
    _level = addLabel(middle + 16);
    _size = addLabel(middle + 48);
    _desc = addLabel(middle + 90);
    _desc->setWordWrap(true);
    _drops = put(*this, make<CopyDropRender>(), width() - margin - CopyDropRender::WIDTH, middle + 8);
}

void CopyCreateRoomWin::onAddedToStage() {
    Window::onAddedToStage();
    // The player's level may have opened some since the last time.
    const int chosen = _list->selectedIndex();
    // Filling the list may disturb the selection, so its index was read beforehand and is set
    // again below. Without one, the suitable dungeon is selected.
    _list->dataProvider()->setItems(allDungeons());
    chosen < 0 ? selectSuitable() : _list->setSelectedIndex(chosen);
    // An entry's step is taken as 458, so index 3 scrolls to 1374.
    _list->scrollToPosition(458 * _list->selectedIndex(), 0, secondsToScroll);
}

void CopyCreateRoomWin::selectSuitable() {
    const Ref<CopyData> copy = suitableCopy();
    // indexOf() can find the dungeon because both lists hold references to the same records of the
    // table. Without a suitable one the first entry is selected.
    _list->setSelectedIndex(copy ? _list->dataProvider()->indexOf(copy) : 0);
}

// Without a selection the previous description stays.
void CopyCreateRoomWin::showCopy() {
    const Ref<CopyData> copy = chosen();
    if (!copy)
        return;
    _level->setText(text("copy_yaoqiudengji") + std::to_string(copy->level));
    _size->setText(text("copy_jianyirenshu") + std::to_string(copy->needNum));
    _desc->setText(copy->desc);
    // Rewards are held back while the dungeon is above the player's level: at level 38, one that
    // needs 40 shows none.
    _drops->setItemData(copy->level > DataManager::userData->level ? nullptr : copy->rewardObj);
}

void CopyCreateRoomWin::onConfirm() {
    const Ref<CopyData> copy = chosen();
    if (!copy)
        return;
    // Compares the exact level, not the rounded one of suitableCopy(). A dungeon that is too high
    // brings a message with the level it needs, and the window stays as it is.
    if (copy->level > DataManager::userData->level)
        return void(CustomAlert::show(text("copy_wufagenghuan", copy->level)));
    dispatchEventWith("openCopyRoomWin", copy->id);
}

}
