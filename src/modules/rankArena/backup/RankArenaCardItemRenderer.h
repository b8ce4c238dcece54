#pragma once

#include "ui/cards/DragCardItemRenderer.h"

namespace game {

/// A soldier's card to drag onto the field. One who cannot be placed is dark and stays where he is.
class RankArenaCardItemRenderer : public DragBaseCardItemRenderer {
public:
    static constexpr const char* FORMAT = "RankArenaCard";
    RankArenaCardItemRenderer() : DragBaseCardItemRenderer(FORMAT) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _disabledMask;
};

}
