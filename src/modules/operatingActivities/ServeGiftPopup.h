#pragma once

#include "engine/controls/PopUpPlacement.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/rewards/AwardList.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// What is in a gift box. A tap on a reward tells more of it, one beside the pop-up closes it.
class ServeGiftPopup : public BaseAlert {
public:
    /// Shows the rewards for a page, with which they leave. The guide allows none.
    static void show(DisplayObject& page, const std::vector<Ref<BaseAwardData>>& awards, const std::string& heading);

    ServeGiftPopup();

protected:
    void initialize() override;

private:
    const Ref<AddImageLabel> _heading = make<AddImageLabel>();
    const Ref<AwardList> _awards = make<AwardList>();
    const Ref<PopUpPlacement> _placement = make<PopUpPlacement>();
};

}
