/*
 * Leads a haggle through its popups, from the choice over the two fists to the result, while the
 * shop window stays below. The window's wishes are passed on as bubbling requests.
 * `playGuessAnimation` keeps the reply in `_fingerGuessData`, and `showResult` reads it when the
 * animation reports its end. Leaving the stage takes the popups away.
 */
#include "modules/alchemy/smelting/SmeltingView.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"

namespace game {

void SmeltingView::initialize() {
    _smeltWin->settle(model());
    addChild(_smeltWin);
    const auto passOn = [this](const char* event, const char* request) {
        _smeltWin->addEventListener(event, this, [this, request] { dispatchEventWith(request, true); });
    };
    passOn("openSmeltingWin", "openSmeltingRequest");
    passOn("refreshSmeltWin", "meltingFlashRequest");
    passOn("forceRefreshSmeltWin", "meltingForceReflashRequest");
    _choice->addEventListener("meltingCardSmeltWin", this, [this](Event&, const Value& request) {
        // Kept apart from the window's `guessObj`, which another tap would replace; the result
        // popup needs the offer that was played for.
        _boughtOffer = _smeltWin->guessObj();
        dispatchEventWith("meltingCardRequest", true, request);
    });
    _smeltWin->addEventListener("clickToOpenGuessChoose", this, &SmeltingView::openChoice);
    _guessing->addEventListener("JustShowFinggerGuessResult", this, &SmeltingView::showResult);
    _result->addEventListener("closeGuessResult", this, &SmeltingView::closeGuess);
    addEventListener("removedFromStage", this, &SmeltingView::closeGuess);
}

void SmeltingView::smeltWinSetData(const Ref<SmeltingVO>& shop) {
    // The window has asked, too, perhaps before this tab was ever shown.
    if (isInitialized())
        _smeltWin->setData(shop);
}

// Haggling is blocked before the request goes out, so no tap can use the old offers meanwhile. Off
// the stage no request is needed, as coming back sends one.
void SmeltingView::askAgain() {
    _smeltWin->awaitOffers();
    if (isOnStage())
        dispatchEventWith("openSmeltingRequest", true);
}

void SmeltingView::openChoice() {
    _choice->setData(_smeltWin->guessObj()->pos, _smeltWin->scrolls());
    CustomPopUpManager::addDimmed(_choice, LayerManager::window());
}

void SmeltingView::playGuessAnimation(const Ref<FingerGuessVO>& result) {
    _fingerGuessData = result;
    // Who has left meanwhile finds the shop as it is now.
    if (!isOnStage())
        return;
    _choice->removeFromParent();
    CustomPopUpManager::addDimmed(_guessing, LayerManager::window());
    _guessing->play(_choice->myChoose(), result->flag);
}

void SmeltingView::showResult() {
    if (!isOnStage())
        return;
    _guessing->removeFromParent();
    _result->setData(_fingerGuessData->flag, _boughtOffer);
    CustomPopUpManager::addDimmed(_result, LayerManager::window());
    // Until here the shop still shows the old card; changing it earlier would give the outcome
    // away.
    _smeltWin->changeSmeltCard(_fingerGuessData->meltingVO, _fingerGuessData->itemMeltingVO);
}

void SmeltingView::closeGuess() {
    for (const Ref<Popup>& popup : std::initializer_list<Ref<Popup>>{_choice, _guessing, _result})
        popup->removeFromParent();
}

}
