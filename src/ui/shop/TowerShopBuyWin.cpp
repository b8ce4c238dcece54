#include "ui/shop/TowerShopBuyWin.h"

#include "ui/controls/Parts.h"

namespace game {

void TowerShopBuyWin::setData(const Value& data) {
    if (_data == data)
        return;
    _data = data;
    invalidate(Invalid::Data);
}

void TowerShopBuyWin::initialize() {
    QuantityPopup::initialize();
    _lblTitle = put(*this, make<CustomLabel>(CustomLabel::FONT24), 0, 34);
    _txtNum->addEventListener("focusIn", this, [this] { _txtNum->setText({}); });
    _txtNum->addEventListener("focusOut", this, &TowerShopBuyWin::onFocusOut);
}

void TowerShopBuyWin::draw() {
    QuantityPopup::draw();
    if (isInvalid(Invalid::Data))
        setNumber(1);
}

std::int32_t TowerShopBuyWin::most() const {
    // The field holds four digits.
    constexpr std::int32_t mostForFree = 9999;
    const std::int32_t unitPrice = _data["need_money"].toInt();
    return unitPrice > 0 ? _price / unitPrice : mostForFree;
}

void TowerShopBuyWin::onFocusOut() {
    setNumber(std::min(number(), most()));
}

void TowerShopBuyWin::onTapOperate() {
    dispatchEventWith("ConfirmOperate", false,
                      Value::dictionary({{"item_id", _data["item_id"]},
                                         {"shop_type", _data["shop_type"]},
                                         {"need_money", _data["need_money"]},
                                         {"num", std::max(number(), 1)}}));
}

}
