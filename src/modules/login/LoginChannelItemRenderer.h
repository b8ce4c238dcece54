#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A game server to tap, with a mark for new or busy.
class LoginChannelItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double cellWidth = 250;
    static constexpr double cellHeight = 70;

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _background;
    Ref<Image> _mark;
    Ref<CustomLabel> _name;
};

}
