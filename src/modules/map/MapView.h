#pragma once

#include "core/View.h"
#include "modules/map/chapter/WarpathWin.h"
#include "modules/map/stage/FightNpcWin.h"
#include "modules/map/stars/SetStarWin.h"
#include "modules/map/world/WorldMapWin.h"

namespace game {

/// The world map fills the screen. Over it open a chapter, a stage of that, and the exchange of stars.
class MapView : public View {
public:
    Kind kind() const override { return Kind::FullWindow; }

    const Ref<WorldMapWin> worldMapWin = make<WorldMapWin>();
    const Ref<WarpathWin> warpathWin = make<WarpathWin>();
    const Ref<FightNpcWin> fightNpcWin = make<FightNpcWin>();
    const Ref<SetStarWin> setStarWin = make<SetStarWin>();

    void setWarpathWin(const Ref<ChapterData>& chapter);
    void setFightNpcAward(const Ref<StageAwards>& awards);
    void setStarData(const Ref<Collection>& chapters);

protected:
    void initialize() override;
};

}
