#pragma once

#include "engine/controls/ProgressBar.h"
#include "engine/lists/List.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

class CardSchoolModel;

/// The rewards for owning most of a series and all of it: those that are due next, and how far the player is.
///
/// Events: "giveGiftRequset", the player wants to collect them.
class CardSchoolGiftsPopup : public BaseAlert {
public:
    explicit CardSchoolGiftsPopup(const CardSchoolModel& model);

    /// Shows the model's series and what is known of its rewards.
    void update();

protected:
    void initialize() override;

private:
    void addMark(std::size_t tier, std::uint32_t color);

    const CardSchoolModel& _model;
    Ref<CustomLabel> _title;
    const Ref<List> _gifts = make<List>();
    const Ref<ProgressBar> _bar = make<ProgressBar>();
    Ref<CustomLabel> _rate;
    Ref<CustomButton> _btnCollect;
    std::array<Ref<Image>, 2> _chests;
};

}
