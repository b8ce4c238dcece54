#pragma once

#include "engine/lists/DragDropManager.h"
#include "ui/windows/Panel.h"

namespace game {

/// A framed place on which the player drops cards, pets and the like. All of it takes the drop, also where it is empty
/// and when its background is hidden.
///
/// `acceptDrops("Pet", {this, &PetWin::onPetDropped})` is all that most places need. Any other control, a list above
/// all, becomes a target by `DragDropManager::acceptDrops`.
class DropCanvas : public Canvas {
public:
    void acceptDrops(std::string format, EventCallback onDrop) {
        DragDropManager::acceptDrops(*this, std::move(format), std::move(onDrop));
    }

    DisplayObject* hitTest(Point local) override;
};

}
