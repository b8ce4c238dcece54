/*
 * Lets the player pick a food and give it to a pet once or ten times. The window changes nothing
 * about the pet itself: the buttons send bubbling events with its id, and the results come back
 * through setData, which refills foods, pet and level, or through setLvUp, which lays the bonuses
 * over the foods. The labels and the icon come into being in initialize, so data can be shown only
 * after that.
 */
#include "modules/pet/PetInfo/PetFeedingWin.h"

#include "core/FilterManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/pet/list/PetInfoItemItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

/// How much of a food there is; what has run out is grey.
class PetFeedItemItemRenderer : public SlotItemRenderer {
public:
    PetFeedItemItemRenderer() : SlotItemRenderer(Look()) { setGesture(Gesture::None); }

protected:
    void initialize() override {
        SlotItemRenderer::initialize();
        _imgSelected->setTexture(getTexture("pet/lightBox", "modulesUI4"));
        _imgSelected->setSize(width(), height());
    }
    void commitData() override {
        SlotItemRenderer::commitData();
        const auto food = data().as<RoleItemData>();
        if (!food)
            return;
        setName(food->item_name);
        _imgIcon->setFilter(food->num > 0 ? nullptr : FilterManager::disabledFilter());
        _lblNum->setText(std::to_string(food->num));
        // Laid out at once, because the size of the new text is needed to pin it to the lower
        // right corner, 8 from the right edge and 6 from the bottom, whatever the number of
        // digits.
        _lblNum->validate();
        _lblNum->setPosition(width() - _lblNum->width() - 8, height() - _lblNum->height() - 6);
    }
};

}

void PetFeedingWin::initialize() {
    Popup::initialize();
    const auto title = putPicture(*this, "pet/feed", "modulesUI4", 0, 24);
    title->setX((width() - title->width()) / 2);

    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {27, 78, 506, 206});
    putLabel(*panel, {20, 0xFFE4AB, {.align = TextAlign::Center}}, text("petEquip_hasFood"), 0, 10, 506);
    putPicture(*panel, "goddess/line", "modulesUI3", 23, 40)->setWidth(460);
    _foods->setLayout(make<HorizontalLayout>(25));
    _foods->setCellFactory([] { return make<PetFeedItemItemRenderer>(); });
    _foods->setScrollBarDisplay(ScrollBarDisplay::None);
    _foods->setSize(296, SlotItemRenderer::SIZE);
    _foods->addEventListener("change", this, &PetFeedingWin::showEffect);
    put(*panel, _foods, 105, 54);
    _lblEffect = putLabel(*panel, {20, 0x66FF33, {.align = TextAlign::Center}}, {}, 10, 146, 486);

    _icon = put(*this, make<PetInfoItemItemRenderer>(), 110, 300);
    _lblLevel = putLabel(*this, {24, 0xCCCC99}, {}, 212, 306);
    put(*this, _exp, 210, 342);

    const auto bonuses = [this] { dispatchEventWith("viewLvUp", true, Value::dictionary({{"obj_id", _pet->id}})); };
    putButton(*this, CustomButton::RED48, text("petinfo_ViewLvUp"), 40, 410, {this, bonuses});
    const auto ten = putButton(*this, CustomButton::BLUE48, text("petEquip_tenFood"), {this, [this] { feed(10); }});
    // The two feeding buttons are placed from the right: this one ends 40 before the edge, the
    // other ends 10 before this one.
    ten->setPosition(width() - 40 - ten->width(), 410);
    const auto one = putButton(*this, CustomButton::BLUE48, text("petEquip_oneFood"), {this, [this] { feed(1); }});
    one->setPosition(ten->x() - 10 - one->width(), 410);
    // Put in last, so that it covers the foods when it is shown.
    put(*this, _bonuses, (width() - 400) / 2, 110)->setVisible(false);
}

void PetFeedingWin::setData(const Ref<PetFeedInfo>& info) {
    _pet = PetInfoData::read(info->pet_info);
    if (!isInitialized() || !_pet)
        return;
    _bonuses->setVisible(false);
    // Read before the new collection goes in. With nothing chosen yet the negative index becomes
    // 0, so the first food is selected. The choice is kept by position, not by food.
    const int chosen = std::max(0, _foods->selectedIndex());
    _foods->setDataProvider(make<Collection>(info->food_list));
    _foods->setSelectedIndex(chosen);
    _icon->setData(_pet);
    _icon->validate();
    _icon->setTouchable(false);
    _lblLevel->setText(text("petEquip_infoLV", _pet->level));
    _exp->setExp(_pet->exp, _pet->nextExp());
}

void PetFeedingWin::setLvUp(const Value& rows) {
    _bonuses->setData(rows);
    _bonuses->setVisible(true);
}

void PetFeedingWin::showEffect() {
    if (const auto food = _foods->selectedItem().as<RoleItemData>())
        _lblEffect->setText(text("petInfo_foodEffect", food->desc));
}

void PetFeedingWin::feed(int times) {
    // The bonuses close even when no food is chosen and nothing is sent.
    _bonuses->setVisible(false);
    const auto food = _foods->selectedItem().as<RoleItemData>();
    if (!food)
        return void(CustomAlert::show(text("petInfo_feedAlert1")));
    dispatchEventWith("feedFood", true,
                      Value::dictionary({{"pet_id", _pet->id}, {"item_tid", food->tid}, {"feed_time", times}}));
}

}
