#pragma once

#include "modules/corps/CorpsRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

#include <span>

namespace game {

/// A member in one of the guild's two tables. The player himself stands out in blue, the chosen one in red.
class CorpsPlayerItemRenderer : public StripedItemRenderer {
public:
    enum class Style { Members, Depot };

    explicit CorpsPlayerItemRenderer(Style style);
    /// Puts the names of the table's columns over a list that begins at `x`.
    static void putCaptions(Container& parent, Style style, double x, double y);

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;

private:
    struct Column;
    static std::span<const Column> columnsOf(Style style);

    const Style _style;
    std::vector<Ref<CustomLabel>> _labels;
};

}
