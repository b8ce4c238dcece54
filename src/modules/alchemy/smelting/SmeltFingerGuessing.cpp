/*
 * Plays the guessing game as a timed scene: two fists shake, the chosen hands slide in, a badge
 * tells the ending, and an event reports that the scene is over. play() resets the pictures,
 * queues the steps on _time and registers it with UpdateManager; reveal() and showOutcome() run
 * from that queue. The ending is known from the start. Leaving the stage cancels what is still
 * queued.
 */
#include "modules/alchemy/smelting/SmeltFingerGuessing.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double middle = 280;
constexpr double handHeight = 372;
constexpr Point ownHandPlace{190, handHeight};
constexpr Point sellerHandPlace{370, handHeight};
constexpr double badgeHeight = 150;

// Puts the pivot in the centre, so that positions mean centres and a flip or a turn stays in
// place.
void pinMiddle(Image& picture) {
    picture.setPivot(picture.width() / 2, picture.height() / 2);
}

}

void SmeltFingerGuessing::initialize() {
    Popup::initialize();
    put(*this, make<Panel>(Panel::PANEL_TWO), {16, 20, 528, 264});
    const auto addFigure = [this](const char* name, double x) {
        const auto figure = putPicture(*this, name, "windows", x, 160);
        pinMiddle(*figure);
        figure->setScale(0.85);
        return figure;
    };
    _ownFigure = addFigure(DataManager::userData->sex != 0 ? "misteriousGay" : "misteriousGirl", 142);
    const auto seller = addFigure("misteriousSeller", 418);
    // Negates the scale instead of setting -1, which would lose the 0.85.
    seller->setScaleX(-seller->scaleX());
    _versus = putPicture(*this, "caiquan/VS", "modulesUI3", middle, badgeHeight);
    pinMiddle(*_versus);
    _badge = putPicture(*this, "caiquan/pingshou", "modulesUI3", middle, badgeHeight);
    pinMiddle(*_badge);
    _ownFist = addHand(ownHandPlace.x, true);
    _sellerFist = addHand(sellerHandPlace.x, false);
    _ownHand = addHand(ownHandPlace.x, true);
    _sellerHand = addHand(sellerHandPlace.x, false);
}

Ref<Image> SmeltFingerGuessing::addHand(double x, bool isOwn) {
    const auto hand = put(*this, make<Image>(pictureOf(GuessHand::Rock)), x, handHeight);
    hand->setTouchable(false);
    pinMiddle(*hand);
    if (isOwn)
        hand->setScaleX(-1);
    // 300 degrees is the same as -60, so with the flip the two hands mirror one another.
    hand->setRotation((isOwn ? 60 : 300) * std::numbers::pi / 180);
    return hand;
}

void SmeltFingerGuessing::play(GuessHand own, int flag) {
    _ownHand->setTexture(pictureOf(own));
    // The seller's hand is worked out to fit the ending: a player who wins with Scissors (0) gives
    // (0 + 2) % 3 = 2, which is Paper.
    _sellerHand->setTexture(pictureOf(sellerHand(own, flag)));
    constexpr const char* badges[] = {"caiquan/succeed", "caiquan/pingshou", "caiquan/shule"};
    _badge->setTexture(
        getTexture(badges[std::clamp<int>(flag, FingerGuessVO::Won, FingerGuessVO::Lost)], "modulesUI3"));
    // An earlier scene may have been cut off while the badge was enlarged, so its scale and height
    // are put back.
    _badge->setVisible(false);
    _badge->setScale(1);
    _badge->setY(badgeHeight);
    _versus->setVisible(true);
    _ownHand->setVisible(false);
    _sellerHand->setVisible(false);
    shake(*_ownFist);
    shake(*_sellerFist);

    const bool hasWon = flag == FingerGuessVO::Won;
    // The slide that starts at 1.6 is over at 1.75, and the badge comes at 1.95. A winner's badge
    // moves for 0.2 + 0.25 until 2.4, so the event at 3.4 leaves one second to look at it, as 2.95
    // does otherwise.
    _time->delayCall({this, &SmeltFingerGuessing::reveal}, 1.6);
    _time->delayCall({this, [this, hasWon] { showOutcome(hasWon); }}, 1.95);
    _time->delayCall({this, [this] { dispatchEventWith("JustShowFinggerGuessResult"); }}, hasWon ? 3.4 : 2.95);
    UpdateManager::instance().add(_time);
}

void SmeltFingerGuessing::onRemovedFromStage() {
    _time->clear();
    UpdateManager::instance().remove(_time);
    Popup::onRemovedFromStage();
}

void SmeltFingerGuessing::shake(Image& fist) {
    fist.setY(handHeight);
    fist.setVisible(true);
    const auto shaking = make<Tween>(&fist, 0.25);
    shaking->animate(property::y, handHeight - 40)->setRepeatCount(4)->setReverse(true);
    shaking->onComplete({&fist, [&fist] { fist.setVisible(false); }});
    _time->add(shaking);
}

void SmeltFingerGuessing::reveal() {
    const auto slideIn = [this](Image& hand, double from, double to) {
        hand.setX(from);
        hand.setVisible(true);
        const auto slide = make<Tween>(&hand, 0.15);
        slide->animate(property::x, to);
        _time->add(slide);
    };
    // Both move towards the middle: from 160 to 190 and from 395 to 370.
    slideIn(*_ownHand, ownHandPlace.x - 30, ownHandPlace.x);
    slideIn(*_sellerHand, sellerHandPlace.x + 25, sellerHandPlace.x);
}

void SmeltFingerGuessing::showOutcome(bool hasWon) {
    _versus->setVisible(false);
    _badge->setVisible(true);
    if (!hasWon)
        return;
    const auto shrink = make<Tween>(_badge, 0.25);
    shrink->animate(property::scale, 1)->animate(property::y, badgeHeight);
    const auto grow = make<Tween>(_badge, 0.2);
    grow->animate(property::scale, 2)->animate(property::y, badgeHeight + 50)->setNext(shrink);
    // Only the growing tween is queued; shrink follows through setNext() and brings the badge back
    // from scale 2 and height 200 to 1 and 150.
    _time->add(grow);
}

}
