#pragma once

#include "engine/controls/TextInput.h"
#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// The tactics board, on which the guild's officers leave their orders.
///
/// Event: "SaveWarReport" with the text when an officer has finished; it bubbles.
class ArmyGroupWarReportCanvas : public Control {
public:
    void setData(const FamilyBattleFactionVO& faction);
    bool isEdit() const { return _isEdit; }
    /// Takes the cursor out of the board; what was written stays.
    void pause() { _txtArea->clearFocus(); }

protected:
    void initialize() override;

private:
    void setEditing(bool isEditing);
    void finish();

    const Ref<TextArea> _txtArea = make<TextArea>();
    Ref<CustomButton> _btnFinish;
    bool _isEdit = false;
};

}
