#pragma once

#include "data/FeatureLinks.h"
#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"
#include "modules/activities/DetailText.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/operatingActivities/ActivityStates.h"

namespace game {

/// What the day's victories in an arena give, with a button that leads there. It is seen once the server has answered.
class ArenaWinsView : public ActivityPage {
public:
    using State = ArenaWinsState;

    void setData(const Ref<ArenaWinsState>& activity);

protected:
    struct Arena {
        const char* title;
        const char* button;
        FeatureLinks::RankArenaOpening opening;
    };
    explicit ArenaWinsView(const Arena& arena);

    void initialize() override;
    /// The list of what there is to win, in its own height.
    virtual Ref<List> createList() = 0;
    virtual void showGifts(const std::vector<Ref<WinsGiftData>>& gifts) = 0;

private:
    void goToArena();

    const Arena _arena;
    Ref<PeriodLabel> _period;
    Ref<DetailText> _detail;
    Ref<CustomLabel> _wins;
};

}
