#include "ui/shop/TowerShopBuyWin.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// The field holds four digits.
constexpr std::int32_t mostForFree = 9999;
constexpr double rowMiddle = 100;

}

TowerShopBuyWin::TowerShopBuyWin() : Popup(POPUP_THREE) {
    setIsHasCloseButton(false);
}

void TowerShopBuyWin::setData(const Value& data) {
    if (_data == data)
        return;
    _data = data;
    invalidate(Invalid::Data);
}

void TowerShopBuyWin::initialize() {
    Popup::initialize();
    const auto text = [](const char* key) { return ResourceManager::getLanguage(key); };
    _lblTitle = put(*this, make<CustomLabel>(CustomLabel::FONT24), 0, 34);
    _lblNum = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 0);
    _lblNum->setText(text("role_num"));

    _txtNum = make<TextInput>("1");
    _txtNum->setAllowedCharacters("0-9");
    _txtNum->setMaxLength(4);
    _txtNum->addEventListener("focusIn", this, [this] { _txtNum->setText({}); });
    _txtNum->addEventListener("focusOut", this, &TowerShopBuyWin::onFocusOut);
    addChild(_txtNum);
    _txtNum->setWidth(120);

    _btnSub = putButton(*this, CustomButton::SUB, "", {this, &TowerShopBuyWin::onTapSubNum});
    _btnAdd = putButton(*this, CustomButton::ADD, "", {this, &TowerShopBuyWin::onTapAddNum});
    _btnMax = putButton(*this, CustomButton::RED40, text("role_max"), {this, &TowerShopBuyWin::onTapMaxNum});
    _btnOperate = putButton(*this, CustomButton::BLUE48, text("tower_operate"), {this, &TowerShopBuyWin::onTapOperate});
    _btnClose = putButton(*this, CustomButton::BLUE48, text("role_close"), {this, &TowerShopBuyWin::onClose});

    double x = 38;
    for (Control* const part :
         std::initializer_list<Control*>{_lblNum.get(), _btnSub.get(), _txtNum.get(), _btnAdd.get()}) {
        part->validate();
        part->setPosition(x, rowMiddle - part->height() / 2);
        x += part->width() + 5;
    }
    _btnMax->setPosition(_txtNum->x() + centered(_txtNum->width(), _btnMax->width()), rowMiddle + 32);
    _btnOperate->setPosition(35, height() - 15 - _btnOperate->height());
    _btnClose->setPosition(width() - 35 - _btnClose->width(), _btnOperate->y());
}

void TowerShopBuyWin::draw() {
    Popup::draw();
    if (isInvalid(Invalid::Data))
        setNumber(1);
}

std::int32_t TowerShopBuyWin::number() const {
    return std::max(Value(_txtNum->text()).toInt(), 1);
}

void TowerShopBuyWin::setNumber(std::int32_t number) {
    _txtNum->setText(std::to_string(std::max(number, 1)));
}

std::int32_t TowerShopBuyWin::affordable() const {
    const std::int32_t unitPrice = _data["need_money"].toInt();
    return unitPrice > 0 ? _price / unitPrice : mostForFree;
}

void TowerShopBuyWin::onFocusOut() {
    setNumber(std::min(number(), affordable()));
}

void TowerShopBuyWin::onTapSubNum() {
    setNumber(number() - 1);
}

void TowerShopBuyWin::onTapAddNum() {
    if (number() < affordable())
        setNumber(number() + 1);
}

void TowerShopBuyWin::onTapMaxNum() {
    setNumber(affordable());
}

void TowerShopBuyWin::onTapOperate() {
    dispatchEventWith("ConfirmOperate", false,
                      Value::dictionary({{"item_id", _data["item_id"]},
                                         {"shop_type", _data["shop_type"]},
                                         {"need_money", _data["need_money"]},
                                         {"num", number()}}));
}

}
