#pragma once

#include "engine/controls/ImageLoader.h"
#include "modules/scene/NavitionData.h"
#include "ui/controls/CustomButton.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// An entry of the navigation bar: an icon, with a badge while something waits there. Choosing it takes the badge away.
class SceneNavitionItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 102;
    static constexpr double HEIGHT = 99;

    SceneNavitionItemRenderer();
    void setSelected(bool selected) override;

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomButton> _btnIcon;
    Ref<ImageLoader> _imgFlag;
};

}
