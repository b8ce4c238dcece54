/*
 * Puts one content on the stage through the pop-up manager, without its centring, and does the
 * sizing and positioning itself. While it is open, events of stage and content lead back to the
 * layout or to closing. Closing only asks the manager to remove the content; the removal event
 * then clears the state, drops the listeners and dispatches "close". So the end is the same
 * whoever removed it.
 */
#include "engine/controls/PopUpPlacement.h"

#include "engine/controls/PopUpManager.h"

namespace engine {

PopUpPlacement::~PopUpPlacement() {
    if (_content)
        PopUpManager::remove(std::exchange(_content, nullptr));
}

void PopUpPlacement::open(const Ref<DisplayObject>& content, DisplayObject*) {
    Stage* const stage = PopUpManager::stage();
    if (!content || !stage || _content == content)
        return;
    // The previous content is closed, and its "close" dispatched, before the new one is stored.
    close();
    _content = content;
    _givenSize = {};
    _touchId.reset();
    PopUpManager::add(content, {.isModal = true, .isCentered = false});
    // The content may have left the stage while it was being added; then nothing is listened to
    // and the placement counts as closed.
    if (!PopUpManager::isPopUp(content.get())) {
        _content = nullptr;
        return;
    }
    content->addEventListener("removedFromStage", this, &PopUpPlacement::onContentRemoved);
    content->addEventListener("resize", this, &PopUpPlacement::layOut);
    stage->addEventListener("resize", this, &PopUpPlacement::layOut);
    stage->addEventListener(TouchEvent::type, this, &PopUpPlacement::onStageTouch);
    stage->addEventListener("back", this, &PopUpPlacement::onBack);
    layOut();
}

void PopUpPlacement::close() {
    // Passes a reference of its own, because onContentRemoved empties the member while the removal
    // is still going on.
    if (_content)
        PopUpManager::remove(Ref(_content));
}

void PopUpPlacement::onContentRemoved() {
    // A listener may let go of the last reference to this placement, so it holds itself until the
    // end of the method.
    const Ref<PopUpPlacement> keepAlive(this);
    // Emptied before "close" is dispatched, so listeners find the placement closed and may open
    // something again.
    const Ref<DisplayObject> content = std::exchange(_content, nullptr);
    content->removeEventListener("removedFromStage", this, &PopUpPlacement::onContentRemoved);
    content->removeEventListener("resize", this, &PopUpPlacement::layOut);
    if (Stage* stage = PopUpManager::stage()) {
        stage->removeEventListener("resize", this, &PopUpPlacement::layOut);
        stage->removeEventListener(TouchEvent::type, this, &PopUpPlacement::onStageTouch);
        stage->removeEventListener("back", this, &PopUpPlacement::onBack);
    }
    dispatchEventWith("close");
}

void PopUpPlacement::setMargins(const Padding& margins) {
    if (_margins == margins)
        return;
    _margins = margins;
    layOut();
}

void PopUpPlacement::setSide(Side side) {
    if (_side == side)
        return;
    _side = side;
    layOut();
}

void PopUpPlacement::setFillWidth(bool fill) {
    if (_fillWidth == fill)
        return;
    _fillWidth = fill;
    layOut();
}

void PopUpPlacement::layOut() {
    const Stage* const stage = PopUpManager::stage();
    if (!_content || !stage || _layingOut)
        return;
    // Fitting changes the content's size, whose "resize" event calls this method again; the flag
    // stops that recursion.
    _layingOut = true;
    fit({_margins.left, _margins.top, std::max(0.0, stage->stageWidth() - _margins.horizontal()),
         std::max(0.0, stage->stageHeight() - _margins.vertical())});
    _layingOut = false;
    _content->setPosition(contentX(stage->stageWidth(), _content->width()),
                          (stage->stageHeight() - _content->height()) / 2);
}

void PopUpPlacement::fit(const Rectangle& space) {
    if (auto* control = dynamic_cast<Control*>(_content.get())) {
        // The limits are set before validating, so that a control measures itself within the free
        // space.
        control->setMaxSize(space.width, space.height);
        if (_fillWidth)
            control->setMinSize(space.width, control->minHeight());
        control->validate();
    }
    // A size that the content was given stays its wish, so that it grows back when there is room again.
    const Point size{_content->width(), _content->height()};
    // A size other than the one set last time is a new wish of the content. A plain object 600
    // wide in a space of 400 is cut to 400; when the space grows to 500, 400 is still the given
    // size, so the wish stays 600 and it becomes 500 wide.
    if (size != _givenSize)
        _wantedSize = size;
    if (const double width = std::min(_wantedSize.x, space.width); width != size.x)
        _content->setWidth(width);
    if (const double height = std::min(_wantedSize.y, space.height); height != size.y)
        _content->setHeight(height);
    _givenSize = {_content->width(), _content->height()};
}

// On a stage 1000 wide, content of 300 goes to 100 on the left, 600 on the right and 350 in the
// centre. Content of 600 does not fit in a half: the limits then put it at 0 or 400, against the
// edge of the stage.
double PopUpPlacement::contentX(double stageWidth, double contentWidth) const {
    const double half = stageWidth / 2;
    const double besideContent = (half - contentWidth) / 2;
    switch (_side) {
    case Side::Left:
        return std::max(0.0, besideContent);
    case Side::Right:
        return std::min(stageWidth - contentWidth, half + besideContent);
    case Side::Center:
        break;
    }
    return half - contentWidth / 2;
}

bool PopUpPlacement::isOutside(const Touch& touch) const {
    // What was opened from the content is closed first.
    if (PopUpManager::top() != _content.get())
        return false;
    if (touch.isOver(_content.get()))
        return false;
    // Parts of the content may stand out over its edge.
    const auto* container = dynamic_cast<const Container*>(_content.get());
    // Asks what the touch really hits, and counts it as inside when that is the content or belongs
    // to it.
    return !container || !container->contains(_content->stage()->hitTest(touch.position));
}

void PopUpPlacement::onStageTouch(TouchEvent& event) {
    const Touch& touch = event.touch;
    if (!_content || !_content->isOnStage())
        return;
    // Closing needs a touch that both begins and ends outside, so a drag out of the content does
    // not close it.
    if (touch.phase == TouchPhase::Began)
        _touchId = isOutside(touch) ? std::optional(touch.id) : std::nullopt;
    else if (touch.phase == TouchPhase::Ended && std::exchange(_touchId, std::nullopt) == touch.id && isOutside(touch))
        close();
}

void PopUpPlacement::onBack(Event& event) {
    if (event.isDefaultPrevented() || PopUpManager::top() != _content.get())
        return;
    // Marks the event as used, so that other listeners that check for this leave it alone.
    event.preventDefault();
    close();
}

}
