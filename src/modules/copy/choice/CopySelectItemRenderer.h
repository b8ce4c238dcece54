#pragma once

#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A dungeon to choose from, a `CopyData`. A tap selects it.
///
/// Event, bubbling: "onClickStart" with the dungeon for a tap on the selected one.
class CopySelectItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 451;
    static constexpr double HEIGHT = 240;

    CopySelectItemRenderer() { setSize(WIDTH, HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;
    void onTap() override;

private:
    Ref<Image> _picture;
    Ref<Image> _frame;
    Ref<Image> _lock;
};

}
