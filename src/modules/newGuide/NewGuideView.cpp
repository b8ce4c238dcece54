/*
 * Builds the guide's layer once, then shows, moves and hides its parts on request. A single tween
 * serves all moving effects, so starting one drops the callback of the one before; the hide
 * methods stop it only while it still drives their own part. Parts made in initialize() are hidden
 * or detached and used again, while labels, flying cards and the level callout are made for each
 * showing and dropped afterwards. From back to front lie the touch quad, the overlay, whatever
 * putBelowTalk() inserts, and the speaker.
 */
#include "modules/newGuide/NewGuideView.h"

#include "core/GameConfig.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/render/BlurFilter.h"
#include "ui/cards/BaseCardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// From the lower edge to the top of the one who speaks, who leaves the hand of a battle free.
constexpr double talkHeight = 435;
// Used when isLow is set: the callout then starts 150 lower and may cover the hand.
constexpr double lowTalkHeight = 285;
constexpr double storyWidth = 800;
constexpr double goOnSeconds = 2;

// The member is emptied before the part is removed, so code that runs during the removal already
// finds null. A second call does nothing.
void removeForGood(auto& part) {
    if (part)
        std::exchange(part, nullptr)->removeFromParent(true);
}

}

void NewGuideView::initialize() {
    // Comes first, because the quad's size and the callout's place are computed from width() and
    // height().
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    _touchQuad = make<Quad>(width(), height(), 0);
    // Even fully transparent, the quad catches touches once it is visible; setOperable(false)
    // relies on this.
    _touchQuad->setAlpha(0);
    _touchQuad->setVisible(false);
    addChild(_touchQuad);
    _overlay = make<NewGuideOverlay>();
    _overlay->setVisible(false);
    addChild(_overlay);
    _talkCallout = put(*this, make<NewGuideTalkCallout>(), 0, height() - talkHeight);
    _arrowOne = make<NewGuideArrowOne>();
    _arrowOne->setVisible(false);
    addChild(_arrowOne);
    // The two tips join the display list only while they are shown, so hideBiggerCardTip() can
    // tell from the parent whether there is anything to hide.
    _gridTip = make<NewGuideGridTip>();
    _biggerCardTip = make<NewGuideBiggerCardTip>();
    // Target and duration are placeholders here; animate() sets both before each use.
    _tween = make<Tween>(this, 0.5);
    _delayCall = make<DelayedCall>(Callback<>(this, &NewGuideView::showGoOn), goOnSeconds);
}

// The tween is returned so that the caller can still add properties and a callback to it. They
// must be added at once, before the next update.
Tween* NewGuideView::animate(RefCounted* object, double seconds, Transition transition) {
    _tween->reset(object, seconds, transition);
    UpdateManager::instance().add(_tween);
    return _tween.get();
}

// The tween may have moved on to another part by now: hiding the arrow must not stop a card in
// flight.
void NewGuideView::stopEffect(const RefCounted* object) {
    if (_tween->target() == object)
        UpdateManager::instance().remove(_tween);
}

// With the quad at index 0 and the overlay at 1, the part lands at 2 and pushes the speaker to 3.
void NewGuideView::putBelowTalk(const Ref<DisplayObject>& part) {
    addChildAt(part, static_cast<std::size_t>(childIndex(_overlay.get())) + 1);
}

// The tween stops first, so no callback of a running effect can touch parts that are being
// removed. This also ends a fade of the black background and the flight of _biggerCard, neither of
// which has a hide method that stops it.
void NewGuideView::clear() {
    UpdateManager::instance().remove(_tween);
    hideTalk();
    hideFallArrow();
    hideLevelCallout();
    hideBlurText();
    hideGridTip();
    hideMoveCard();
    hideBiggerCardTip();
    hideCloseCardTip();
    removeForGood(_biggerCard);
    hideOverlay();
    setOperable(true);
}

// What touches reach

void NewGuideView::setOperable(bool operable) {
    // Blocking leaves the alpha alone, so a black background stays black. Releasing resets it, so
    // the next block is transparent again.
    _touchQuad->setVisible(!operable);
    if (operable)
        _touchQuad->setAlpha(0);
}

// An empty hole overrides the given alpha and darkens by 0.5.
void NewGuideView::showOverlay(const Rectangle& hole, double alpha) {
    _overlay->setHollowRectangle(hole, hole.isEmpty() ? 0.5 : alpha);
    _overlay->setVisible(true);
}

void NewGuideView::hideOverlay() {
    _overlay->setVisible(false);
}

// Words and arrows

void NewGuideView::showTalk(NewGuideTalkCallout::Direction direction, const std::string& name, const std::string& talk,
                            std::int32_t headID, const std::string& courseID, bool isCenter, bool isLow) {
    _talkCallout->setDirection(direction);
    _talkCallout->setData({name, talk, headID, courseID});
    // The callout is reused, so its place is set every time; otherwise one low talk would leave
    // the next one low too.
    _talkCallout->setY(height() - (isLow ? lowTalkHeight : talkHeight));
    _talkCallout->show(isCenter);
}

void NewGuideView::hideTalk() {
    _talkCallout->hide();
}

void NewGuideView::showArrow(Point tip, NewGuideArrowOne::Style style) {
    _arrowOne->setStyle(style);
    _arrowOne->setPosition(tip.x, tip.y);
    _arrowOne->setVisible(true);
    _arrowOne->play();
}

void NewGuideView::hideArrow() {
    _arrowOne->setVisible(false);
    _arrowOne->stop();
}

// The arrow rests while it falls and starts to play on landing: for a tip at (300, 400) it drops
// from (300, 0) in 0.8 seconds. Take it away with hideFallArrow(), since hideArrow() leaves the
// tween running, whose end would play a hidden arrow.
void NewGuideView::showFallArrow(Point tip) {
    _arrowOne->stop();
    _arrowOne->setStyle(NewGuideArrowOne::DOWN_STYLE);
    _arrowOne->setPosition(tip.x, 0);
    _arrowOne->setVisible(true);
    animate(_arrowOne.get(), 0.8, transition::easeIn)
        ->animate(property::y, tip.y)
        ->onComplete({_arrowOne.get(), &NewGuideArrowOne::play});
}

void NewGuideView::hideFallArrow() {
    stopEffect(_arrowOne.get());
    hideArrow();
}

void NewGuideView::showLevelCallout(Point place, const std::string& text) {
    hideLevelCallout();
    _levelCallout = put(*this, make<NewGuideLevelCallout>(), place.x, place.y);
    _levelCallout->setData(text);
    _levelCallout->show();
}

void NewGuideView::hideLevelCallout() {
    removeForGood(_levelCallout);
}

// The story

void NewGuideView::showBlackBackground(Callback<> onComplete) {
    // Visible before it is dark, so touches are kept off from the start of the fade.
    _touchQuad->setAlpha(0);
    _touchQuad->setVisible(true);
    animate(_touchQuad.get(), 0.5, transition::easeOut)->animate(property::alpha, 1)->onComplete(std::move(onComplete));
}

void NewGuideView::hideBlackBackground(Callback<> onComplete) {
    // The quad goes before the callback runs, so a callback that shows it again is not undone.
    const auto finish = [this, onComplete = std::move(onComplete)] {
        _touchQuad->setVisible(false);
        onComplete();
    };
    animate(_touchQuad.get(), 0.5, transition::easeOut)->animate(property::alpha, 0)->onComplete({this, finish});
}

// The label is reused for the next text and validated before centering, because its size depends
// on the text. The blur falls from 50 to 0 in 0.7 seconds, and only then does the wait of 2
// seconds begin, so the hint comes about 2.7 seconds after the call.
void NewGuideView::showBlurText(const std::string& text, Callback<> onComplete) {
    if (!_lbl)
        _lbl = putLabel(*this, {30, 0xFFFFFF, {.bold = true, .align = TextAlign::Center}}, "", 0, 0, storyWidth);
    _lbl->setText(text);
    _lbl->validate();
    centerIn(*_lbl, {0, 0, width(), height()});
    hideGoOn();
    const auto blur = make<BlurFilter>(50, 50);
    _lbl->setFilter(blur);
    const auto finish = [this, onComplete = std::move(onComplete)] {
        UpdateManager::instance().add(_delayCall);
        onComplete();
    };
    animate(blur.get(), 0.7, transition::easeOut)
        ->animate(property::blurX, 0)
        ->animate(property::blurY, 0)
        ->onComplete({this, finish});
}

void NewGuideView::hideBlurText() {
    if (!_lbl)
        return;
    // The tween drives the filter, not the label, so the filter is what has to be compared.
    stopEffect(_lbl->filter());
    hideGoOn();
    removeForGood(_lbl);
}

// Reached through the delayed call or directly; whichever comes second finds the label and leaves
// it.
void NewGuideView::showGoOn() {
    if (_lblGoOn)
        return;
    _lblGoOn = putLabel(*this, {24, 0xFFFFFF, {.bold = true}}, text("guide-jixu"), 0, 0);
    _lblGoOn->validate();
    _lblGoOn->setPosition(width() - 50 - _lblGoOn->width(), height() - 50 - _lblGoOn->height());
}

void NewGuideView::hideGoOn() {
    // Taken off and rewound, so that the next text gets the whole waiting time again.
    UpdateManager::instance().remove(_delayCall);
    _delayCall->restart();
    removeForGood(_lblGoOn);
}

// Cards

void NewGuideView::showCardToCardSet(std::int32_t id, Point target, Callback<> onComplete) {
    // The card fades in for 0.3 seconds, rests for 1 and flies for 0.8. The stages are chained by
    // callbacks because they share the one tween.
    removeForGood(_biggerCard);
    _biggerCard = make<BiggerCard>();
    _biggerCard->setData(DataManager::getCardByID(id));
    _biggerCard->setAlpha(0);
    addChild(_biggerCard);
    centerIn(*_biggerCard, {0, 0, width(), height()});
    const auto land = [this, onComplete = std::move(onComplete)] {
        removeForGood(_biggerCard);
        onComplete();
    };
    const auto fly = [this, target, land] {
        animate(_biggerCard.get(), 0.8, transition::easeOut)
            ->setDelay(1)
            ->animate(property::scale, 0.2)
            ->animate(property::x, target.x)
            ->animate(property::y, target.y)
            ->animate(property::alpha, 0.1)
            ->onComplete({this, land});
    };
    animate(_biggerCard.get(), 0.3)->animate(property::alpha, 1)->onComplete({this, fly});
}

void NewGuideView::showGridTip(const Rectangle& area) {
    _gridTip->setPosition(area.x, area.y);
    _gridTip->setSize(area.width, area.height);
    putBelowTalk(_gridTip);
    _gridTip->play();
}

void NewGuideView::hideGridTip() {
    _gridTip->stop();
    _gridTip->removeFromParent();
}

void NewGuideView::showMoveCard(const Value& card, Point start, Point target) {
    removeForGood(_moveCardControl);
    // Card and hand share a container so that one tween moves both. It takes no touches, so the
    // player can grip the real card beneath it.
    _moveCardControl = make<Container>();
    _moveCardControl->setTouchable(false);
    putBelowTalk(_moveCardControl);
    put(*_moveCardControl, make<BaseCardItemRenderer>(), 0, 0)->setData(card);
    putPicture(*_moveCardControl, "hand", "guide", 45, 90);
    slideCard(start, target);
}

// One round waits 0.3 seconds, slides for 0.7 and fades for 0.3, then calls this method again. It
// goes on until the tween is stopped or taken by another effect.
void NewGuideView::slideCard(Point start, Point target) {
    _moveCardControl->setPosition(start.x, start.y);
    _moveCardControl->setAlpha(1);
    const auto again = [this, start, target] { slideCard(start, target); };
    const auto fade = [this, again] {
        animate(_moveCardControl.get(), 0.3)->animate(property::alpha, 0)->onComplete({this, again});
    };
    animate(_moveCardControl.get(), 0.7)
        ->setDelay(0.3)
        ->animate(property::x, target.x)
        ->animate(property::y, target.y)
        ->onComplete({this, fade});
}

void NewGuideView::hideMoveCard() {
    if (!_moveCardControl)
        return;
    // The loop must end before the container goes, since its callbacks use the member without a
    // check.
    stopEffect(_moveCardControl.get());
    removeForGood(_moveCardControl);
}

void NewGuideView::showBiggerCardTip(const Value& card, Point place, NewGuideBiggerCardTip::Style style) {
    putBelowTalk(_biggerCardTip);
    _biggerCardTip->hideTip();
    _biggerCardTip->setData(card);
    _biggerCardTip->setStyle(style);
    _biggerCardTip->setPosition(place.x, place.y);
    // The tip starts at the size of a small card: 400 wide over a face of 100 gives a scale of
    // 0.25, which then grows to 1.
    _biggerCardTip->setScaleX(BaseCardItemRenderer::faceWidth / _biggerCardTip->width());
    _biggerCardTip->setScaleY(BaseCardItemRenderer::faceHeight / _biggerCardTip->height());
    const auto explain = [this] {
        _biggerCardTip->showTip();
        dispatchEventWith("ShowBiggerCard");
    };
    animate(_biggerCardTip.get(), 0.7, transition::easeOutBack)
        ->animate(property::scaleX, 1)
        ->animate(property::scaleY, 1)
        ->animate(property::x, centered(width(), _biggerCardTip->width()))
        ->animate(property::y, centered(height(), _biggerCardTip->height()) - 100)
        ->onComplete({this, explain});
}

void NewGuideView::hideBiggerCardTip() {
    if (!_biggerCardTip->parent())
        return;
    stopEffect(_biggerCardTip.get());
    _biggerCardTip->hideTip();
    _biggerCardTip->removeFromParent();
}

void NewGuideView::showCloseCardTip(const std::string& tip) {
    hideCloseCardTip();
    // The label hangs on the stage itself, so this view must be on the stage when the method is
    // called. The shifted rectangle puts the label's middle 235 below that of the screen.
    _lblCloseCard = putLabel(*stage(), {26}, tip, 0, 0);
    _lblCloseCard->validate();
    centerIn(*_lblCloseCard, {0, 235, width(), height()});
}

void NewGuideView::hideCloseCardTip() {
    removeForGood(_lblCloseCard);
}

}
