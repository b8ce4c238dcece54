/*
 * Turns a status record into the state of the hand, the buttons, the banner and the countdown. In
 * `swap`, a status with the owner's id refreshes the hand and goes no further, while one of
 * another user begins a turn if its side differs from `_side`. `beginTurn` has to run before
 * `showBanner`, which reads the `isOwnRound` set there.
 */
#include "modules/battle/turn/TurnChange.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"

namespace game {

namespace {

constexpr double playRate = BattleState::playRate;
/// The banner of the own turn comes to rest small, at the hand.
constexpr double restingScale = 0.4;

}

TurnChange::TurnChange(BattleModel& model, Container& screen, Ref<BattleFormation> formation,
                       Ref<BattleCardList> cardList, Ref<BattleButtons> buttons)
    : _model(model), _formation(std::move(formation)), _cardList(std::move(cardList)), _buttons(std::move(buttons)) {
    _imgRoundFlag->setTouchable(false);
    _imgRoundFlag->setVisible(false);
    screen.addChild(_imgRoundFlag);
}

// Does nothing outside the own turn. The destroy mode is kept in two places, the formation and the
// buttons, and both are reset here so that they agree.
void TurnChange::endSendCard() {
    if (!_model.isOwnRound)
        return;
    _cardList->setIsLock(true);
    _cardList->reset();
    _formation->hideDropTips();
    _formation->isDestroy = false;
    _buttons->setDestroying(false);
    _imgRoundFlag->setVisible(false);
}

void TurnChange::updateCardList(const BattleStatusData& status) {
    if (status.id != _model.ownerID)
        return;
    _cardList->checkCardStatus(status);
    _cardList->updateStatus(status);
    if (_model.isOwnRound)
        _cardList->updateCardFlicker();
}

void TurnChange::swap(const BattleStatusData& status, const Ref<Playing>& playing) {
    updateUserInfo(status);
    if (status.id == _model.ownerID) {
        _cardList->checkCardStatus(status);
        _cardList->updateStatus(status);
        // Asks the side in the status, because this path returns before `beginTurn` could bring
        // `isOwnRound` up to date.
        if (isOwnSide(status.side))
            _cardList->updateCardFlicker();
        return;
    }
    // A further status for the side already on turn starts neither banner nor countdown. `playing`
    // is not kept then, so nothing here holds up the next action.
    if (status.side == _side)
        return;
    _side = status.side;
    _model.curRound = status.round_num;
    beginTurn();
    showBanner(playing);
    startCountDown();
}

// A status of an unknown user is ignored. The health comes from the formation, and stays as it was
// if the formation does not have the user.
void TurnChange::updateUserInfo(const BattleStatusData& status) {
    const Ref<BattleUserData> user = _model.getUserData(status.id);
    if (!user)
        return;
    user->left_card = status.left_card;
    user->ready_card = static_cast<std::int32_t>(status.ready_list.size());
    if (const Ref<BattleActionData> hero = _formation->getUserData(status.id))
        user->hp = hero->hp;
}

void TurnChange::beginTurn() {
    const bool isOwn = isOwnSide(_side);
    _model.isOwnRound = isOwn;
    _cardList->setIsLock(!_model.canPlaceCards());
    _buttons->setButtonEnabled(isOwn && !_model.isReportPlaying);
    if (_model.isReportPlaying)
        _buttons->btnManualOrAuto().setEnabled(false);
    // Two turns make one round: turn 1 gives (1 + 1) / 2 = 1, turn 2 gives 3 / 2 = 1, and turn 3
    // gives 2.
    const int round = (_model.curRound + 1) / 2;
    _buttons->setRound(round);
    // A battle that is resumed may be past its beginning.
    if (_model.deadRound > 0 && _model.curRound >= _model.deadRound)
        _buttons->showDeadRound();
    dispatchEventWith(isOwn ? "OwnRound" : "OtherRound");
    if (_story)
        _story->play(round, isOwn);
}

/// It comes in from the right, stays to be read, and leaves.
void TurnChange::showBanner(const Ref<Playing>& playing) {
    const bool isOwn = _model.isOwnRound;
    Image& banner = *_imgRoundFlag;
    banner.setTexture(getTexture(isOwn ? "your-round" : "other-round", "battle"));
    banner.readjustSize();
    Container& screen = *banner.parent();
    screen.addChild(&banner);
    banner.setPosition(screen.width() - banner.width(), (screen.height() - banner.height()) / 2 - 100);
    banner.setAlpha(0);
    banner.setVisible(true);

    // Coming in, resting and leaving take 0.2 + 0.4 + 0.3 = 0.9 for the own banner and 0.2 + 0.4 +
    // 0.2 = 0.8 for the other, each divided by `playRate`.
    const auto leave = make<Tween>(_imgRoundFlag, (isOwn ? 0.3 : 0.2) / playRate);
    if (isOwn)
        leave->animate(property::x, _cardList->x() - 15)
            ->animate(property::y, _cardList->y() - 13)
            ->animate(property::scale, restingScale);
    else
        leave->animate(property::x, 0)->animate(property::alpha, 0);
    leave->setDelay(0.4 / playRate);
    // The callback does not use `playing` but holds it, which keeps the next action waiting until
    // the banner has left. The own banner stays visible at the hand until `endSendCard` hides it.
    leave->onComplete({this, [this, isOwn, playing] { _imgRoundFlag->setVisible(isOwn); }});

    const auto come = make<Tween>(_imgRoundFlag, 0.2 / playRate);
    come->animate(property::x, (screen.width() - banner.width()) / 2)->animate(property::alpha, 1);
    come->setNext(leave);
    UpdateManager::instance().add(come);
}

// A count above 0 goes to the users of the side on turn before the model resets it; "BeginCount"
// is sent in either case.
void TurnChange::startCountDown() {
    if (_model.countNum > 0) {
        for (const Ref<BattleUserData>& user : _side == 1 ? _model.akUsers : _model.dfUsers)
            _formation->setUserRoundTime(user->id, _model.countNum);
        _model.resetCountDown();
    }
    dispatchEventWith("BeginCount", Value::dictionary({{"a1", DataManager::userData->id}, {"a2", _model.curRound}}));
}

}
