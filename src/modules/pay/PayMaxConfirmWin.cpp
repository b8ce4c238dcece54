#include "modules/pay/PayMaxConfirmWin.h"

#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "engine/render/OutlineFilter.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void PayMaxConfirmWin::setProducts(Ref<PayData> chosen, Ref<PayData> largest) {
    _chosen = std::move(chosen);
    _largest = std::move(largest);
    invalidate(Invalid::Data);
}

void PayMaxConfirmWin::initialize() {
    putPicture(*this, "first-pay-bg", "scene");
    const Ref<CustomButton> close = putCloseButton(*this, {this, [this] { removeFromParent(); }});
    close->setPosition(width() - 20 - close->width(), 14);
    _lblGain->setTextFormat(textFormat(26, 0xFF0000, {.bold = true, .align = TextAlign::Center}));
    // Red on rays of light.
    _lblGain->setFilter(make<OutlineFilter>());
    _lblGain->setWidth(width() - 80);
    put(*this, _lblGain, 40, 210);
    _btnNow = addButton("nowPrice", CustomButton::BLUE80, 0.28, _chosen);
    _btnMax = addButton("maxPrice", CustomButton::RED80, 0.72, _largest);
}

Ref<CustomButton> PayMaxConfirmWin::addButton(const char* name, const char* style, double middle,
                                              Ref<PayData>& product) {
    Ref<CustomButton> button = putButton(
        *this, style, {}, {this, [this, &product] { dispatchEventWith("BuyConfirmed", true, product->pay_id); }});
    button->setName(name);
    button->setWidth(240);
    button->setPosition(width() * middle - 120, 320);
    return button;
}

void PayMaxConfirmWin::draw() {
    if (!isInvalid(Invalid::Data) || !_chosen)
        return;
    const auto caption = [](const PayData& product) {
        return text("payReward_chong") + " " + numberToText(product.pay_price);
    };
    _btnNow->setLabel(caption(*_chosen));
    _btnMax->setLabel(caption(*_largest));
    const auto marked = [](const std::string& number) { return HtmlTranslator::toFormat(number, 0xFF7F00); };
    _lblGain->setText(
        text("payReward_gain", marked(numberToText(_largest->pay_price)), marked(std::to_string(_largest->pay_value))) +
        " #!g# " + text("payReward_X2"));
}

}
