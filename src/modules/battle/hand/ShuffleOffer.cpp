/*
 * Asks the player whether to shuffle the hand and passes each answer on as an event. A yes leaves
 * the dialog open for showAgain, a no takes it off the screen, and its "complete" event ends the
 * offer. After close, show and showAgain do nothing.
 */
#include "modules/battle/hand/ShuffleOffer.h"

#include "core/CustomPopUpManager.h"
#include "core/UpdateManager.h"
#include "modules/battle/BattleState.h"

namespace game {

ShuffleOffer::ShuffleOffer(Container& screen, std::int32_t ownerID) : _screen(screen), _ownerID(ownerID) {
    _confirm->addEventListener("Confirm", this, [this] {
        // Stays off until showAgain, so that one offer gets one yes.
        _confirm->setOkEnabled(false);
        answer(true);
    });
    _confirm->addEventListener("Cancel", this, [this] {
        answer(false);
        _confirm->removeFromParent();
    });
    _confirm->addEventListener("complete", this, [this] {
        dispatchEventWith("CompleteShuffle", Value::dictionary({{"a1", _ownerID}}));
        close();
    });
}

void ShuffleOffer::answer(bool isShuffling) {
    dispatchEventWith("UserShuffle", Value::dictionary({{"a1", _ownerID}, {"a2", isShuffling}}));
}

void ShuffleOffer::show(const Ref<BattleUserShuffle>& offer) {
    if (!_confirm)
        return;
    _confirm->setData(offer);
    CustomPopUpManager::addDimmed(_confirm, &_screen);
}

void ShuffleOffer::showAgain(const Ref<BattleUserShuffle>& offer) {
    if (!_confirm || !_confirm->isOpen())
        return;
    show(offer);
    // The callback holds its own reference, as close may empty _confirm during the wait. At a
    // playRate of 2 that wait is 0.2 seconds.
    const auto allowAnswer = [confirm = _confirm] { confirm->setOkEnabled(true); };
    UpdateManager::instance().delayCall({this, allowAnswer}, 0.4 / BattleState::playRate);
}

void ShuffleOffer::close() {
    // Emptying the member first makes a second call, such as the destructor's, do nothing.
    const Ref<BattleShuffleCardConfirm> closed = std::exchange(_confirm, nullptr);
    if (!closed)
        return;
    closed->removeFromParent();
    closed->dispose();
}

}
