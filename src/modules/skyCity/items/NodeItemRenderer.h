#pragma once

#include "modules/map/chapter/MapItemRenderer.h"
#include "ui/windows/Panel.h"

namespace game {

/// A force of the sky city, with how well the player has mastered it.
class NodeItemRenderer : public MapItemRenderer {
public:
    static constexpr double CELL_HEIGHT = 150;

    NodeItemRenderer() { setSize(WIDTH, CELL_HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Panel> _plate;
    Ref<CustomLabel> _mastery;
};

}
