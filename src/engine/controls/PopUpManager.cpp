/*
 * Keeps a list of the open pop-ups, each with its optional overlay, in the order in which they
 * were added. Adding puts the overlay and then the pop-up on the stage, and only then records them
 * and starts listening. Closing works the other way round: the pop-up leaves the stage, and its
 * event removes the record and the overlay. Resize events of the stage or a pop-up lead to a new
 * placement.
 */
#include "engine/controls/PopUpManager.h"

#include "engine/controls/Control.h"
#include "engine/display/Quad.h"

namespace engine {

namespace {

Ref<DisplayObject> clearOverlay() {
    const auto overlay = make<Quad>(100, 100, 0x000000);
    overlay->setAlpha(0);
    return overlay;
}

/// The pop-ups of the running program, and the one who listens to them.
class OpenPopUps : public RefCounted {
public:
    struct Entry {
        Ref<DisplayObject> popUp;
        Ref<DisplayObject> overlay;
        bool isCentered;
    };

    auto find(const DisplayObject* popUp) {
        return std::ranges::find(entries, popUp, [](const Entry& entry) { return entry.popUp.get(); });
    }

    // Runs for a removal by the manager and for one by anybody else, which is how the overlay goes
    // in both cases.
    void onRemoved(Event& event) {
        const auto found = find(static_cast<DisplayObject*>(event.currentTarget));
        if (found == entries.end())
            return;
        // The copy holds the pop-up and overlay after the entry is erased. Erasing before the
        // overlay is removed keeps the list right for code that runs during that removal.
        const Entry entry = *found;
        entries.erase(found);
        entry.popUp->removeEventListener("removedFromStage", this, &OpenPopUps::onRemoved);
        entry.popUp->removeEventListener("resize", this, &OpenPopUps::onPopUpResize);
        if (entry.overlay)
            entry.overlay->removeFromParent(true);
    }

    void onPopUpResize(Event& event) {
        if (const auto found = find(static_cast<DisplayObject*>(event.currentTarget)); found != entries.end())
            place(*found);
    }

    void onStageResize() {
        // Walks over a copy, because centring validates controls, and what that sets off may
        // change the list.
        for (const Entry& entry : std::vector(entries))
            place(entry);
    }

    void place(const Entry& entry) {
        if (entry.overlay && stage)
            entry.overlay->setSize(stage->stageWidth(), stage->stageHeight());
        if (entry.isCentered)
            PopUpManager::center(*entry.popUp);
    }

    std::vector<Entry> entries;
    // Held weakly, so the manager does not keep the stage alive; users of it check for null.
    WeakRef<Stage> stage;
    PopUpManager::OverlayFactory overlayFactory = clearOverlay;
};

OpenPopUps& open() {
    static const Ref<OpenPopUps> popUps = make<OpenPopUps>();
    return *popUps;
}

}

void PopUpManager::setStage(Stage* stage) {
    if (Stage* previous = open().stage.get())
        previous->removeEventListener("resize", &open(), &OpenPopUps::onStageResize);
    open().stage = WeakRef<Stage>(stage);
    open().entries.clear();
    if (stage)
        stage->addEventListener("resize", &open(), &OpenPopUps::onStageResize);
}

Stage* PopUpManager::stage() {
    return open().stage.get();
}

void PopUpManager::setOverlayFactory(OverlayFactory factory) {
    open().overlayFactory = factory ? std::move(factory) : clearOverlay;
}

void PopUpManager::add(const Ref<DisplayObject>& popUp, const Options& options) {
    Stage* const stage = PopUpManager::stage();
    if (!stage || !popUp || isPopUp(popUp.get()))
        return;
    OpenPopUps::Entry entry{popUp, nullptr, options.isCentered};
    if (options.isModal) {
        entry.overlay = options.overlay ? options.overlay() : open().overlayFactory();
        // The overlay goes in before the pop-up, so it lies under it but above what was on the
        // stage before.
        stage->addChild(entry.overlay);
    }
    stage->addChild(popUp);
    // Building its parts may have closed it again.
    if (!popUp->isOnStage()) {
        if (entry.overlay)
            entry.overlay->removeFromParent(true);
        return;
    }
    // Recorded only once it is known to have stayed on the stage. The removal listener is not
    // there before this, which is why an early closing is handled by hand above.
    open().entries.push_back(entry);
    popUp->addEventListener("removedFromStage", &open(), &OpenPopUps::onRemoved);
    popUp->addEventListener("resize", &open(), &OpenPopUps::onPopUpResize);
    open().place(entry);
}

// Only takes the pop-up off the stage; the bookkeeping follows in onRemoved.
void PopUpManager::remove(const Ref<DisplayObject>& popUp, bool dispose) {
    if (isPopUp(popUp.get()))
        popUp->removeFromParent(dispose);
}

bool PopUpManager::isPopUp(const DisplayObject* popUp) {
    return open().find(popUp) != open().entries.end();
}

DisplayObject* PopUpManager::top() {
    return open().entries.empty() ? nullptr : open().entries.back().popUp.get();
}

void PopUpManager::center(DisplayObject& popUp) {
    const Stage* const stage = PopUpManager::stage();
    if (!stage)
        return;
    // Validates first, so that the size used below is the current one and not that of an earlier
    // layout.
    if (auto* control = dynamic_cast<Control*>(&popUp))
        control->validate();
    // Rounded to whole units: on a stage of 800 by 600, a pop-up of 300 by 201 lands at 250 and
    // 200.
    popUp.setPosition(std::round((stage->stageWidth() - popUp.width()) / 2),
                      std::round((stage->stageHeight() - popUp.height()) / 2));
}

}
