#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

namespace game {

/// A player of the ranking with all that is known of him, column by column.
class RankItemRenderers : public StripedItemRenderer {
public:
    static constexpr double WIDTH = 870;
    static constexpr double HEIGHT = 38;
    using Columns = std::array<std::string, 6>;

    RankItemRenderers() { setSize(WIDTH, HEIGHT); }
    /// For the head above the rows, which is one without a player.
    void showTexts(const Columns& texts, std::uint32_t color = 0xFFFFFF);

protected:
    void initialize() override;
    void commitData() override;

private:
    std::vector<Ref<CustomLabel>> _columns;
};

}
