#pragma once

#include "engine/lists/List.h"
#include "modules/map/MapRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/StyleLabel.h"
#include "ui/windows/Window.h"

namespace game {

/// A chapter: its stages, the player's stamina, and the chest with the stars.
///
/// Events: "openFightWin" with the `ArmyInfoData` of an open stage; "openNextMap" with a chapter's id; "openBuyOrder";
/// "openSetStar"; "returnToCity"; "Close" when the player goes back to the world.
class WarpathWin : public Window {
public:
    WarpathWin();

    void setMapData(const Ref<ChapterData>& chapter);

    /// The next `nextMapBtnLight` makes the way to the next chapter glow.
    void setLightType(bool isDue) { _isLightDue = isDue; }
    void nextMapBtnLight();
    /// Stars fly from a stage into the chest, one after the other. Tells each that lands.
    void setStarTween(int count, std::int32_t stage, const Callback<>& onLanded);

    // The guide points at these.
    Ref<CustomButton> nextMapBtn;
    /// Counted from 0; null while it is not shown.
    ListCell* stageCell(int index) const { return _stages ? _stages->cellAt(index) : nullptr; }

protected:
    void initialize() override;
    void draw() override;
    void onClose() override;

private:
    void createStamina();
    void createStages();
    void createWays();
    void createChest();
    void commitChapter();
    void commitStamina();
    void commitStars();
    void onUpdateValue(const Value& change);
    void onStageTapped(const Ref<ArmyInfoData>& stage);
    Point centerOf(std::int32_t stage) const;

    Ref<ChapterData> _chapter;
    bool _isLightDue = false;

    Ref<CustomLabel> _title;
    Ref<CustomLabel> _stamina;
    Ref<CustomButton> _addStamina;
    Ref<CustomLabel> _recovery;
    Ref<List> _stages;
    Ref<CustomButton> _previousMapBtn;
    Ref<CustomButton> _chest;
    Ref<CustomLabel> _starCount;
};

}
