#pragma once

#include "modules/arena/ranking/ArenaRankModel.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// The ranking beside the arena's room, with the player's own place. It follows the model by itself.
class ArenaRoomRankCanvas : public Canvas {
public:
    explicit ArenaRoomRankCanvas(const Ref<ArenaRankModel>& ranking);

protected:
    void initialize() override;
    void draw() override;

private:
    void showOwnRank();

    const Ref<ArenaRankModel> _ranking;
    Ref<CustomLabel> _ownTitle;
    Ref<Image> _ownBadge;
    Ref<CustomLabel> _ownRank;
};

}
