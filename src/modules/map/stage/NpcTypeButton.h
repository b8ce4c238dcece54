#pragma once

#include "modules/map/MapRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The tab of a difficulty, whose name is its own as well.
class NpcTypeButton : public CustomButton {
public:
    NpcTypeButton();

    const Ref<ArmyLevelTypeData>& data() const { return _data; }
    /// A closed difficulty tells the level that it needs while the player's is lower.
    void setData(const Ref<ArmyLevelTypeData>& difficulty, std::int32_t level);

protected:
    void initialize() override;

private:
    Ref<ArmyLevelTypeData> _data;
    const Ref<CustomLabel> _level = make<CustomLabel>();
};

}
