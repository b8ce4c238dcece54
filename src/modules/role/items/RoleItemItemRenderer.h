#pragma once

#include "data/records/Items.h"
#include "ui/controls/CustomLabel.h"
#include "ui/rewards/BaseItemItemRenderer.h"

namespace game {

/// A cell of the bag: an item with its count, its enchant level and, for wings, whether they are broken. Empty and
/// locked cells can be tapped as well.
class RoleItemItemRenderer : public BaseItemItemRenderer {
public:
    static constexpr double SIZE = 82;

    RoleItemItemRenderer() : RoleItemItemRenderer(Look()) {}

protected:
    struct Look {
        double side = SIZE;
        const char* background = "unlock-bg";
        /// Of the text in an empty equipment slot.
        int nameSize = 20;
        /// From the right edge to the enchant level.
        double levelInset = 8;
    };
    explicit RoleItemItemRenderer(Look look);

    /// The item that is shown; other features show records of their own.
    virtual Ref<RoleItemData> dataVO() const { return data().as<RoleItemData>(); }
    void initialize() override;
    void commitData() override;
    virtual void updateBackground();

    Ref<Image> _imgBackground;
    Ref<Image> _imgBroken;
    Ref<CustomLabel> _lblNum;
    Ref<CustomLabel> _lblIntensifyLv;
    Ref<CustomLabel> _lblEquipType;

private:
    const Look _look;
};

}
