#pragma once

#include "engine/lists/PickerList.h"
#include "modules/arena/ranking/ArenaRankModel.h"
#include "modules/arena/ranking/RankRewardCanvas.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/FullWindow.h"

namespace game {

/// The arena's ranking in full. The rows follow the model; the player's own place and points are those that were known
/// when the window opened.
///
/// Event: "rankListRequest" with {type}, which bubbles.
class ArenaRankListWin : public FullWindow {
public:
    explicit ArenaRankListWin(const Ref<ArenaRankModel>& ranking);

protected:
    void initialize() override;
    void onAddedToStage() override;
    void draw() override;
    void onClose() override { removeFromParent(); }

private:
    void addPickers();
    void addRows();
    void addFooter();
    Ref<PickerList> addPicker(double x, std::vector<Value> entries);
    void ask(std::int32_t type);
    void onTypePicked();
    void onRequestFailed();
    std::int32_t pickedType() const { return _pickType->selectedItem()["rank"].toInt(); }

    const Ref<ArenaRankModel> _ranking;
    const Ref<RankRewardCanvas> _rewards = make<RankRewardCanvas>();
    /// The list from which the player's own numbers come.
    Ref<RankListVO> _opened;
    std::int32_t _askedType = 0;

    Ref<Container> _content;
    Ref<CustomLabel> _ownRank;
    Ref<CustomLabel> _ownPoints;
    Ref<CustomLabel> _updated;
    Ref<PickerList> _pickType;
};

}
