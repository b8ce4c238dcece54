#pragma once

#include "modules/activities/ActivityPage.h"
#include "modules/wishingWell/WishingWellData.h"
#include "ui/controls/CustomButton.h"
#include "ui/text/CountdownLabel.h"
#include "ui/text/ScrollingLog.h"
#include "ui/windows/Panel.h"

namespace game {

/// The well: what a wish takes and can bring, what others have got, and the button to make one. Event:
/// "BeginWishingRequest".
class WishingWellView : public ActivityPage {
public:
    void setData(const Ref<WishingWellData>& well);
    /// The button is on while there are wishes and time.
    void updateButton();
    /// Plays the effect of a wish.
    void showWish();
    /// Time is not written off the screen.
    void remove() { _lblLeftTime->stop(); }

    /// "1 h 2 min": the two largest parts.
    static std::string formatChinaTime(int seconds);

protected:
    void initialize() override;
    void draw() override;

private:
    void addLog();
    void addWish();
    void addDescription();
    void showStake();
    void wish();

    Ref<WishingWellData> _well;
    const Ref<CountdownLabel> _lblLeftTime = make<CountdownLabel>("", &formatChinaTime);
    const Ref<ScrollingLog> _log = make<ScrollingLog>(ScrollingLog::Rules{.atOnce = 8});
    Ref<Panel> _stakePanel;
    Ref<CustomLabel> _lblConsume;
    Ref<Image> _imgConsume;
    Ref<CustomLabel> _lblGet;
    Ref<Image> _imgGet;
    Ref<CustomButton> _btnWishing;
    Ref<CustomLabel> _lblWishTime;
};

}
