#pragma once

#include "engine/display/Stage.h"

namespace engine {

/// Shows things above everything else on the stage, the latest on top. A modal pop-up lies on an overlay that keeps
/// touches from what is below. However a pop-up leaves the screen, its overlay goes with it.
class PopUpManager {
public:
    using OverlayFactory = std::function<Ref<DisplayObject>()>;

    struct Options {
        bool isModal = true;
        /// Stays in the middle when the stage or the pop-up changes its size.
        bool isCentered = true;
        /// The default one when empty.
        OverlayFactory overlay;
    };

    /// Where pop-ups go: the stage on which the first control appeared, unless another is set.
    static void setStage(Stage* stage);
    static Stage* stage();
    /// What lies under modal pop-ups, stretched over the stage; an invisible rectangle unless the theme says otherwise.
    static void setOverlayFactory(OverlayFactory factory);

    /// Adding what is already shown changes nothing.
    static void add(const Ref<DisplayObject>& popUp, const Options& options);
    static void add(const Ref<DisplayObject>& popUp) { add(popUp, Options()); }
    static void remove(const Ref<DisplayObject>& popUp, bool dispose = false);
    static bool isPopUp(const DisplayObject* popUp);
    static DisplayObject* top();
    static void center(DisplayObject& popUp);
};

}
