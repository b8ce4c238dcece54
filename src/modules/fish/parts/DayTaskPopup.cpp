/*
 * Shows the quests in a list and sums up the same quests as the fill of a chest. setDay swaps the
 * items of the shared collection, keeps the chest's status and only marks the popup as stale. The
 * next draw lets showChest work out picture, glow, clip and percentage afresh from those two. The
 * collection lives from construction on, so the list and the count cannot drift apart.
 */
#include "modules/fish/parts/DayTaskPopup.h"

#include "core/FilterManager.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/ScrollText.h"
#include "modules/fish/items/FishDayTaskItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr Rectangle side{320, 72, 222, 400};
// The help takes the upper 240 of the column's 400, and the chest is centered in the 160 left
// below it.
constexpr double helpHeight = 240;

}

void DayTaskPopup::initialize() {
    Popup::initialize();
    putCenteredPicture(*this, "fish/quest-title", "modulesUI4", 14);
    const auto list = putList<FishDayTaskItemRenderer>(*this, make<VerticalLayout>(5), {22, side.y + 10, 290, 360});
    list->setScrollBarDisplay(ScrollBarDisplay::None);
    list->setDataProvider(_quests);

    put(*this, make<Panel>(), {side.x, side.y, side.width, helpHeight});
    const auto help = put(*this, make<ScrollText>(), side.x + 2, side.y + 4);
    help->setSize(side.width - 4, helpHeight - 8);
    help->setFormat(textFormat(18));
    help->setText(text("fish_renwujianjie"));
    addChest();
}

// The grey picture is added after the coloured one and so covers it; showChest uncovers the chest
// by clipping the grey. The button gets its size from the picture before it is centered and before
// the plate is placed by that size.
void DayTaskPopup::addChest() {
    const auto button = put(*this, make<CustomButton>(), 0, 0);
    button->setName("gift");
    const auto addPicture = [&button](const char* name) {
        return put(*button, make<Image>(getTexture(name, "modulesUI4")), 0, 0);
    };
    _chest = addPicture("fish/giftBox-1");
    _greyChest = addPicture("fish/giftBox-0");
    button->setSize(_chest->width(), _chest->height());
    centerIn(*button, {side.x, side.y + helpHeight, side.width, side.height - helpHeight});
    button->addEventListener("triggered", this, [this] { dispatchEventWith("GetGiftRequest", true, 1); });

    const auto plate = put(*button, make<Panel>(), {centered(button->width(), 76), button->height() * 0.55, 76, 34});
    plate->setTouchable(false);
    _percent = put(*plate, make<CustomLabel>(CustomLabel::FONT24), 0, 0);
}

void DayTaskPopup::onAddedToStage() {
    Popup::onAddedToStage();
    // A full chest glows for a while each time it is seen.
    invalidate(Invalid::Data);
}

void DayTaskPopup::setDay(const FishDayData& day) {
    _quests->setItems(day.dayFish);
    _chestStatus = day.big_box;
    invalidate(Invalid::Data);
}

void DayTaskPopup::draw() {
    Popup::draw();
    if (isInvalid(Invalid::Data))
        showChest();
}

void DayTaskPopup::showChest() {
    const bool isClaimed = _chestStatus == FishDayTaskData::Claimed;
    _chest->setTexture(getTexture(isClaimed ? "fish/giftBox-2" : "fish/giftBox-1", "modulesUI4"));
    // The glow of an earlier state is dropped first, so that only a chest that is ready to be
    // claimed has one.
    _chest->setFilter(nullptr);
    if (_chestStatus == FishDayTaskData::Done)
        FilterManager::higtLight(_chest.get(), 10, 0xFFD800);

    // Whatever is no longer open counts, so a quest still counts after its reward was claimed.
    const auto done = std::ranges::count_if(_quests->items(), [](const Value& quest) {
        return quest.as<FishDayTaskData>()->status != FishDayTaskData::Open;
    });
    // With no quests the divisor is 1, which gives a share of 0 and a chest that is all grey.
    const double share = static_cast<double>(done) / std::max(1, _quests->length());
    _greyChest->setVisible(!isClaimed);
    // The grey keeps its upper part, so colour rises from the bottom. With 3 of 4 quests done the
    // share is 0.75, the top quarter stays grey and the plate reads 75%.
    _greyChest->setClip({0, 0, _greyChest->width(), _greyChest->height() * (1 - share)});
    _percent->parent()->setVisible(!isClaimed);
    _percent->setText(numberToText(std::round(share * 100)) + "%");
    // Fitted after each change of text, since "100%" is wider than "0%".
    fitIn(*_percent, {4, 0, 68, 34});
}

}
