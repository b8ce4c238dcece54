#pragma once

#include "core/ResourceManager.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// The picture of an item, framed while it is selected. An empty slot takes no touches.
class BaseItemItemRenderer : public BaseListItemRenderer {
public:
    BaseItemItemRenderer() { setSize(70, 70); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;
    /// The picture's name; empty for an empty slot.
    virtual std::string iconName() const;

    Ref<Image> _imgIcon;
    Ref<Image> _imgSelected;
};

class BasePetItemItemRenderer : public BaseItemItemRenderer {
protected:
    std::string iconName() const override;
};

}
