#pragma once

#include "data/records/Awards.h"
#include "engine/lists/Collection.h"
#include "modules/fish/FishRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The player's aquarium and the fry that can be bought.
///
/// Services: "openFishBox"; "buyFish" with a kind {fid}; "sellFish" with {pid, is_bat}, all ripe ones when `is_bat` is
/// 1; "fishSpeedUp" feeds the fish {pid}, "oneRipe" all; "fishRecord"; "getDayTaskReward" with the quest's {fid}.
///
/// Events: "GetBaseFishInfoResult" when the whole aquarium was read; "UpdateFishItem" after a purchase or sale;
/// "UpdateFishItemTimeRequest" when all have grown; "FishSpeedUpResult" with the `pid` of the fish that was fed;
/// "OpenFishRecordResult" with a `FishRecordData`.
class FishModel : public ServerModel {
public:
    /// Minutes of growth that a garnet buys.
    static inline int fodderRate = 5;
    /// What it costs to feed a fish that would take so long to grow.
    static std::int32_t fodderPrice(std::int32_t seconds);

    void initialize() override;

    /// `BaseFishInfoVO`, in the order in which they are offered.
    const Ref<Collection>& allBaseFishCollection() const { return _fry; }
    const std::vector<Ref<FishInfoVO>>& allNowFishArray() const { return _fish; }
    const FishDayData& day() const { return *_day; }

private:
    void onOpened(const Ref<FishBoxListData>& box);
    void onTraded(const Ref<FishBoxListData>& box);
    void onFed(const Ref<ActionResult>& reply, const Value& sent);
    void onRecord(const Ref<FishRecordData>& record);
    void onQuestReward(const Value& reply);
    void takeFish(const Ref<FishBoxListData>& box);

    const Ref<Collection> _fry = make<Collection>();
    std::vector<Ref<FishInfoVO>> _fish;
    Ref<FishDayData> _day = make<FishDayData>();
};

}
