#pragma once

#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/explore/ExploreFloorCanvas.h"
#include "modules/explore/ExploreFloorPointRewardPopup.h"
#include "modules/explore/ExploreHunter.h"
#include "modules/explore/ExploreRewardPopup.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// The treasures, the boxes for many hunts, and a button for one and for ten of them.
///
/// Events: "ExploreOneRequest", "ExploreTenRequest"; "GetExploreAwardRequest" with {pose_id}.
class ExploreView : public ActivityPage {
public:
    void setSelectedData(const Value& event) override;
    void setData(const Ref<DisInfoVO>& hunt);
    /// Lets the hunter loose, then tells what was found.
    void showEffect(const Ref<DisResultVO>& found);
    /// The next hunt may begin.
    void endHunt();
    /// Shows what was in a box, from 0 on.
    void onShowExploreFloorReward(std::size_t box);

protected:
    void initialize() override;
    void draw() override;

private:
    void addTreasures();
    void addPrices();
    void addButtons();
    void hunt(const char* event);
    void updateButtons();
    void onBoxTapped(std::size_t box);
    std::vector<Point> targets(const DisResultVO& found) const;
    void showFound(const DisResultVO& found);

    Ref<DisInfoVO> _hunt;
    bool _isHunting = false;
    const Ref<PeriodLabel> _period = make<PeriodLabel>(PeriodLabel::Caption::Words);
    Ref<List> _lstReward;
    const Ref<ExploreFloorCanvas> _exploreFloorCanvas = make<ExploreFloorCanvas>();
    Ref<AddImageLabel> _lblOwn;
    Ref<CustomLabel> _lblHunts;
    Ref<AddImageLabel> _lblPrice;
    Ref<CustomLabel> _lblLeft;
    Ref<CustomButton> _btnOne;
    Ref<CustomButton> _btnTen;
    const Ref<ExploreHunter> _hunter = make<ExploreHunter>();
    const Ref<ExploreRewardPopup> _rewardPopup = make<ExploreRewardPopup>();
    const Ref<ExploreFloorPointRewardPopup> _boxPopup = make<ExploreFloorPointRewardPopup>();
};

}
