#pragma once

#include "engine/lists/List.h"
#include "modules/fish/FishRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// The day's quests, and the chest that fills while they are done.
///
/// Events, bubbling: "GetDayTaskRewardRequest" with the kind of fish, "GetGiftRequest" with 1.
class DayTaskPopup : public Popup {
public:
    DayTaskPopup() : Popup(POPUP_TWO) {}
    void setDay(const FishDayData& day);

protected:
    void initialize() override;
    void onAddedToStage() override;
    void draw() override;

private:
    void addChest();
    void showChest();

    const Ref<Collection> _quests = make<Collection>();
    std::int32_t _chestStatus = FishDayTaskData::Open;
    Ref<Image> _chest;
    Ref<Image> _greyChest;
    Ref<CustomLabel> _percent;
};

}
