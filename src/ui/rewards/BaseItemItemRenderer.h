#pragma once

#include "core/ResourceManager.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// The picture of an item, framed while it is selected. An empty slot takes no touches. In a larger cell the picture
/// keeps its size, in the middle of the square at the cell's top.
class BaseItemItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double ICON_SIZE = 70;

    explicit BaseItemItemRenderer(Gesture gesture = Gesture::None) : BaseListItemRenderer(gesture) {
        setSize(ICON_SIZE, ICON_SIZE);
    }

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
