/*
 * Shows the award of one place: its title, its amounts and, if there is one, an item with its name
 * and the player's hero. initialize makes the parts for both cases, and setAward picks between a
 * tall panel with the item and a low one without. It can be called again with another award, as it
 * sets each changing part anew.
 */
#include "modules/arena/rewards/ArenaPointItemRenderer.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

/// Of the places from the best on; the others are white.
constexpr std::uint32_t colors[] = {0xFF0000, 0xFFA800, 0xFF00D2, 0x00C6FF, 0x8AFF00};
constexpr double heightWithItem = 280;
constexpr double heightWithoutItem = 135;
constexpr double amountsTop = 42;

std::string amountsOf(const ArenaAwardVO& award) {
    // Amounts of 0 get no line. 100 of awardG and 5 of awardM give "#!G# x100#!br##!M# x5#!br#",
    // marks that the label turns into pictures and line breaks.
    std::string lines;
    for (const auto& [mark, amount] : {std::pair{"#!G#", award.awardG}, {"#!S#", award.awardS}, {"#!M#", award.awardM}})
        if (amount != 0)
            lines += std::string(mark) + " x" + std::to_string(amount) + "#!br#";
    return lines;
}

}

ArenaPointItemRenderer::ArenaPointItemRenderer(int place) : Panel(PANEL_TWO), _place(place) {
    setSize(282, heightWithoutItem);
}

void ArenaPointItemRenderer::initialize() {
    // Place 1 takes colors[0] and place 5 the last; 6 is white. The place must be at least 1, as
    // it is used less one as an index.
    const std::uint32_t color = _place <= static_cast<int>(std::size(colors)) ? colors[_place - 1] : 0xFFFFFF;
    _title = put(*this, make<CustomLabel>(), 0, 8);
    _title->setTextFormat(20, color, {.bold = true, .align = TextAlign::Center});
    _title->setWidth(width());
    const auto line = put(*this, make<Quad>(width() - 24, 1, 0xE3D198), 12, 36);
    line->setAlpha(0.5);

    _frame = putPicture(*this, "unlock-bg", "items", 30, 50);
    _item = make<TapItemItemRenderer>();
    centerIn(*_item, _frame->bounds());
    addChild(_item);
    // Reads the data at the tap, so the tip is for the item shown then and not for the one at the
    // start.
    _item->addEventListener(ControlsEvent::TAP, this, [this] { ItemTip::show(_item->data()); });
    _name = putLabel(*this, {18, color, {.align = TextAlign::Center}}, {}, 6, 140, 130);
    _hero = put(*this, make<HeroFigure>(), 206, 186);
    _amounts = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 30, amountsTop);
    _amounts->setTextFormat(textFormat(18));
    // Comes last, since it writes to the parts made above. The panel starts hidden and low.
    setAward(nullptr);
}

void ArenaPointItemRenderer::setAward(const Ref<ArenaAwardVO>& award) {
    setVisible(award != nullptr);
    const std::int32_t item = award ? award->itemId() : 0;
    // The height follows the award, so that a layout around it can close the gap.
    setHeight(item != 0 ? heightWithItem : heightWithoutItem);
    showItem(item);
    _title->setText(award ? award->awardD : "");
    _amounts->setText(award ? amountsOf(*award) : "");
    // Below the item and its name, or right under the line where there is no item.
    _amounts->setY(item != 0 ? 190 : amountsTop);
}

void ArenaPointItemRenderer::showItem(std::int32_t id) {
    // An id that the data does not know gives null: the frame stays, the name is empty, and the
    // hero still gets the id.
    const Ref<ItemData> item = id != 0 ? DataManager::getItemByID(id) : nullptr;
    _frame->setVisible(id != 0);
    _item->setVisible(id != 0);
    _item->setData(item);
    _name->setText(item ? item->item_name : "");
    if (id == 0)
        return _hero->clear();
    // Class and sex are read anew each time, so the figure matches the player as he is now.
    const UserData& player = *DataManager::userData;
    _hero->setHero(player.career_id, player.sex, id);
}

}
