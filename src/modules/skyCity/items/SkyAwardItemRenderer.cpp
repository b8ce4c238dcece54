/*
 * Lays out the base award renderer anew for the narrow cells of a floor, with both icons centred
 * on the frame and the text below it.
 */
#include "modules/skyCity/items/SkyAwardItemRenderer.h"

#include "ui/controls/Centering.h"

namespace game {

void SkyAwardItemRenderer::initialize() {
    BaseAwardItemRenderer::initialize();
    _imgGrayBg->setVisible(false);
    _imgBg->setPosition(centered(width(), _imgBg->width()), 10);
    for (DisplayObject* const icon : std::initializer_list<DisplayObject*>{item.get(), base.get()})
        icon->setPosition(_imgBg->x() + centered(_imgBg->width(), BaseItemItemRenderer::ICON_SIZE),
                          _imgBg->y() + centered(_imgBg->height(), BaseItemItemRenderer::ICON_SIZE));
}

void SkyAwardItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    // Set after the base has committed, so that this position is the one that stays.
    _lblTips->setY(_imgBg->y() + _imgBg->height() + 2);
}

// SkyLevelData gives items and medals a num of 0, so a text stands in for the count.
std::string SkyAwardItemRenderer::countText(std::int32_t num) const {
    const std::string type = dataVO()->type;
    return type == "item" || type == "H" ? text("skyCity_suiji") : BaseAwardItemRenderer::countText(num);
}

}
