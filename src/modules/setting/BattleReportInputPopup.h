#pragma once

#include "engine/controls/TextInput.h"
#include "ui/windows/Popup.h"

namespace game {

/// Developers type the key of a battle here, to see it again. Event "Confirm" with the key.
class BattleReportInputPopup : public Popup {
protected:
    void initialize() override;

private:
    void onConfirm();

    Ref<TextInput> _key;
};

}
