#pragma once

#include "engine/display/StageTap.h"
#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Another player's card. A tap anywhere but on the panel from which it was opened closes it.
class ArmyGroupWarPeopleDetailCanvas : public Control {
public:
    /// Everybody knows the guild of his own people.
    enum class Style { Member, Soldier };

    explicit ArmyGroupWarPeopleDetailCanvas(const DisplayObject& opener);

    void show(const FamilyBattleUserInfoVO& user, Style style, Container& screen);

protected:
    void initialize() override;
    void onRemovedFromStage() override { _tapBeside->stop(); }

private:
    struct Row {
        Ref<CustomLabel> caption;
        Ref<CustomLabel> value;
    };
    Ref<CustomLabel> _lblName;
    std::vector<Row> _rows;
    const Ref<StageTap> _tapBeside;
};

}
