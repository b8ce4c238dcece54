#pragma once

#include "engine/lists/ScrollText.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// The privileges of a VIP level. The player scrolls what is longer than the page.
class VipSpetialItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 420;
    static constexpr double HEIGHT = 392;

    VipSpetialItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<ScrollText> _text;
};

}
