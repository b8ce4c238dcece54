/*
 * Shows one kind of fry with its picture, currency, price and discount. The parts are made once
 * and filled again whenever the data changes, while the frame follows the selection.
 */
#include "modules/fish/items/FishFryItemRenderer.h"

#include "ui/cards/CardPictures.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/Currency.h"
#include "ui/windows/Panel.h"

namespace game {

double fryPrice(const BaseFishInfoVO& fry) {
    // `dis` is a factor written as text: "0.8" makes a price of 100 into 80.
    return fry.bmoney * textToNumber(fry.dis);
}

void FishFryItemRenderer::initialize() {
    put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, width(), height()});
    put(*this, make<Panel>(), {0, 79, width(), 26});
    const auto addPicture = [this](double x, double y) {
        const auto picture = put(*this, make<Image>(), x, y);
        picture->setTouchable(false);
        return picture;
    };
    _picture = addPicture(8, 2);
    _currency = addPicture(6, 82);
    _price = put(*this, make<CustomLabel>(CustomLabel::FONT18), 30, 80);
    _discount = addPicture(0, 0);
    // Added last, so that the frame lies over the other pictures.
    _frame = putPicture(*this, "arenaRank/selected", "modulesUI3");
    _frame->setSize(width(), height());
    _frame->setVisible(false);
    setQuickHitArea(true);
}

void FishFryItemRenderer::commitData() {
    const auto fry = data().as<BaseFishInfoVO>();
    if (!fry)
        return;
    ResourceManager& assets = ResourceManager::instance();
    _picture->setTexture(assets.getTexture("fish/fish" + std::to_string(fry->fid) + "_0000"));
    _picture->setSize(75, 75);
    _currency->setTexture(Currency::priceIconOf(fry->btype));
    _currency->setSize(20, 20);
    _price->setText(numberToText(fryPrice(*fry)));
    const double discount = textToNumber(fry->dis);
    // Set either way, so that no discount stays from data shown before. A factor of "0.8" takes
    // the picture whose name ends in 80, and a factor of 1 shows none.
    _discount->setVisible(discount < 1);
    if (discount < 1)
        showPicture(*_discount, assets.getTexture("fish/discount-" + numberToText(discount * 100), "modulesUI4"));
}

}
