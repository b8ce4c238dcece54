/*
 * Manages a main card, a material card and the server's offer for the main card. `onBoxesChanged`
 * derives the flashing and the button from these three, so it has to run after a change to any of
 * them. The costs depend on both the offer and the material card and appear once both are there,
 * whichever comes first. Each card that leaves a box is announced with "RemoveCard".
 */
#include "modules/alchemy/awaken/AwakenCardMaterialCanvas.h"

#include "ui/alerts/CustomAlert.h"
#include "ui/cards/DragCardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void AwakenCardMaterialCanvas::initialize() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {23, 14, 409, 183});
    put(*panel, _materialMain, 18, 10);
    put(*panel, _materialAdditional, 265, 10);
    const auto plus = putLabel(*panel, {56, 0xFF9A3C, {.bold = true}}, "+", 0, 58);
    centerAcross(*plus, panel->width());

    put(*this, _change, 41, 286);
    _wakeUpBtn = putButton(*this, CustomButton::RED48, text("smelt_wakeUp"),
                           {this, [this] {
                                // Both cards are read without a check, which relies on the button
                                // being on only while both boxes are full.
                                dispatchEventWith("WakeUpCard", true,
                                                  Value::dictionary({{"cid", _materialMain->card()->id},
                                                                     {"scid", _materialAdditional->card()->id}}));
                            }});
    _wakeUpBtn->setWidth(190);
    _wakeUpBtn->setPosition(centered(width(), 190), height() - 68);

    const EventCallback drop(this, &AwakenCardMaterialCanvas::onDropped);
    acceptDrops(DragFormats::PICK_CARD, drop);
    _materialAdditional->acceptDrops(DragFormats::PICK_CARD, drop);
    // A drop right on the main box replaces the main card, while a drop elsewhere fills whichever
    // role is next.
    _materialMain->acceptDrops(DragFormats::PICK_CARD, {this, &AwakenCardMaterialCanvas::setMainCard});
    _materialMain->addEventListener(ControlsEvent::TAP, this, &AwakenCardMaterialCanvas::removeMainCard);
    _materialAdditional->addEventListener(ControlsEvent::TAP, this, &AwakenCardMaterialCanvas::removeMaterialCard);
    // Comes last, as it sets the button made above.
    onBoxesChanged();
}

// The first card becomes the main one, even when it is let go over the material box; later ones
// become the material.
void AwakenCardMaterialCanvas::onDropped(const Ref<CardItemData>& card) {
    if (_materialMain->card())
        setMaterialCard(card);
    else
        setMainCard(card);
}

void AwakenCardMaterialCanvas::setMainCard(const Ref<CardItemData>& card) {
    // Takes out the material card as well, since it was matched with the old main card.
    removeMainCard();
    _materialMain->setCard(card);
    onBoxesChanged();
    // Sent once the card is in its box, because `setData` turns away an offer that is not for the
    // main card.
    dispatchEventWith("AddMainCard", true, card);
}

void AwakenCardMaterialCanvas::setMaterialCard(const Ref<CardItemData>& card) {
    removeMaterialCard();
    // Heroes go only with heroes, and other cards only with others. The earlier material card is
    // already out by now, so after a refusal the box stays empty.
    if (card->isHero() != _materialMain->card()->isHero()) {
        CustomAlert::show(text("smelt_materialMainAlert"));
        return;
    }
    _materialAdditional->setCard(card);
    onBoxesChanged();
    showCosts();
    dispatchEventWith("AddMaterialCard", true, card);
}

void AwakenCardMaterialCanvas::setData(const Ref<CardChangeVO>& change) {
    // The main card may have changed since the question was sent, and an offer for the earlier one
    // is dropped.
    if (!isMainCard(change->cid))
        return;
    _wakeData = change;
    _change->showCard(change->ncid);
    const auto costs = toRecords<NeedDataVO>(change->needDataVO[0]);
    // The check for an empty list is needed because `all_of` is true for one. Costs of 0 and 0 are
    // free, 0 and 50 are not.
    const bool isFree = !costs.empty() && std::ranges::all_of(costs, [](const auto& cost) { return cost->num == 0; });
    _change->setCostTitle(isFree ? "smelt_cost_first_time_free" : "smelt_cost");
    showCosts();
    onBoxesChanged();
}

// Called both when an offer comes and when a material card is set; the call that completes the
// pair shows the costs.
void AwakenCardMaterialCanvas::showCosts() {
    const Ref<CardItemData> material = _materialAdditional->card();
    if (!_wakeData || !material)
        return;
    const auto costs = toRecords<NeedDataVO>(_wakeData->needDataVO[0]);
    // The cost depends on the material card: with `lv` 3 it is the entry whose `qua` is 3. Without
    // such an entry null is passed on.
    const auto cost = std::ranges::find(costs, material->lv, [](const auto& each) { return each->qua; });
    _change->showCosts(cost == costs.end() ? nullptr : *cost, toRecord<NeedDataVO>(_wakeData->needDataVO[1][0]),
                       _wakeData->percent);
}

void AwakenCardMaterialCanvas::removeMainCard() {
    // Dropped first, because `remove` already updates the button, and an old offer must not count
    // for the next card.
    _wakeData = nullptr;
    remove(*_materialMain);
    _change->clear();
    removeMaterialCard();
}

void AwakenCardMaterialCanvas::removeMaterialCard() {
    remove(*_materialAdditional);
    _change->clearCosts();
}

void AwakenCardMaterialCanvas::remove(AwakenDropCardToBox& box) {
    // Held here because the box lets go of it before the event is sent. An empty box changes
    // nothing and sends nothing.
    const Ref<CardItemData> card = box.card();
    if (!card)
        return;
    box.setCard(nullptr);
    onBoxesChanged();
    dispatchEventWith("RemoveCard", true, card);
}

void AwakenCardMaterialCanvas::onBoxesChanged() {
    const bool hasMain = _materialMain->card() != nullptr;
    const bool hasMaterial = _materialAdditional->card() != nullptr;
    _materialMain->setFlash(!hasMain);
    // Flashing leads the player on: the main box while it is empty, then the material box, and
    // neither once both are full.
    _materialAdditional->setFlash(hasMain && !hasMaterial);
    // Nobody pays a price that he does not know.
    _wakeUpBtn->setEnabled(hasMain && hasMaterial && _wakeData);
}

}
