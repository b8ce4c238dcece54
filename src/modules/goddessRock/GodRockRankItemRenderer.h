/*
 * Declares a ranking row that is filled either from its record or, when used as the head, by a
 * call to showCaptions().
 */
#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

namespace game {

/// A row of the ranking, or its head.
class GodRockRankItemRenderer : public StripedItemRenderer {
public:
    // The sum of the three columns, 100 + 260 + 150.
    static constexpr double WIDTH = 510;

    GodRockRankItemRenderer() { setSize(WIDTH, 36); }
    void showCaptions();

protected:
    void initialize() override;
    void commitData() override;
    bool isStriped() const override;

private:
    Ref<CustomLabel> _lblOrder;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblTokens;
};

}
