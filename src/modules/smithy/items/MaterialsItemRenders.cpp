/*
 * Lays out a stone for sale around the base item cell, placing price and discount anew for each
 * stone because their widths follow the text.
 */
#include "modules/smithy/items/MaterialsItemRenders.h"

#include "engine/render/OutlineFilter.h"
#include "modules/smithy/SmithyRecords.h"
#include "ui/controls/Parts.h"

namespace game {

void MaterialsItemRenders::initialize() {
    // Put in before the base class initializes, so that it lies beneath whatever that adds.
    putPicture(*this, "unlock-bg", "items");
    BaseItemItemRenderer::initialize();
    _lblPrice = put(*this, make<CustomLabel>(CustomLabel::FONT24), 0, 96);
    _imgPrice = putPicture(*this, "red-diamond", "scene", 0, 94);
    _lblDiscount = putLabel(*this, {20, 0xFFFFFF, {.bold = true}}, {}, 0, 8);
    _lblDiscount->setFilter(make<OutlineFilter>());
}

void MaterialsItemRenders::commitData() {
    BaseItemItemRenderer::commitData();
    const auto stone = data().as<MaterialsData>();
    if (!stone)
        return;
    setName(stone->item_name);
    _lblPrice->setText(Value(stone->price).toText());
    // The width is needed right away. In the 82 wide cell, a 30 wide price and a 20 wide diamond
    // start at 16 and 48.
    _lblPrice->validate();
    _lblPrice->setX((width() - _lblPrice->width() - _imgPrice->width()) / 2);
    _imgPrice->setX(_lblPrice->x() + _lblPrice->width() + 2);

    const bool hasDiscount = !stone->discount.empty() && stone->discount != "1";
    // Rounded, since 0.57 * 100 falls just below 57.
    const auto percent = std::lround(Value(stone->discount).toNumber() * 100);
    _lblDiscount->setText(hasDiscount ? std::to_string(percent) + "%↓" : "");
    _lblDiscount->validate();
    _lblDiscount->setX(width() - _lblDiscount->width() - 8);
}

}
