/*
 * Draws one star with its price, and switches between a grey picture and a blinking light. The
 * window creates the stars, gives them prices and tells each whether it is the current one.
 */
#include "modules/astrology/items/AstrologyItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr const char* colors[] = {"white", "green", "blue", "purple", "yellow"};

}

// The type must be from 1 to 5, since it picks the picture: 1 takes "white", 5 takes "yellow".
AstrologyItemRenderer::AstrologyItemRenderer(int type) : _type(type) {
    setSize(WIDTH, HEIGHT);
    setTouchable(false);
}

void AstrologyItemRenderer::initialize() {
    const auto add = [this](const std::string& name) {
        const Ref<Image> picture = putPicture(*this, "divination/" + name, "modulesUI4");
        centerIn(*picture, {0, 0, WIDTH, 90});
        return picture;
    };
    _imgLight = add("divination-light");
    add(colors[_type - 1]);
    _imgGrey = add("grey");
    _glow = make<Blink>(_imgLight, 1);
    _price = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 0, 88);
    _price->setTextFormat(textFormat(18, 0xFFFFFF, {.bold = true}));
    // Grey until the window names the current star.
    setCurrent(false);
}

void AstrologyItemRenderer::setData(const Ref<DivineStarData>& star) {
    // A price of 0 is left blank. The label is centered after each change, as its width follows
    // the text.
    _price->setText(star->need == 0 ? "" : "#!s#" + std::to_string(star->need));
    centerAcross(*_price, WIDTH);
}

void AstrologyItemRenderer::setCurrent(bool isCurrent) {
    _imgGrey->setVisible(!isCurrent);
    _imgLight->setVisible(isCurrent);
    _glow->setOn(isCurrent);
}

}
