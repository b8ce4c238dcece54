#pragma once

#include "engine/controls/TextInput.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks for a new deck's name, and tells the player what is wrong with it.
///
/// Event: "Confirm" with a name that can be taken.
class CardSetCreateKitPopup : public Popup {
public:
    static constexpr std::size_t longestName = 8;

    CardSetCreateKitPopup();
    void reset() { _name->setText({}); }

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    void onConfirm();

    const Ref<TextInput> _name = make<TextInput>();
};

}
