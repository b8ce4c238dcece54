/*
 * Puts a button at the bottom centre of a card, which reports the card's id to whoever holds the
 * list.
 */
#include "modules/role/items/ApCardChooseItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

ApCardChooseItemRenderer::ApCardChooseItemRenderer() {
    setSize(faceWidth, 185);
    setQuickHitArea(false);
}

void ApCardChooseItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    const Ref<CustomButton> button = putButton(*this, CustomButton::BLUE40, text("role_lingqu"),
                                               {this, [this] {
                                                    // Read at the tap, since a list may give the cell
                                                    // another card after the button was made; without a
                                                    // card nothing is raised.
                                                    if (const Ref<CardData> card = dataVO())
                                                        dispatchEventWith("ClickGetCard", true, card->id);
                                                }});
    button->setPosition(centered(width(), button->width()), height() - button->height());
}

}
