#pragma once

#include "engine/controls/Control.h"
#include "engine/controls/Skin.h"
#include "engine/display/WheelEvent.h"
#include "engine/lists/AxisMotion.h"
#include "engine/lists/ScrollBar.h"

#include <array>
#include <deque>

namespace engine {

/// `Auto` lets the player scroll when the content is larger than the view, `On` also when it fits. Code can always
/// scroll.
enum class ScrollPolicy { Off, On, Auto };
/// `Float` shows the bars over the content while it moves, `Always` beside it.
enum class ScrollBarDisplay { None, Float, Always };

/// A view onto content that may be larger than the view. The player drags and throws it, pulls it elastically beyond
/// its edges, or turns the mouse wheel over it. A touch that moves less than a few units stays a tap for what lies
/// under the finger.
///
/// Positions count from the content's left top corner. They lie outside 0 to the maximum while the content is pulled
/// beyond an edge.
///
/// Events: "scroll" whenever a position, a maximum or the view's size has changed; "scrollStart" when the player or an
/// animation begins to move the content, "scrollComplete" when it has come to rest.
class Scroller : public Control, public Animatable {
public:
    double horizontalScrollPosition() const { return _horizontal.position; }
    double verticalScrollPosition() const { return _vertical.position; }
    void setHorizontalScrollPosition(double position) { scrollToPosition(position, place().y); }
    void setVerticalScrollPosition(double position) { scrollToPosition(place().x, position); }
    /// Up to date with all changes so far.
    double maxHorizontalScrollPosition();
    double maxVerticalScrollPosition();
    /// A place beyond an edge is shown for a moment, from where the content returns. Without seconds the content jumps
    /// there at once, and at most to the edge.
    void scrollToPosition(double horizontal, double vertical, double seconds = 0);

    /// Pages are as large as the view. While an animation runs, the page that it leads to counts.
    int horizontalPageIndex() const { return pageIndex(_horizontal); }
    int verticalPageIndex() const { return pageIndex(_vertical); }
    int horizontalPageCount();
    int verticalPageCount();
    void scrollToPage(int horizontal, int vertical, double seconds = 0);
    /// The same for content whose pages all lie in one direction, whichever it is.
    int pageIndex() const { return horizontalPageIndex() + verticalPageIndex(); }
    int pageCount() { return horizontalPageCount() + verticalPageCount() - 1; }
    void turnToPage(int page, double seconds = 0) { scrollToPage(page, page, seconds); }
    /// A scroll ends on a whole page, one page further at most.
    bool isSnappingToPages() const { return _snapping; }
    void setSnapToPages(bool snap);

    bool isScrolling() const { return _scrolling; }
    /// Ends throws and animations where they are.
    void stopScrolling();

    ScrollPolicy horizontalScrollPolicy() const { return _horizontal.policy; }
    void setHorizontalScrollPolicy(ScrollPolicy policy) { setPolicy(_horizontal, policy); }
    ScrollPolicy verticalScrollPolicy() const { return _vertical.policy; }
    void setVerticalScrollPolicy(ScrollPolicy policy) { setPolicy(_vertical, policy); }

    ScrollBarDisplay scrollBarDisplay() const { return _barDisplay; }
    void setScrollBarDisplay(ScrollBarDisplay display);
    using ScrollBarFactory = std::function<Ref<ScrollBar>(ScrollDirection)>;
    void setScrollBarFactory(ScrollBarFactory factory);

    const Skin& background() const { return _background; }
    void setBackground(Skin background);
    const Padding& padding() const { return _padding; }
    void setPadding(const Padding& padding);

    /// The player's scroll goes on by itself; the clock calls this.
    void advanceTime(double seconds) override;
    DisplayObject* hitTest(Point local) override;
    void validate() override;

protected:
    Scroller();

    /// What moves. Its children are what the player scrolls.
    Container& content() const { return *_content; }
    /// Finds the size of the content for a view; a side of the view that is not-a-number follows from the content.
    virtual Point layOutContent(Point view) = 0;
    /// A part of the content comes into view. Called after each layout and each scroll.
    virtual void showContent(const Rectangle&) {}
    Point viewSize() const { return {_horizontal.view, _vertical.view}; }
    /// The content is another one now, seen from its begin.
    void startOver();
    /// Lists are laid out on screen only: their cells have no looks and sizes elsewhere.
    bool isWaitingForStage() const { return !isInitialized() || (!isOnStage() && isInvalid()); }
    /// What is seen stays in place while its position in the content changes.
    void shiftContent(Point distance);

    void initialize() override;
    void draw() override;
    void onRemovedFromStage() override;
    RefCounted& shared() override { return *this; }

private:
    struct Axis {
        ScrollPolicy policy = ScrollPolicy::Auto;
        double position = 0;
        double max = 0;
        double view = 0;
        AxisMotion motion;
        Ref<ScrollBar> bar;
        /// The player's finger moves the content in this direction.
        bool dragged = false;
        double dragStart = 0;
        /// Page on which the finger went down.
        int startPage = 0;

        bool canDrag() const { return policy == ScrollPolicy::On || (policy == ScrollPolicy::Auto && max > 0); }
        double clamped(double place) const { return std::clamp(place, 0.0, max); }
        bool isBeyondEdge() const { return position < 0 || position > max; }
    };
    struct Sample {
        double time;
        Point position;
    };
    /// The touch that is or may become a scroll.
    struct Finger {
        int id;
        Point start;
        std::deque<Sample> samples;

        void move(double time, Point position);
        Point velocity() const;
    };

    std::array<Axis*, 2> axes() { return {&_horizontal, &_vertical}; }
    static int pageCount(const Axis& axis);
    static int pageIndex(const Axis& axis);
    static double pagePosition(const Axis& axis, int page);
    void setPolicy(Axis& axis, ScrollPolicy policy);
    void layOut();
    /// Room around the view: padding, and bars that stand beside it.
    Padding frame() const;
    /// Takes on a new length, and gives the position that goes with it.
    double setExtent(Axis& axis, double view, double content);

    void createBars();
    void updateBars();
    void fadeBars(double alpha, double seconds);

    Point place() const { return _awaitedPlace.value_or(Point{_horizontal.position, _vertical.position}); }
    void moveTo(double horizontal, double vertical);
    void glide(Axis& axis, double place, double seconds);
    void beginScroll();
    /// Lets go of the content: it coasts, returns from beyond an edge or goes on to a whole page.
    void release(Axis& axis, double velocity);
    void endScrollAtRest();
    double restingPlace(const Axis& axis) const;

    void onTouch(const Touch& touch);
    void onStageTouch(TouchEvent& event);
    void onTouchTaken(const Value& taker);
    void onWheel(WheelEvent& event);
    void drag(const Touch& touch);
    void beginDrag(const Touch& touch, bool horizontal, bool vertical);
    void letGo(Point velocity);
    bool isDragging() const { return _horizontal.dragged || _vertical.dragged; }

    Axis _horizontal, _vertical;
    Ref<Container> _view;
    Ref<Container> _content;
    Skin _background;
    Padding _padding;
    ScrollBarFactory _barFactory;
    ScrollBarDisplay _barDisplay = ScrollBarDisplay::Float;
    Ref<Tween> _barFade;
    std::optional<Finger> _finger;
    /// On the clock from the step of the wheel that turns a page until no other has come for a moment.
    Ref<DelayedCall> _wheelTurns;
    /// Somebody took the touch before this object heard it begin.
    bool _touchAlreadyTaken = false;
    bool _snapping = false;
    bool _scrolling = false;
    /// Where to scroll as soon as the content is laid out.
    std::optional<Point> _awaitedPlace;
};

}
