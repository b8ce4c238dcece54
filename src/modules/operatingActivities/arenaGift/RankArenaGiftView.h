#pragma once

#include "modules/operatingActivities/arenaGift/ArenaWinsView.h"
#include "ui/rewards/AwardList.h"

namespace game {

/// The encounter arena: the rewards for the first number of victories.
class RankArenaGiftView : public ArenaWinsView {
public:
    RankArenaGiftView()
        : ArenaWinsView(
              {"Activity/ordeal_arena", "operatingActivities_goOrArena", FeatureLinks::RankArenaOpening::Encounter}) {}

protected:
    Ref<List> createList() override;
    void showGifts(const std::vector<Ref<WinsGiftData>>& gifts) override;

private:
    const Ref<AwardList> _awards = make<AwardList>(10);
};

}
