/*
 * Keeps the list of open pop-ups, each paired with its overlay if it has one, and lets the display
 * tree decide when one closes. addPopUp lays the overlay and then the pop-up on the target and
 * listens for "removedFromStage". Closing by removePopUp, by removePopUpsOf or through a departing
 * parent raises that event, and forget then drops the entry and the overlay. The stage handed to
 * initialize carries the resize listener and the change events, so it has to be set first.
 */
#include "core/CustomPopUpManager.h"

#include "core/GameConfig.h"

#include <stdexcept>

namespace game {

namespace {

struct OpenPopUp {
    Ref<DisplayObject> popUp;
    Ref<DisplayObject> overlay;
};

std::vector<OpenPopUp> popUps;
Ref<Stage> popUpStage;

auto find(const DisplayObject* popUp) {
    return std::ranges::find_if(popUps, [&](const OpenPopUp& open) { return open.popUp.get() == popUp; });
}

void onStageResize() {
    for (const OpenPopUp& open : popUps)
        if (open.overlay)
            open.overlay->setSize(popUpStage->stageWidth(), popUpStage->stageHeight());
}

// Kept as one object, so that the callback handed to removeEventListener is the one that was
// added.
const EventCallback resizeListener(&onStageResize);

void onRemovedFromStage(Event& event);
const EventCallback removedListener(&onRemovedFromStage);

// An unknown pop-up is passed over without an event, so a second call for the same one does no
// harm.
void forget(const DisplayObject* popUp) {
    const auto found = find(popUp);
    if (found == popUps.end())
        return;
    // The copy holds both objects once the entry is gone. The entry goes first, so that whatever
    // the overlay's removal or the change event sets off no longer finds this pop-up open.
    const OpenPopUp closed = *found;
    popUps.erase(found);
    closed.popUp->removeEventListener("removedFromStage", removedListener);
    if (closed.overlay)
        closed.overlay->removeFromParent(true);
    if (popUps.empty())
        popUpStage->removeEventListener("resize", resizeListener);
    popUpStage->dispatchEventWith(CustomPopUpManager::CHANGED);
}

void onRemovedFromStage(Event& event) {
    // The list and the parent both give up their references below, so this one keeps the object
    // alive until the end.
    const Ref<DisplayObject> popUp(static_cast<DisplayObject*>(event.currentTarget));
    forget(popUp.get());
    // It went along with its parent, with which it would come back.
    popUp->removeFromParent();
}

Ref<DisplayObject> blackQuad(double alpha) {
    // The size is provisional, since addPopUp stretches the overlay over the game's area.
    auto quad = make<Quad>(100, 100, 0x000000);
    quad->setAlpha(alpha);
    return quad;
}

}

void CustomPopUpManager::initialize(Stage* stage) {
    popUps.clear();
    popUpStage = stage;
}

Stage* CustomPopUpManager::stage() {
    return popUpStage.get();
}

void CustomPopUpManager::addPopUp(DisplayObject* popUp, Container* parent, bool isModal, bool isCentered,
                                  OverlayFactory customOverlayFactory) {
    if (parent && !parent->stage())
        return;
    if (isPopUp(popUp)) {
        // An entry without a parent is stale. It is dropped before the pop-up is entered anew, or
        // the list would hold it twice.
        if (popUp->parent())
            return;
        forget(popUp);
    }
    Container* const target = parent ? parent : popUpStage.get();
    OpenPopUp open{popUp, nullptr};
    if (isModal) {
        open.overlay = customOverlayFactory ? customOverlayFactory() : defaultOverlayFactory();
        open.overlay->setSize(GameConfig::gameWidth, GameConfig::gameHeight);
        // Added before the pop-up, so that it lies beneath it and above what the target already
        // holds.
        target->addChild(open.overlay);
        // It covers the whole screen, wherever the parent lies.
        const Point corner = target->globalToLocal({0, 0});
        open.overlay->setPosition(corner.x, corner.y);
    }
    // Entered before it is added, so that code run by addChild already finds it open. The removal
    // listener comes only afterwards, which is why a closing in between has to be noticed by the
    // parent.
    popUps.push_back(open);
    target->addChild(popUp);
    // Building its parts may have closed it again.
    if (popUp->parent() != target)
        return forget(popUp);
    popUp->addEventListener("removedFromStage", removedListener);
    popUpStage->addEventListener("resize", resizeListener);
    if (isCentered)
        centerPopUp(popUp, parent);
    popUpStage->dispatchEventWith(CHANGED);
}

void CustomPopUpManager::addDimmed(DisplayObject* popUp, Container* parent) {
    addPopUp(popUp, parent, true, true, &blackOverlayFactory);
}

void CustomPopUpManager::removePopUp(DisplayObject* popUp, bool dispose) {
    if (!isPopUp(popUp))
        throw std::invalid_argument("Display object is not a pop-up.");
    // The list is not touched here: leaving the stage raises the event that leads to forget.
    popUp->removeFromParent(dispose);
}

void CustomPopUpManager::removePopUpsOf(const Container* parent) {
    // Goes through a copy, because each removal erases an entry from the list by way of the event.
    for (const OpenPopUp& open : std::vector(popUps))
        if (open.popUp->parent() == parent)
            open.popUp->removeFromParent();
}

bool CustomPopUpManager::isPopUp(const DisplayObject* popUp) {
    return find(popUp) != popUps.end();
}

bool CustomPopUpManager::hasPopUps(const Container* screen) {
    return std::ranges::any_of(popUps, [screen](const OpenPopUp& open) {
        // A screen may be a pop-up itself, and does not count as lying on itself.
        return open.popUp.get() != screen && screen->contains(open.popUp.get());
    });
}

void CustomPopUpManager::centerPopUp(DisplayObject* popUp, Container* parent) {
    const double width = parent ? parent->width() : popUpStage->stageWidth();
    const double height = parent ? parent->height() : popUpStage->stageHeight();
    // In the parent's coordinates: a pop-up 400 wide on a parent 960 wide gets x = (960 - 400) / 2
    // = 280. One larger than its parent gets a negative position and juts out equally on both
    // sides.
    popUp->setPosition((width - popUp->width()) / 2, (height - popUp->height()) / 2);
}

Ref<DisplayObject> CustomPopUpManager::defaultOverlayFactory() {
    return blackQuad(0);
}

Ref<DisplayObject> CustomPopUpManager::blackOverlayFactory() {
    return blackQuad(0.5);
}

}
