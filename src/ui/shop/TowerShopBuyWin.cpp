/*
 * Keeps the typed number, the offer and the player's balance in step. A new offer only marks the
 * data as invalid; `draw` then resets the number and the text. `most` derives the limit from price
 * and balance, and `count` applies it wherever a number is used.
 */
#include "ui/shop/TowerShopBuyWin.h"

#include "core/ResourceManager.h"
#include "engine/base/Strings.h"

namespace game {

void TowerShopBuyWin::setData(const Value& data) {
    // An equal record returns early, so the number already typed stays.
    if (_data == data)
        return;
    _data = data;
    invalidate(Invalid::Data);
}

void TowerShopBuyWin::setPrice(std::int32_t price) {
    _price = price;
    // The balance can arrive before `initialize` has created the field.
    if (_txtNum && number() > most())
        setNumber(count());
}

void TowerShopBuyWin::initialize() {
    QuantityPopup::initialize();
    _txtNum->addEventListener("change", this, &TowerShopBuyWin::showTotal);
    _txtNum->addEventListener("focusIn", this, [this] { _txtNum->setText({}); });
    _txtNum->addEventListener("focusOut", this, [this] { setNumber(count()); });
}

void TowerShopBuyWin::draw() {
    QuantityPopup::draw();
    if (!isInvalid(Invalid::Data))
        return;
    setNumber(1);
    // Called directly as well, since the number may have been 1 already while name and price are
    // new.
    showTotal();
}

void TowerShopBuyWin::showTotal() {
    const std::int64_t total = std::int64_t{_data["need_money"].toInt()} * count();
    describe(_data["name"].toText(), total > 0 ? joinWords({text("map_cost"), std::to_string(total)}) : "");
}

std::int32_t TowerShopBuyWin::most() const {
    // The field holds four digits.
    constexpr std::int32_t mostForFree = 9999;
    const std::int32_t unitPrice = _data["need_money"].toInt();
    // Whole division: a balance of 100 at a price of 30 allows 3.
    return unitPrice > 0 ? _price / unitPrice : mostForFree;
}

std::int32_t TowerShopBuyWin::count() const {
    // The lower bound is applied last, so the result is 1 even when `most` is 0.
    return std::max(std::min(number(), most()), 1);
}

void TowerShopBuyWin::onTapOperate() {
    dispatchEventWith("ConfirmOperate", false,
                      Value::dictionary({{"item_id", _data["item_id"]},
                                         {"shop_type", _data["shop_type"]},
                                         {"need_money", _data["need_money"]},
                                         {"num", count()}}));
}

}
