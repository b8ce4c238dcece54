#pragma once

#include "modules/fish/items/FishItemRenderer.h"
#include "modules/fish/parts/BuyFodderPopup.h"
#include "modules/fish/parts/DayTaskPopup.h"
#include "modules/fish/parts/FishButtomCanvas.h"
#include "modules/fish/parts/FishRecordPopup.h"
#include "modules/fish/parts/FishUserResCanvas.h"
#include "ui/effects/LoopingClip.h"
#include "ui/windows/Window.h"

namespace game {

/// The aquarium with the player's fish, above the fry that are for sale. A growing fish can be fed, a ripe one is sold
/// by a tap.
///
/// Events: "SellFishRequest" and "OneSellFishRequest" with {pid, is_bat}, "OpenRecordRequest", and those that bubble
/// from its parts and pop-ups: "BuyFishFryRequest" with {fid}, "FishSpeedUpRequest" with {pid}, "OneRipeRequest",
/// "GetDayTaskRewardRequest" and "GetGiftRequest" with the number of what is claimed.
class FishView : public Window {
public:
    FishView() : Window("fish") {}

    /// New fish appear; those that are gone turn into silver.
    void onSetNowFish(const std::vector<Ref<FishInfoVO>>& fish);
    void updateAllFishItemTime(const std::vector<Ref<FishInfoVO>>& fish);
    /// The fish with this `pid` was fed.
    void fishSpeedUp(std::int32_t pid);
    void updateDayTaskPopup(const FishDayData& day);
    void fillFishRecord(const Ref<FishRecordData>& record);

    FishButtomCanvas* fishButtomCanvas() const { return _fishButtomCanvas.get(); }

protected:
    void initialize() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    void addButtons();
    Ref<LoopingClip> addMark(const CustomButton& button);

    Ref<FishItemRenderer> cellOf(std::int32_t pid) const;
    void addFishToBox(const Ref<FishInfoVO>& fish);
    void markRipeFish();
    void addBubble();

    void tapFish(const FishItemRenderer& cell);
    void sellAll();
    void ripenAll();

    Ref<Control> _tank;
    Ref<Control> _bubbles;
    int _seconds = 0;
    std::vector<Ref<FishItemRenderer>> _cells;
    Ref<CustomButton> _btnSell;
    Ref<CustomButton> _btnDayTask;
    Ref<LoopingClip> _ripeMark;
    Ref<LoopingClip> _questMark;
    const Ref<FishButtomCanvas> _fishButtomCanvas = make<FishButtomCanvas>();
    const Ref<BuyFodderPopup> _fodder = make<BuyFodderPopup>();
    const Ref<FishRecordPopup> _record = make<FishRecordPopup>();
    const Ref<DayTaskPopup> _dayTask = make<DayTaskPopup>();
};

}
