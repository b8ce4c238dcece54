/*
 * Creates the fixed stack of containers on the root and hands them out by their place in one
 * array. Until initialize has run, and again after dispose, the accessors give null and the calls
 * that show or hide layers must not be used.
 */
#include "core/LayerManager.h"

#include "core/SharedObjects.h"

#include <array>

namespace game {

namespace {

// The order is the stacking order, the last on top, and the accessors below rely on these
// positions.
constexpr std::array layerNames = {"SceneLayer",  "UILayer",   "FullWindowLayer", "WindowLayer",
                                   "BattleLayer", "ChatLayer", "ModalLayer"};
// Counts from the bottom, so a new layer put among the first five has to raise it.
constexpr std::size_t hideableLayers = 5;

std::array<Ref<Container>, layerNames.size()> layers;

void setVisible(bool visible) {
    for (std::size_t i = 0; i < hideableLayers; ++i)
        layers[i]->setVisible(visible);
}

}

void LayerManager::initialize(Container* root) {
    for (std::size_t i = 0; i < layers.size(); ++i) {
        layers[i] = make<Container>();
        layers[i]->setName(layerNames[i]);
        root->addChild(layers[i]);
    }
}

void LayerManager::dispose() {
    SharedObjects::clear();
    // Each place is emptied before its layer is disposed, so code run by that no longer gets the
    // dying layer from an accessor.
    for (Ref<Container>& layer : layers)
        if (const Ref<Container> gone = std::exchange(layer, nullptr))
            gone->removeFromParent(true);
}

Container* LayerManager::scene() {
    return layers[0].get();
}

Container* LayerManager::ui() {
    return layers[1].get();
}

Container* LayerManager::fullWindow() {
    return layers[2].get();
}

Container* LayerManager::window() {
    return layers[3].get();
}

Container* LayerManager::battle() {
    return layers[4].get();
}

Container* LayerManager::chat() {
    return layers[5].get();
}

Container* LayerManager::modal() {
    return layers[6].get();
}

void LayerManager::onlyShowLayer(Container* layer) {
    hideAllLayer();
    layer->setVisible(true);
}

void LayerManager::hideAllLayer() {
    setVisible(false);
}

void LayerManager::showAllLayer() {
    setVisible(true);
}

}
