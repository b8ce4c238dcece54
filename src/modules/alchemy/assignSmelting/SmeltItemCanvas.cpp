/*
 * Shows the chosen card with a row for each material, and adds up the price of the missing pieces
 * while building the rows. `setData` starts from nothing at each call, and the counts are those
 * that the model holds at that moment.
 */
#include "modules/alchemy/assignSmelting/SmeltItemCanvas.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr int ironFilings = 1111061;
constexpr int heartCoal = 1111063;

/// Garnets for so many pieces of a material. What is begun is paid in full.
int priceOf(int itemId, int count) {
    // Rounds up to full tens: 1 to 10 pieces cost 1 garnet, 11 cost 2.
    if (itemId == ironFilings)
        return (count + 9) / 10;
    // Four pieces of `heartCoal` cost 60, four of another material 12.
    return count * (itemId == heartCoal ? 15 : 3);
}

}

void SmeltItemCanvas::initialize() {
    const auto title = putLabel(*this, {20, 0xFFE4AB}, text("assignSmelting_title"), 0, 12);
    centerAcross(*title, width());
    const double left = centered(width(), BaseCardItemRenderer::faceWidth);
    putPicture(*this, "alchemy/card-bg", "modulesUI", left, 46);
    _itemCard = put(*this, make<TapCardItemRenderer>(), left, 46);
    _itemCard->addEventListener(ControlsEvent::TAP, this, [this] { CardTip::show(_card); });
    put(*this, _rows, 40, 202);
    setData(nullptr);
}

void SmeltItemCanvas::setData(const Ref<CardSmeltItemData>& card) {
    _card = card;
    _itemCard->setVisible(card != nullptr);
    _itemCard->setData(card);
    _rows->removeChildren(true);
    // Reset before the early return, so that a canvas without a card has no price.
    _needGold = 0;
    if (!card)
        return;
    const Ref<CardMeltData> rule = DataManager::getCardMeltByID(card->id);
    int index = 0;
    for (const Ref<ItemMeltingVO>& material : rule->item_Arr) {
        addRow(*material, index++);
        // With 20 needed and 12 there, 8 are missing. A surplus gives a negative number, which
        // must not make the other materials cheaper.
        const int missing = material->cur_num - _model->existing(material->item_id);
        if (missing > 0)
            _needGold += priceOf(material->item_id, missing);
    }
}

void SmeltItemCanvas::addRow(const ItemMeltingVO& material, int index) {
    // Rows are 75 high and start 80 apart, so the third one begins at 160.
    const auto row = put(*_rows, make<Panel>(Panel::PANEL_TWO), {0, index * 80.0, 375, 75});
    // An unknown item goes without a picture, but its row and counts still appear.
    if (const Ref<ItemData> item = DataManager::getItemByID(material.item_id))
        putPicture(*row, item->item_img, "items", 12, 7)->setSize(60, 60);
    const int existing = _model->existing(material.item_id);
    putLabel(*row, {22, existing < material.cur_num ? 0xFF5A4Au : 0x8AFF00u},
             std::to_string(existing) + text("smelt_/") + std::to_string(material.cur_num), 96, 24);
}

}
