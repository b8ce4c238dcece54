/*
 * Puts a price on a card, an icon and a number on a plate near the lower edge. The price is built
 * anew whenever the amount changes.
 */
#include "modules/luckyDraw/LuckyDrawCardItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void LuckyDrawCardItemRenderer::setGold(std::int32_t gold) {
    if (gold == _gold)
        return;
    _gold = gold;
    // _price is emptied along with the removal, so a card whose price falls to 0 keeps no
    // reference to the old one.
    if (const Ref<Container> old = std::exchange(_price, nullptr))
        old->removeFromParent(true);
    if (gold <= 0)
        return;
    _price = make<Container>();
    _price->setTouchable(false);
    addChild(_price);
    const Ref<Image> plate = putPicture(*_price, "copy/txt-bg", "modulesUI");
    plate->setPosition(centered(width(), plate->width()), height() - plate->height() - 8);
    const Ref<Image> icon = putPicture(*_price, "red-diamond", "scene");
    const auto number = make<CustomLabel>("", true);
    number->setFormat(ResourceManager::instance().createBitmapFontTextFormat(32));
    number->setText(std::to_string(gold));
    _price->addChild(number);
    // The number's size is needed for the placing below. Icon and number are centred as one: with
    // a card 100 wide, an icon of 20 and a number of 40, they begin at 20 and 40.
    number->validate();
    const double left = centered(width(), icon->width() + number->width());
    const double middle = plate->y() + plate->height() / 2;
    icon->setPosition(left, middle - icon->height() / 2);
    number->setPosition(left + icon->width(), middle - number->height() / 2);
}

}
