#pragma once

#include "data/records/Items.h"
#include "ui/rewards/SlotItemRenderer.h"

namespace game {

/// A cell of the bag. Empty and locked cells can be tapped as well, and wings show whether they are broken.
class RoleItemItemRenderer : public SlotItemRenderer {
public:
    RoleItemItemRenderer() : RoleItemItemRenderer(Look(), 20) {}

protected:
    /// The size is that of the text in an empty equipment slot.
    RoleItemItemRenderer(const Look& look, int nameSize) : SlotItemRenderer(look), _nameSize(nameSize) {}

    /// The item that is shown; other features show records of their own.
    virtual Ref<RoleItemData> dataVO() const { return data().as<RoleItemData>(); }
    void initialize() override;
    void commitData() override;
    virtual void updateBackground();

    Ref<Image> _imgBroken;
    Ref<CustomLabel> _lblEquipType;

private:
    const int _nameSize;
};

}
