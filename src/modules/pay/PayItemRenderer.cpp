#include "modules/pay/PayItemRenderer.h"

#include "core/GameConfig.h"
#include "data/records/Economy.h"
#include "engine/base/Strings.h"
#include "engine/display/SlicedImage.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr Rectangle pictureArea{10, 10, 110, 110};
constexpr double textLeft = 136;
constexpr int mostPictures = 8;

}

void PayItemRenderer::initialize() {
    const auto background =
        make<SlicedImage>(SlicedTexture::grid(getTexture("pay/pay_item_bg", "modulesUI2"), {20, 20, 400, 90}));
    background->setSize(width(), height());
    addChild(background);
    putPicture(*this, "pay/pay_item_item", "modulesUI2", pictureArea.x, pictureArea.y);
    _imgProduct = put(*this, make<Image>(), 0, 0);
    _imgName = put(*this, make<Image>(), textLeft, 20);
    _imgFirst = putPicture(*this, "pay/pay_first_tips", "modulesUI2", textLeft, 72);

    _btnBuy = putButton(*this, CustomButton::RED80, text("pay_goumai"),
                        {this, [this] { dispatchEventWith("BuyRedDiamond", true, data().as<PayData>()->pay_id); }});
    _btnBuy->setFormat(textFormat(38, 0xFFFFFF, {.bold = true}));
    _btnBuy->setPosition(width() - 20 - _btnBuy->width(), 25);
    _imgGarnet = putPicture(*this, "red-diamond", "scene", 0, 24);
    _lblValue = putLabel(*this, {28, 0xFFA500, {.bold = true}}, {}, 0, 20);
    _lblPrice = putLabel(*this, {28, 0x00FF00, {.bold = true}}, {}, 0, 48);
}

void PayItemRenderer::commitData() {
    const auto product = data().as<PayData>();
    if (!product)
        return;
    const std::string number = std::to_string(std::clamp(product->id + 1, 1, mostPictures));
    const auto show = [&](Image& picture, const char* name) {
        showPicture(picture, getTexture(name + number, "modulesUI2"));
    };
    show(*_imgProduct, "pay/pay_red_diamond_img");
    centerIn(*_imgProduct, pictureArea);
    show(*_imgName, "pay/pay_red_diamond");
    _imgFirst->setVisible(product->pay_first == 0);

    const auto endAt = [](CustomLabel& label, double right) {
        label.validate();
        label.setX(right - label.width());
    };
    _lblPrice->setText(GameConfig::isDebugger
                           ? joinWords({numberToText(product->pay_price), text("payReward_vexaandroidPoint")})
                           : product->pay_desc);
    endAt(*_lblPrice, _btnBuy->x() - 12);
    _imgGarnet->setX(520);
    _lblValue->setText(std::to_string(product->pay_value));
    endAt(*_lblValue, _imgGarnet->x() - 6);
}

}
