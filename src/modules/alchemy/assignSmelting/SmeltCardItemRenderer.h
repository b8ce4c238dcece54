#pragma once

#include "ui/cards/DragCardItemRenderer.h"

namespace game {

/// A card to forge, dragged into the forge. Until the player is old enough it is dark and says so.
class SmeltCardItemRenderer : public DragCell<EnabledCardItemRenderer> {
public:
    static constexpr const char* FORMAT = "SmeltCard";

    SmeltCardItemRenderer() : DragCell(FORMAT, {200, 272}) {}

protected:
    void initialize() override;
    void commitData() override;
};

}
