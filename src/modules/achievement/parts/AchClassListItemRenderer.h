#pragma once

#include "ui/lists/TaskListItemRenderer.h"

namespace game {

/// A class of achievements, marked while one of them can be claimed.
class AchClassListItemRenderer : public TaskListItemRenderer {
public:
    static constexpr double WIDTH = 240;

    AchClassListItemRenderer() { setSize(WIDTH, 50); }

protected:
    void initialize() override;
    void commitData() override;
};

}
