/*
 * Adapts the tower shop to chips: it hides the tower's currency, shows a counter for each kind and
 * turns a confirmed purchase into a request with a card number and an amount. Offers and counts
 * both come from the model, so setModel() must be called before the window is initialized.
 */
#include "modules/astrology/parts/ChipShopWin.h"

#include "modules/astrology/items/AstrologyShopItemRenderer.h"
#include "ui/controls/Parts.h"

namespace game {

void ChipShopWin::setModel(const AstrologyModel* model) {
    _model = model;
    setOffers(model->allShopItemCollection());
}

void ChipShopWin::initialize() {
    TowerShopWin::initialize();
    _clTowerGold->setVisible(false);
    _clTowerGoldDesc->setVisible(false);
    const auto counts = _model->pieces().counts();
    for (std::size_t i = 0; i < _chips.size(); ++i) {
        // Counted from the right edge: at a width of 900 the counters start at 570, 680 and 790.
        const double x = width() - 110 * static_cast<double>(_chips.size() - i);
        _chips[i] = put(*this, make<ChipCounter>(static_cast<int>(i) + 1), x, height() - 40);
        _chips[i]->setCount(counts[i]);
    }
    _chips.back()->setVisible(counts.back() != 0);
}

Ref<ListCell> ChipShopWin::itemRendererFactory() {
    return make<AstrologyShopItemRenderer>();
}

void ChipShopWin::onfinashCreateList() {
    // The shop's reply may come before the window is built and has counters. initialize() then
    // reads the counts itself.
    if (!isInitialized())
        return;
    const auto counts = _model->pieces().counts();
    for (std::size_t i = 0; i < _chips.size(); ++i)
        _chips[i]->blinkTo(counts[i]);
    _chips.back()->setVisible(counts.back() != 0);
}

void ChipShopWin::onConfirmBuyItem(Event& event) {
    // The offer's type names the field to read, so "piece2" passes on the player's chips of the
    // second kind. This comes before the base class handles the event.
    buyWinState().setPrice(_model->pieces().get(event.data["type"].text()).toInt());
    TowerShopWin::onConfirmBuyItem(event);
}

void ChipShopWin::onConfirmOperate(Event& event) {
    const Value offer = event.data;
    dispatchEventWith("buyStoreSkillRequest", true,
                      Value::dictionary({{"cid", offer["item_id"]}, {"num", offer["num"]}}));
}

}
