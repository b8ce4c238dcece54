#pragma once

#include "core/Engine.h"

namespace game {

/// Shows everything that floats above a screen: alerts, waiting boxes, tips, windows. A modal pop-up lies on an overlay
/// that catches all touches beneath it, and that leaves together with it, however it leaves.
///
/// Event on the stage: "popUpsChanged" when one has opened or closed.
class CustomPopUpManager {
public:
    static constexpr const char* CHANGED = "popUpsChanged";
    using OverlayFactory = Ref<DisplayObject> (*)();

    /// The stage on which pop-ups without a parent are shown.
    static void initialize(Stage* stage);
    static Stage* stage();

    /// Puts the object on top of the parent, or of the stage. One that is already open stays as it is, and on a parent
    /// that has left the screen nothing opens. It is centred by the size that it has at this moment. Taking the object
    /// off the screen closes it, and so does taking its parent off.
    static void addPopUp(DisplayObject* popUp, Container* parent = nullptr, bool isModal = false,
                         bool isCentered = true, OverlayFactory customOverlayFactory = nullptr);
    template <class Kind>
    static void addPopUp(const Ref<Kind>& popUp, Container* parent = nullptr, bool isModal = false,
                         bool isCentered = true, OverlayFactory customOverlayFactory = nullptr) {
        addPopUp(static_cast<DisplayObject*>(popUp.get()), parent, isModal, isCentered, customOverlayFactory);
    }
    /// The usual way for what a screen asks or shows: in the middle, with everything beneath it dimmed and out of
    /// reach.
    static void addDimmed(DisplayObject* popUp, Container* parent = nullptr);
    template <class Kind>
    static void addDimmed(const Ref<Kind>& popUp, Container* parent = nullptr) {
        addDimmed(static_cast<DisplayObject*>(popUp.get()), parent);
    }
    /// Throws `std::invalid_argument` when the object is no open pop-up; ask `isPopUp` where that can be.
    static void removePopUp(DisplayObject* popUp, bool dispose = false);
    /// Closes all that lie on this parent.
    static void removePopUpsOf(const Container* parent);
    static bool isPopUp(const DisplayObject* popUp);
    /// One lies on this screen, or on a part of it.
    static bool hasPopUps(const Container* screen);
    static void centerPopUp(DisplayObject* popUp, Container* parent = nullptr);

    /// Invisible, but it blocks touches all the same.
    static Ref<DisplayObject> defaultOverlayFactory();
    /// Dims what lies beneath.
    static Ref<DisplayObject> blackOverlayFactory();
};

}
