#pragma once

#include "modules/activities/ActivityPage.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/miner/MinerData.h"
#include "ui/controls/CustomButton.h"
#include "ui/text/AddImageLabel.h"
#include "ui/text/CountdownLabel.h"
#include "ui/text/ScrollingLog.h"

#include <array>

namespace game {

/// The mine. Its stars are its level: one at first, and another for each miner who was hired.
///
/// Events: "hireLordRequest", "getLordRewardRequest".
class MinerView : public ActivityPage {
public:
    void setSelectedData(const Value& event) override;
    void setData(const Ref<MinerData>& mine);
    /// Plays the effect of a find.
    void effectReward();

protected:
    void initialize() override;
    void draw() override;

private:
    void addLog();
    void addStars();
    void addButtons();
    void showHire();

    Ref<MinerData> _mine;
    /// From when until when, as the server words it.
    std::string _dates;
    const Ref<PeriodLabel> _period = make<PeriodLabel>(PeriodLabel::Caption::Words);
    /// Tells the end of the event.
    const Ref<CountdownLabel> _timeLeft = make<CountdownLabel>();
    const Ref<ScrollingLog> _log = make<ScrollingLog>(ScrollingLog::Rules{.atOnce = 5});
    Ref<AddImageLabel> _lblInfo;
    std::array<Ref<Image>, 8> _stars;
    Ref<CustomLabel> _lblHires;
    Ref<CustomButton> _btnHire;
    Ref<CustomButton> _btnCollect;
};

}
