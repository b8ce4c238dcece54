/*
 * Holds one card in a box, shows what it would turn into and lets the player ask for that. A
 * dropped card first empties the box and is then announced; the button stays off until `setData`
 * brings the offer.
 */
#include "modules/alchemy/akReduction/AkReductionCardMaterialCanvas.h"

#include "ui/cards/DragCardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void AkReductionCardMaterialCanvas::initialize() {
    put(*this, _materialMain, 33, 14);
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {179, 34, 244, 121});
    const auto info = putLabel(*panel, {20, 0xFFE4AB}, text("smelt_reductionInfo"), 12, 0, panel->width() - 24);
    info->setMarkup(true);
    info->validate();
    info->setY(centered(panel->height(), info->height()));

    put(*this, _change, 33, 286);
    _restoreBtn =
        putButton(*this, CustomButton::BLUE48, text("smelt_restoreUp"),
                  {this, [this] {
                       dispatchEventWith("EstoreCard", true, Value::dictionary({{"cid", _materialMain->card()->id}}));
                   }});
    _restoreBtn->setWidth(190);
    _restoreBtn->setPosition(centered(width(), 190), height() - 68);

    const EventCallback drop(this, &AkReductionCardMaterialCanvas::onDropped);
    acceptDrops(DragFormats::PICK_CARD, drop);
    // The box takes the same drop as the canvas around it, so a card let go over either one ends
    // up in the box.
    _materialMain->acceptDrops(DragFormats::PICK_CARD, drop);
    _materialMain->addEventListener(ControlsEvent::TAP, this, &AkReductionCardMaterialCanvas::init);
    init();
}

// Shared by the first setup, a tap on the box and each new drop. The card is read before the box
// is emptied because the event still needs it; an empty box sends no event.
void AkReductionCardMaterialCanvas::init() {
    const Ref<CardItemData> card = _materialMain->card();
    _materialMain->setCard(nullptr);
    _materialMain->setFlash(true);
    _change->clear();
    _restoreBtn->setEnabled(false);
    if (card)
        dispatchEventWith("RemoveCard", true, card);
}

void AkReductionCardMaterialCanvas::onDropped(const Ref<CardItemData>& card) {
    // Sends "RemoveCard" for the old card before "AddMainCard" for the new one, so listeners see
    // one card at a time.
    init();
    _materialMain->setCard(card);
    _materialMain->setFlash(false);
    dispatchEventWith("AddMainCard", true, card);
}

void AkReductionCardMaterialCanvas::setData(const Ref<CardChangeVO>& change) {
    _change->showCard(change->ncid);
    _change->showCosts(toRecord<NeedDataVO>(change->needDataVO[0][0]), toRecord<NeedDataVO>(change->needDataVO[1][0]),
                       change->percent);
    _restoreBtn->setEnabled(true);
}

}
