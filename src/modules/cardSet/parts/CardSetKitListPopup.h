#pragma once

#include "engine/lists/List.h"
#include "ui/windows/Popup.h"

namespace game {

/// The list of decks, to choose one.
///
/// Events: "ChangeKit" with the chosen `CardSetKitInfoData`, or null.
class BaseCardSetKitListPopup : public Popup {
public:
    BaseCardSetKitListPopup() : Popup(POPUP_TWO) {}

    void setListDataProvider(Ref<Collection> kits) { _list->setDataProvider(std::move(kits)); }
    const Value& listSelectedItem() const { return _list->selectedItem(); }
    /// Null leaves the choice as it is.
    void setListSelectedItem(const Value& kit);
    CustomButton* btnConfirm() const { return _btnConfirm.get(); }

protected:
    static constexpr double buttonsTop = 430;

    void initialize() override;
    virtual void onConfirmKit() { dispatchEventWith("ChangeKit", listSelectedItem()); }

private:
    const Ref<List> _list = make<List>();
    Ref<CustomButton> _btnConfirm;
};

/// The same, where decks can be made and deleted. A screen that offers neither hides the two buttons.
///
/// Events, besides: "CreateKit"; "DeleteKit" with the chosen deck, once the player has agreed.
class CreateCardSetKitListPopup : public BaseCardSetKitListPopup {
public:
    CustomButton* btnCreate() const { return _btnCreate.get(); }
    CustomButton* btnDelete() const { return _btnDelete.get(); }

protected:
    void initialize() override;

private:
    void onDelete();

    Ref<CustomButton> _btnCreate;
    Ref<CustomButton> _btnDelete;
};

}
