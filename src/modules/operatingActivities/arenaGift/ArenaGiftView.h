#pragma once

#include "modules/operatingActivities/arenaGift/ArenaWinsView.h"

namespace game {

/// The ranked ladder: a box for each number of victories.
class ArenaGiftView : public ArenaWinsView {
public:
    ArenaGiftView()
        : ArenaWinsView(
              {"Activity/glory_arena", "operatingActivities_goArena", FeatureLinks::RankArenaOpening::Ladder}) {}

protected:
    Ref<List> createList() override;
    void showGifts(const std::vector<Ref<WinsGiftData>>& gifts) override;

private:
    const Ref<List> _boxes = make<List>();
};

}
