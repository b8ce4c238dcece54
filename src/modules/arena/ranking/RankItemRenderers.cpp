/*
 * Lays out one ranking row as six centred labels. The labels are made once and then refilled,
 * either from the row's player in commitData or with the head's words through showTexts. Both ways
 * share the same column widths, which keeps the head in line with the rows.
 */
#include "modules/arena/ranking/RankItemRenderers.h"

#include "data/DataManager.h"
#include "modules/arena/ranking/ArenaRankModel.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// Names need the most.
constexpr std::array columnWidths = {90.0, 260.0, 130.0, 130.0, 130.0, 130.0};

// A class that the table does not know is shown by its number.
std::string classOf(const RankUnitVO& player) {
    const Ref<CareerData> career = DataManager::tables.careerMap.find(player.careerId);
    return career ? career->name : std::to_string(player.careerId);
}

/// Each ranking fills only the points of its own kind of fight.
std::string pointsOf(const RankUnitVO& player) {
    const std::int32_t points = player.point1v1 != 0 ? player.point1v1 : player.point2v2;
    return points != 0 ? std::to_string(points) : "";
}

}

void RankItemRenderers::initialize() {
    StripedItemRenderer::initialize();
    // showTexts writes to these by index, so it can be called only once they exist.
    for (std::size_t i = 0; i < Columns().size(); ++i)
        _columns.push_back(put(*this, make<CustomLabel>(), 0, 0));
}

void RankItemRenderers::showTexts(const Columns& texts, std::uint32_t color) {
    double x = 0;
    for (std::size_t i = 0; i < texts.size(); ++i) {
        CustomLabel& label = *_columns[i];
        label.setTextFormat(20, color);
        label.setText(texts[i]);
        // Leaves 4 free on either side. Since fitting may scale the label, its size is multiplied
        // by its scale before it is centred.
        shrinkToFit(label, columnWidths[i] - 8);
        label.setPosition(x + centered(columnWidths[i], label.width() * label.scaleX()),
                          centered(HEIGHT, label.height() * label.scaleY()));
        // The six widths add up to 870, which is WIDTH; a change to one needs a change to another.
        x += columnWidths[i];
    }
}

void RankItemRenderers::commitData() {
    StripedItemRenderer::commitData();
    const auto player = data().as<RankUnitVO>();
    if (!player)
        return;
    showTexts({std::to_string(player->rank), player->userName, classOf(*player), pointsOf(*player),
               std::to_string(player->winRate), std::to_string(player->power)});
}

}
