/*
 * Places the slots beside the list of owned cards and reports a tapped card by an event; the slots
 * are filled elsewhere. A tap is noted in two steps: the touch leaves its place in `_touchPlace`,
 * the tap its card in `_tappedCard`. `showMoveCardShadow` uses both to send fading copies of the
 * card from the finger to the slots. The batch switch keeps its state in the settings, from which
 * its picture is chosen.
 */
#include "modules/alchemy/decompose/DecomposeWin.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr Point slotsPlace{215, 168};

Ref<Texture> batchPicture() {
    return getTexture(DataManager::settingData->isBatch ? "jinhua/on" : "jinhua/off", "scene");
}

}

void DecomposeWin::initialize() {
    _decomposeCardsCanvas = put(*this, make<DecomposeCardsCanvas>(), 12, 9);
    _cardPcikCanvas =
        put(*this, make<CardPcikCanvas>(Ref(model()), make<CardFilterBar>(CardFilterBar::FirstClass::All)),
            CardPcikCanvas::place.x, CardPcikCanvas::place.y);
    List& cards = _cardPcikCanvas->allCardList();
    cards.setCellFactory([] { return make<EnabledCardItemRenderer>(); });
    cards.setSelectable(false);
    cards.addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.touch.phase == TouchPhase::Began)
            _touchPlace = event.touch.position;
    });
    cards.addEventListener("itemTapped", this, [this](const Ref<CardItemData>& card) {
        // Kept before the event goes out, since its handling leads back to `showMoveCardShadow`.
        _tappedCard = card;
        dispatchEventWith("addCardDecompose", true, card);
    });
    addBatchSwitch();
}

void DecomposeWin::addBatchSwitch() {
    _btnBatch = putButton(*_cardPcikCanvas, "", {},
                          {this, [this] {
                               DataManager::settingData->store("isBatch", !DataManager::settingData->isBatch);
                               _btnBatch->setSkin(batchPicture());
                           }});
    _btnBatch->setSkin(batchPicture());
    _btnBatch->setName("batch");
    _btnBatch->setPosition(405, 60);
    putLabel(*_cardPcikCanvas, {16, 0xA28D53, {.align = TextAlign::Center}}, text("decomposeCard_batch"), 395, 102, 60);
}

void DecomposeWin::resetPick(int quality, int career, int type) {
    _cardPcikCanvas->filterBar().reset(quality, career, type);
    // Cards may have come or gone while the same entries were chosen.
    _cardPcikCanvas->applyFilter();
}

void DecomposeWin::showMoveCardShadow() {
    // Slots can also be filled without a tap on a card, and the flight needs a stage.
    if (!_tappedCard || !isOnStage())
        return;
    double delay = 0;
    // The copies start after 0, 0.03, 0.06 and 0.09 seconds, fainter one by one, which makes a
    // trail; the last lands after 0.39.
    for (const double alpha : {1.0, 0.7, 0.4, 0.1}) {
        flyCopy(delay, alpha);
        delay += 0.03;
    }
}

void DecomposeWin::flyCopy(double delay, double alpha) {
    const auto copy = make<BaseCardItemRenderer>();
    copy->setData(_tappedCard);
    copy->setTouchable(false);
    // Hidden until its delay has passed; otherwise the later copies would lie waiting at the
    // start.
    copy->setVisible(false);
    copy->setAlpha(alpha);
    put(*stage(), copy, _touchPlace.x, _touchPlace.y);
    // The copy is a child of the stage, so the end point is turned into global coordinates.
    const Point end = localToGlobal(slotsPlace);
    const auto flight = make<Tween>(copy, 0.3);
    flight->setDelay(delay)->animate(property::x, end.x)->animate(property::y, end.y)->animate(property::alpha, 0);
    flight->onStart({copy.get(), [copy = copy.get()] { copy->setVisible(true); }});
    flight->onComplete({copy.get(), [copy = copy.get()] { copy->removeFromParent(true); }});
    UpdateManager::instance().add(flight);
}

}
