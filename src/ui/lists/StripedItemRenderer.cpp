/*
 * Puts a panel behind the row's content and shows it for odd indices: row 0 is plain, row 1
 * striped.
 */
#include "ui/lists/StripedItemRenderer.h"

#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

void StripedItemRenderer::initialize() {
    const auto stripe = put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, width(), height()});
    stripe->setVisible(false);
    _stripe = stripe;
}

void StripedItemRenderer::commitData() {
    _stripe->setVisible(isStriped());
}

}
