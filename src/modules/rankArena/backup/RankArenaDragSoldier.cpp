/*
 * Turns a touch on a soldier's square into a drag that carries his card, with a faded picture of
 * his figure under the finger. The end of the drag is passed on as "CompleteSoldierDrag"; the
 * square itself stays faded, so the listener decides what becomes of it.
 */
#include "modules/rankArena/backup/RankArenaDragSoldier.h"

#include "engine/lists/DragDropManager.h"
#include "modules/battle/field/BattleFactory.h"
#include "ui/controls/Parts.h"

namespace game {

RankArenaDragSoldier::RankArenaDragSoldier(const Ref<CardData>& card)
    : _card(card), _figure(make<BattleRoleAnimation>(card->res, KeyFrame{AnimationStatus::STAND, {}}, 8)) {
    setSize(squareSize, squareSize);
    setQuickHitArea(true);
    addEventListener(TouchEvent::type, this, &RankArenaDragSoldier::onTouch);
    addEventListener("dragComplete", this,
                     [this](DragEvent& drag) { dispatchEventWith("CompleteSoldierDrag", Value(drag.isDropped)); });
}

void RankArenaDragSoldier::initialize() {
    const auto numbers = make<BattleActionData>();
    numbers->hp = _card->hp;
    numbers->ak_demage = _card->damage;
    _figure->setData(numbers);
    put(*this, _figure, squareSize / 2, squareSize / 2);
    BattleFactory::dress(*_figure, _card->res);
}

void RankArenaDragSoldier::onTouch(TouchEvent& event) {
    // A further touch that begins while this square is already being dragged must not start a
    // second drag.
    if (event.touch.phase != TouchPhase::Began || DragDropManager::source() == this)
        return;
    const auto picture = make<Image>(_figure->mc().texture());
    picture->setAlpha(0.7);
    // He is under the finger and no longer on his square, until it is known what becomes of him.
    setAlpha(0.3);
    // Half the size as a negative offset puts the picture's middle at the finger: one 80 wide is
    // shifted by -40.
    DragDropManager::start(this, event.touch, make<DragData>("soldierData", _card), picture, -picture->width() / 2,
                           -picture->height() / 2);
}

}
