#pragma once

#include "core/Engine.h"

namespace game {

/// The seven screen layers, stacked on the root object. Pop-ups on the stage itself lie above them all.
class LayerManager {
public:
    static void initialize(Container* root);
    /// Lets go of the layers, and of the shared objects, at the end of the program.
    static void dispose();

    /// The city.
    static Container* scene();
    /// Controls that stay above the city.
    static Container* ui();
    /// The full window shown by the registry, the login and character creation.
    static Container* fullWindow();
    /// The window shown by the registry, and the pop-ups that windows open over themselves.
    static Container* window();
    static Container* battle();
    static Container* chat();
    /// The guide, reward lists and the developers' message log.
    static Container* modal();

    /// Of the first five layers only the given one stays visible. Chat and modal layer are never hidden.
    static void onlyShowLayer(Container* layer);
    static void hideAllLayer();
    static void showAllLayer();
};

}
