#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/rewards/BaseItemItemRenderer.h"

namespace game {

/// An item that the player owns, in a cell that is seen also when it is empty: with its count in the lower corner and
/// its enchant level in the upper one. A single tap selects it, a double tap is told.
class SlotItemRenderer : public BaseItemItemRenderer {
public:
    static constexpr double SIZE = 82;

protected:
    struct Look {
        double side = SIZE;
        /// Among the items' pictures.
        const char* background = "unlock-bg";
        int numSize = 32;
        /// From the right edge to the enchant level.
        double levelInset = 8;
    };
    explicit SlotItemRenderer(const Look& look);

    void initialize() override;
    void commitData() override;
    /// A single piece and a level of 0 are not written.
    void showOwned(std::int32_t num, std::int32_t level);

    Ref<Image> _imgBackground;
    Ref<CustomLabel> _lblNum;
    Ref<CustomLabel> _lblIntensifyLv;

private:
    const Look _look;
};

}
