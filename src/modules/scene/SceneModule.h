#pragma once

#include "core/Module.h"
#include "modules/scene/SceneController.h"

namespace game {

/// The city, from which every feature is opened. It is on screen from its creation to the end of the program, under
/// everything else. Chat comes before it, because the city listens to it; all other features come after it, because the
/// city hears the changes of the player's values.
///
/// A feature is opened by the view's event "TapNavition" with one of the `CityKeys`. Other features find the controls
/// of the view by name: buttons, buildings and the chat strip go by the keys that they send, and there are "navition",
/// the bar with its entries, "userPanel", and "broadcast", the announcements. Battles borrow that and the chat strip.
///
/// The chat opens over everything else, so it is told "Open" instead of being shown as a window.
///
/// What the module hears is listed in `ModuleEvents`.
class SceneModule : public ModuleOf<SceneModel, SceneView, SceneController> {
public:
    static constexpr const char* NAME = "scene";

    void initialize() override;
};

}
