#pragma once

#include "core/SharedObjects.h"
#include "data/records/Decks.h"
#include "modules/cardSet/parts/CardSetKitListPopup.h"

namespace game {

class CardSetModel;

/// The deck chooser before a fight. The server fights with the deck that is chosen here; the start of a fight names
/// none. The player can also go on to the deck editor.
///
/// Events: "change_kit_success" with the chosen deck's name whenever the decks are known anew; "openCardSetWin" when
/// the player goes to the editor, and from then on "closeCardSetWin" each time that the editor is closed, also when it
/// was opened elsewhere.
class EditorCardSetKitListPopup : public BaseCardSetKitListPopup {
public:
    static constexpr const char* CHANGE_KIT_SUCCESS = "change_kit_success";

    static EditorCardSetKitListPopup& instance() { return SharedObjects::get<EditorCardSetKitListPopup>(); }
    void open();
    /// Null until the first deck is there.
    Ref<CardSetKitData> currentKit() const;

protected:
    void initialize() override;
    void onConfirmKit() override;

private:
    static CardSetModel& model();
    void onEdit();
    void onEditorClosed() { dispatchEventWith("closeCardSetWin"); }
    void onDecksKnown();
};

}
