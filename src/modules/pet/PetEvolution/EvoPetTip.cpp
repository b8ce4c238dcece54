/*
 * Shows a pet on a stage that springs open, after which its card slides out below. One shared
 * object serves every call, so each opening first puts all parts back to their starting values.
 * The tweens run in a chain, and the last of them starts the card.
 */
#include "modules/pet/PetEvolution/EvoPetTip.h"

#include "core/SharedObjects.h"
#include "core/UpdateManager.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double stageWidth = 560;
constexpr double stageHeight = 400;

}

void EvoPetTip::show(const Ref<PetInfoData>& pet) {
    auto& tip = SharedObjects::get<EvoPetTip>();
    // Asked before opening, since opening changes the answer. If the tip is open already, only the
    // pet is exchanged and the animation does not run again.
    const bool isOpen = tip._placement->isOpen();
    if (!isOpen)
        tip._placement->open(&tip);
    tip.setPet(*pet);
    if (!isOpen)
        tip.open();
}

EvoPetTip::EvoPetTip() {
    setSize(stageWidth, 590);
}

void EvoPetTip::initialize() {
    put(*this, _stage, stageWidth / 2, stageHeight / 2);
    // With the pivot in the middle, the stage grows from its centre and not from its corner.
    _stage->setPivot(stageWidth / 2, stageHeight / 2);
    putPicture(*_stage, "pet/adoptionWinBg", "modulesUI4");
    _stage->addChild(_imgPet);
    put(*this, _card, 0, 0);
    _card->setPivot(_card->width() / 2, _card->height() / 2);
    const Ref<CustomButton> close = putCloseButton(*this, {_placement.get(), &PopUpPlacement::close});
    close->setPosition(stageWidth - close->width(), 0);
}

void EvoPetTip::setPet(const PetInfoData& pet) {
    const auto picture = getTexture("pet/" + std::to_string(pet.pid), "modulesUI4");
    _imgPet->setTexture(picture);
    // Without a picture there is no size to take the pivot from, and the old pivot stays.
    if (picture)
        _imgPet->setPivot(picture->width() / 2, picture->height() / 2);
    _imgPet->setPosition(stageWidth / 2, stageHeight / 2);
    _imgPet->setScale(1.4);
    _card->setPet(pet, pet.gift_level);
}

void EvoPetTip::open() {
    _card->setPosition(stageWidth / 2, stageHeight / 2);
    _card->setScale(0.2);
    _card->setAlpha(0);
    _stage->setScale(0.3);
    // Built from the last to the first, because each tween must know its successor. The stage goes
    // from 0.3 to 1, back to 0.7 and to 1 again; only `grow` is started by hand.
    const auto back = make<Tween>(_stage, 0.1);
    back->animate(property::scale, 1)->onComplete({this, &EvoPetTip::openCard});
    const auto shrink = make<Tween>(_stage, 0.1);
    shrink->animate(property::scale, 0.7)->setNext(back);
    const auto grow = make<Tween>(_stage, 0.3);
    grow->animate(property::scale, 1)->setNext(shrink);
    UpdateManager::instance().add(grow);
}

void EvoPetTip::openCard() {
    const auto opening = make<Tween>(_card, 0.3);
    // The pivot is the card's middle, so half its height is added: its top edge comes to rest at
    // 410, which is 10 below the stage.
    opening->animate(property::scale, 1)
        ->animate(property::alpha, 1)
        ->animate(property::y, stageHeight + 10 + _card->height() / 2);
    UpdateManager::instance().add(opening);
}

}
