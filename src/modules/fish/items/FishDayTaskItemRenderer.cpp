/*
 * Shows one quest as a fish, a count and a box. New data redraws all three, and a tap on the box
 * either claims the reward by a bubbling event or tells the player why it cannot be claimed.
 */
#include "modules/fish/items/FishDayTaskItemRenderer.h"

#include "core/Translators.h"
#include "modules/fish/FishRecords.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

FishDayTaskItemRenderer::FishDayTaskItemRenderer() {
    setSize(280, 65);
    setQuickHitArea(false);
}

void FishDayTaskItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    _fish = put(*this, make<Image>(), 6, -4);
    _fish->setTouchable(false);
    _count = putLabel(*this, {26}, {}, 0, 16);
    _count->setMarkup(true);
    _box = put(*this, make<CustomButton>(), 200, 0);
    _box->setName("box");
    _box->setSize(73, 65);
    _box->addEventListener("triggered", this, &FishDayTaskItemRenderer::open);
}

void FishDayTaskItemRenderer::commitData() {
    StripedItemRenderer::commitData();
    const auto quest = data().as<FishDayTaskData>();
    if (!quest)
        return;
    ResourceManager& assets = ResourceManager::instance();
    _fish->setTexture(assets.getTexture("fish/fish" + std::to_string(quest->fid) + "_0000"));
    _fish->setSize(80, 72);
    const bool isDone = quest->cur >= quest->max;
    // The count stops at the goal: 7 fish of 5 are shown as "5 / 5", in the color of a finished
    // quest.
    const std::string count = std::to_string(std::min(quest->cur, quest->max)) + " / " + std::to_string(quest->max);
    _count->setText(HtmlTranslator::toFormat(count, isDone ? 0x24FF00 : 0xFFFFFF));
    // Centered again for each quest, since the width of the text changes with its numbers.
    centerAcross(*_count, 110, 90);
    _box->setSkin(assets.getTexture("fish/box-" + std::to_string(quest->status), "modulesUI4"));
}

void FishDayTaskItemRenderer::open() {
    const auto quest = data().as<FishDayTaskData>();
    // The server's status decides here, not the count that colors the label.
    if (quest->status == FishDayTaskData::Done)
        dispatchEventWith("GetDayTaskRewardRequest", true, quest->fid);
    else
        CustomAlert::show(text(quest->status == FishDayTaskData::Open ? "fish_weiwancheng" : "fish_jiangliyilingqu"));
}

}
