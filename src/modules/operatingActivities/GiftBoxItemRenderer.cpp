/*
 * Lays out the parts that gift box rows share, and leaves it to derived renderers to choose
 * picture, stamp and caption.
 */
#include "modules/operatingActivities/GiftBoxItemRenderer.h"

#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

std::string GiftBoxItemRenderer::numbered(const std::string& picture, int number) {
    // 0 gives the picture ending in 1, and 9 the one ending in 6.
    return picture + std::to_string(std::clamp(number, 1, 6));
}

void GiftBoxItemRenderer::initialize() {
    _box = putPicture(*this, "Activity/smallbox-1", "modulesUI5");
    _stamp = putPicture(*this, "Activity/send", "modulesUI5");
    _caption = make<CustomLabel>(CustomLabel::FONT20);
    addChild(_caption);
    setQuickHitArea(true);
}

void GiftBoxItemRenderer::showBox(const std::string& picture) {
    _box->setTexture(getTexture(picture, "modulesUI5"));
    // The size is fixed before anything is centred, since both the box's x and the stamp's place
    // are worked out from it.
    _box->setSize(95, 90);
    _box->setX(centered(width(), _box->width()));
    centerIn(*_stamp, _box->bounds());
}

void GiftBoxItemRenderer::showCaption(const std::string& text, double y) {
    _caption->setText(text);
    fitIn(*_caption, {8, y, width() - 16, 26});
}

}
