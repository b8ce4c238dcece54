/*
 * Wraps a card renderer of the same size, 126 by 163, as a drop target with its own hint.
 */
#include "modules/alchemy/awaken/AwakenDropCardToBox.h"

#include "core/ResourceManager.h"

namespace game {

AwakenDropCardToBox::AwakenDropCardToBox(const char* hint) {
    setSize(126, 163);
    setName(hint);
    _material->setText(text(hint));
}

void AwakenDropCardToBox::initialize() {
    setBackground(nullptr);
    addChild(_material);
    // Passes the tap on, so listeners need to know only the box.
    _material->addEventListener(ControlsEvent::TAP, this, [this] { dispatchEventWith(ControlsEvent::TAP); });
}

}
