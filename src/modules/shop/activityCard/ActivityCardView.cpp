/*
 * Adds a large notice to the offers page and shows either it or the purse and the page control.
 */
#include "modules/shop/activityCard/ActivityCardView.h"

#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void ActivityCardView::initialize() {
    OffersView::initialize();
    _lblSoldOut = putLabel(*this, {48, 0xFFFFFF, {.bold = true}}, text("shop_zanwu"), 0, 0);
    fitIn(*_lblSoldOut, {0, 0, width(), height()});
    // Hidden until a reply has come, so that waiting does not look like being sold out.
    _lblSoldOut->setVisible(false);
}

void ActivityCardView::onfinashCreateList(bool isSoldOut) {
    _lblSoldOut->setVisible(isSoldOut);
    for (DisplayObject* const part :
         std::initializer_list<DisplayObject*>{_clTowerGold.get(), _imgTowerGold.get(), _pnlPage.get()})
        part->setVisible(!isSoldOut);
}

}
