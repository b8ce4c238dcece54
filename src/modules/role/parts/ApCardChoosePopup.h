#pragma once

#include "engine/lists/List.h"
#include "engine/lists/PickerList.h"
#include "modules/role/parts/ApCardChooseConfirmPopup.h"
#include "ui/windows/Window.h"

namespace game {

/// Shows the cards of which an item gives one.
///
/// Events: "ClickGetCardRequest" with the id of the card that the player has chosen and confirmed, "PickCareerChange"
/// with the race to show.
class ApCardChoosePopup : public Window {
public:
    ApCardChoosePopup() : Window("", WINDOW2) {}

    List* lstCard() const { return _lstCard.get(); }
    /// The next offer begins at its first card, with all races.
    void reset();
    void hideConfirmPopup() { _confirm->removeFromParent(); }

protected:
    void initialize() override;
    void onClose() override;

private:
    void askFor(std::int32_t card);

    const Ref<List> _lstCard = make<List>();
    const Ref<PickerList> _pickCareer = make<PickerList>();
    const Ref<ApCardChooseConfirmPopup> _confirm = make<ApCardChooseConfirmPopup>();
    std::int32_t _card = 0;
};

}
