#pragma once

#include "engine/lists/Scroller.h"
#include "modules/newGuide/NewGuideView.h"
#include "modules/newGuide/script/Step.h"

namespace game {

/// Keeps the guide's frame on what it is about. Screens are laid out, lists get their cells and figures walk while the
/// player looks at them, so the pointer looks again and again.
///
/// A list does not scroll while something in it is framed, and shows its beginning.
///
/// Event: "Lost" when what is framed does not come, or has gone. Meanwhile nothing can be touched.
class GuidePointer : public EventDispatcher {
public:
    explicit GuidePointer(NewGuideView& layer) : _layer(layer) {}

    /// Shows the frame of a step, if it has one, and lets the player touch what the step says.
    void pointAt(const script::Step& step);
    /// Hides everything and lets lists scroll again.
    void rest();

private:
    struct StoppedList {
        WeakRef<Scroller> list;
        ScrollPolicy horizontal;
        ScrollPolicy vertical;
    };

    void look();
    void miss();
    void show(const Rectangle& area);
    void hide();
    void stopLists(DisplayObject* object);
    void releaseLists();

    NewGuideView& _layer;
    const script::Step* _step = nullptr;
    /// Where the frame is; absent while there is nothing to frame.
    std::optional<Rectangle> _area;
    int _misses = 0;
    Ref<DelayedCall> _looking;
    std::vector<StoppedList> _stopped;
};

}
