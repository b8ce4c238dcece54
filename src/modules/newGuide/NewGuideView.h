#pragma once

#include "core/View.h"
#include "modules/newGuide/parts/NewGuideBiggerCardTip.h"
#include "modules/newGuide/parts/NewGuideGridTip.h"
#include "modules/newGuide/parts/NewGuideLevelCallout.h"
#include "modules/newGuide/parts/NewGuideOverlay.h"
#include "ui/hud/NewGuideArrowOne.h"
#include "ui/hud/NewGuideTalkCallout.h"

namespace game {

/// All that the new-player guide shows and covers, above every screen but below pop-ups. It knows no chapter: whoever
/// leads the player shows each part and hides it again. A touch that is caught here still reaches the stage.
///
/// All places are those of the stage. What is already shown is shown anew in its place, and hiding what is not shown
/// does nothing. Whatever fades, falls or flies does so one at a time: the next one cuts off the one before, which then
/// calls nobody back.
///
/// Event: "ShowBiggerCard" when the card of `showBiggerCardTip` has grown and explains itself.
class NewGuideView : public View {
public:
    /// False keeps the player from touching anything under this layer; true also takes away a black background.
    void setOperable(bool operable);
    /// Hides everything and lets the player do as he likes.
    void clear();

    /// Darkens the screen and lets touches through in the hole only. Without a hole nothing gets through; with `alpha`
    /// 0 the screen looks as before.
    void showOverlay(const Rectangle& hole = {}, double alpha = 0.5);
    void hideOverlay();

    /// Somebody speaks, above the hand of a battle or over it: see `NewGuideTalkCallout`.
    void showTalk(NewGuideTalkCallout::Direction direction, const std::string& name, const std::string& talk,
                  std::int32_t headID, const std::string& courseID = {}, bool isCenter = false, bool isLow = false);
    void hideTalk();

    /// The arrow's tip is at the point.
    void showArrow(Point tip, NewGuideArrowOne::Style style = NewGuideArrowOne::DOWN_STYLE);
    void hideArrow();
    /// The same with an arrow that drops there from the top of the screen.
    void showFallArrow(Point tip);
    void hideFallArrow();

    void showLevelCallout(Point place, const std::string& text);
    void hideLevelCallout();

    /// The screen turns black, which also keeps touches off, and back.
    void showBlackBackground(Callback<> onComplete = {});
    void hideBlackBackground(Callback<> onComplete = {});
    /// Story text in the middle of the screen comes into focus. Some time later the player is told how to go on.
    void showBlurText(const std::string& text, Callback<> onComplete = {});
    void hideBlurText();
    void showGoOn();
    void hideGoOn();

    /// A new card appears in the middle of the screen and flies to the point.
    void showCardToCardSet(std::int32_t id, Point target, Callback<> onComplete);
    /// A blinking frame, which catches the touches in it.
    void showGridTip(const Rectangle& area);
    void hideGridTip();
    /// A hand shows over and over how a card is dragged. The points are where the card's corner lies.
    void showMoveCard(const Value& card, Point start, Point target);
    void hideMoveCard();
    /// A small card at this place grows large, and its numbers are explained.
    void showBiggerCardTip(const Value& card, Point place, NewGuideBiggerCardTip::Style style);
    void hideBiggerCardTip();
    /// Tells how to leave a card's tip, above which it lies.
    void showCloseCardTip(const std::string& tip);
    void hideCloseCardTip();

protected:
    void initialize() override;

private:
    /// The one effect from now on.
    Tween* animate(RefCounted* object, double seconds, Transition transition = transition::linear);
    void stopEffect(const RefCounted* object);
    /// Above whatever keeps touches off, below whoever speaks.
    void putBelowTalk(const Ref<DisplayObject>& part);
    void slideCard(Point start, Point target);

    Ref<Quad> _touchQuad;
    Ref<NewGuideOverlay> _overlay;
    Ref<NewGuideTalkCallout> _talkCallout;
    Ref<NewGuideArrowOne> _arrowOne;
    Ref<NewGuideGridTip> _gridTip;
    Ref<NewGuideBiggerCardTip> _biggerCardTip;
    // These exist while they are shown.
    Ref<NewGuideLevelCallout> _levelCallout;
    Ref<Container> _moveCardControl;
    Ref<BiggerCard> _biggerCard;
    Ref<CustomLabel> _lbl;
    Ref<CustomLabel> _lblGoOn;
    Ref<CustomLabel> _lblCloseCard;
    Ref<Tween> _tween;
    Ref<DelayedCall> _delayCall;
};

}
