/*
 * Builds a square cell around the base class's icon. The background is put in before the base
 * class adds its parts, the count and the enchant level after them, so the order in `initialize`
 * is the order of the layers. Both texts stay empty until a subclass calls `showOwned`.
 */
#include "ui/rewards/SlotItemRenderer.h"

#include "ui/controls/Parts.h"

namespace game {

SlotItemRenderer::SlotItemRenderer(const Look& look) : BaseItemItemRenderer(Gesture::DoubleTap), _look(look) {
    setSize(look.side, look.side);
}

void SlotItemRenderer::initialize() {
    _imgBackground = putPicture(*this, _look.background, "items");
    _imgBackground->setSize(width(), height());
    BaseItemItemRenderer::initialize();
    _lblNum = put(*this, make<CustomLabel>("", true), 0, 0);
    _lblNum->setFormat(ResourceManager::instance().createBitmapFontTextFormat(_look.numSize));
    _lblIntensifyLv = putLabel(*this, {20, 0xFFFF00, {.bold = true}}, {}, 0, 5);
}

void SlotItemRenderer::commitData() {
    BaseItemItemRenderer::commitData();
    _imgIcon->setVisible(!iconName().empty());
}

void SlotItemRenderer::showOwned(std::int32_t num, std::int32_t level) {
    _lblNum->setText(num > 1 ? std::to_string(num) : "");
    _lblNum->validate();
    // The position is taken from the right and bottom edges, so the label must be validated first
    // to know its new width. In a cell of 82, a count 20 wide starts at 82 - 20 - 8 = 54.
    _lblNum->setPosition(width() - _lblNum->width() - 8, height() - _lblNum->height() - 6);
    _lblIntensifyLv->setText(level > 0 ? "+" + std::to_string(level) : "");
    _lblIntensifyLv->validate();
    _lblIntensifyLv->setX(width() - _lblIntensifyLv->width() - _look.levelInset);
}

}
