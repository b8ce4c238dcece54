/*
 * Adds to the basic reward picture a badge with the number of cards, or a percentage for the types
 * "G" and "g". Other types keep what the base class shows.
 */
#include "modules/goddessRock/GodRockAwardtemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void GodRockAwardtemRenderer::initialize() {
    BaseAwardItemRenderer::initialize();
    _lblTips->setTextFormat(22, 0xFFFFFF, {.bold = true});
    _badge = make<Panel>();
    _badge->setTouchable(false);
    addChild(_badge);
    _lblBadge = putLabel(*_badge, {18}, "", 8, 3);
}

void GodRockAwardtemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    const auto award = data().as<GodRockAwardData>();
    const bool isCard = award && award->type == "card";
    // Set for every record, null included, so a badge from an earlier card does not linger.
    _badge->setVisible(isCard);
    if (isCard) {
        _lblBadge->setText("×" + numberToText(award->num));
        // The badge is sized from the label, whose width is current only after validation.
        _lblBadge->validate();
        _badge->setSize(_lblBadge->width() + 16, 28);
        // Beside the card's skills, above its numbers.
        _badge->setPosition(width() - _badge->width() - 4, height() - 64);
    } else if (award && (award->type == "G" || award->type == "g")) {
        // The amount is a fraction here: 0.25 is shown as 25%.
        showCount(text("goddessRock_fanhai") + numberToText(award->num * 100) + "%");
    }
}

}
