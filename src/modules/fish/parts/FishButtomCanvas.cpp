/*
 * Offers fry in a selectable list, with a button to buy and a panel of three rows about the chosen
 * one. A selection runs onChosen, which remembers the index and rewrites the rows. buy reads the
 * selection from the list itself and sends its fid upwards. setFry needs the list that initialize
 * creates.
 */
#include "modules/fish/parts/FishButtomCanvas.h"

#include "engine/lists/LinearLayout.h"
#include "modules/fish/items/FishFryItemRenderer.h"
#include "modules/fish/parts/FishGround.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void FishButtomCanvas::initialize() {
    putFishGround(*this, {0, 0, 725, HEIGHT});
    _lstFishFry = putList<FishFryItemRenderer>(*this, make<HorizontalLayout>(1), {10, centered(HEIGHT, 105), 545, 105});
    _lstFishFry->setSelectable(true);
    _lstFishFry->setScrollBarDisplay(ScrollBarDisplay::None);
    _lstFishFry->addEventListener("change", this, &FishButtomCanvas::onChosen);
    _btnBuyFishFry = putButton(*this, CustomButton::RED80, text("fish_gouru"), {this, &FishButtomCanvas::buy});
    _btnBuyFishFry->setPosition(725 - 7 - _btnBuyFishFry->width(), centered(HEIGHT, _btnBuyFishFry->height()));

    _cavsFishData = put(*this, make<Panel>(), {730, 0, 200, HEIGHT});
    double y = 10;
    // The row numbers are the places in _rows that onChosen writes to, so the order here and there
    // must agree.
    for (const auto& [row, caption] : {std::pair(0, "fish_huafei"), {1, "fish_chengshu"}, {2, "fish_shoujia"}}) {
        const auto label = make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER);
        label->setTextFormat(textFormat(24));
        label->setText(text(caption));
        _rows[static_cast<std::size_t>(row)] = put(*_cavsFishData, label, 8, y);
        y += 35;
    }
}

void FishButtomCanvas::setFry(const Ref<Collection>& fry) {
    // Copied first, because a "change" event during the swap of the data would let onChosen
    // overwrite the member.
    const int chosen = _fishFrySelectedIndex;
    _lstFishFry->setDataProvider(fry);
    _lstFishFry->setSelectedIndex(chosen);
}

void FishButtomCanvas::onChosen() {
    const auto fry = _lstFishFry->selectedItem().as<BaseFishInfoVO>();
    // Without a selection the rows and the remembered index stay as they were, so setFry can still
    // return to the last choice.
    if (!fry)
        return;
    _fishFrySelectedIndex = _lstFishFry->selectedIndex();
    _rows[0]->setText(text("fish_huafei") + numberToText(fryPrice(*fry)) + "#!" + fry->btype + "#");
    // Divides ctime by 60 and keeps two decimals: 100 / 0.6 is 166.67, rounded 167, shown as 1.67.
    _rows[1]->setText(text("fish_chengshu") + numberToText(std::round(fry->ctime / 0.6) / 100) + ' ' +
                      text("fish_fen"));
    _rows[2]->setText(text("fish_shoujia") + std::to_string(fry->sellprice) + "#!s#");
    for (const Ref<AddImageLabel>& row : _rows)
        shrinkToFit(*row, _cavsFishData->width() - 16);
}

void FishButtomCanvas::buy() {
    if (const auto fry = _lstFishFry->selectedItem().as<BaseFishInfoVO>())
        dispatchEventWith("BuyFishFryRequest", true, Value::dictionary({{"fid", fry->fid}}));
}

}
