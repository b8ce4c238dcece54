#pragma once

#include "engine/lists/List.h"
#include "engine/lists/PickerList.h"
#include "modules/cardsManual/CardsManualModel.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Window.h"

namespace game {

/// The cards of a category in rows, and two pickers to choose another one.
///
/// Events: "openCollectionCardRequest" with what the model's service takes.
class CardsManualView : public ViewOf<Window, CardsManualModel> {
public:
    CardsManualView() : ViewOf("cards-collection", WINDOW2) {}

    /// Shows what the model has, the cards of this category.
    void showCards(std::int32_t category);
    /// Another category was chosen in vain: the pickers name the one that is shown.
    void chooseShown();

protected:
    void initialize() override;

private:
    Ref<PickerList> addPicker(double x, double width, const Ref<Collection>& entries);
    void addAcademyButton();
    void onTypeChosen();
    void onCategoryChosen();

    Ref<Control> _completionPlate;
    Ref<CustomLabel> _completion;
    Ref<CustomButton> _btnAcademy;
    Ref<PickerList> _pickType;
    Ref<PickerList> _pickCategory;
    Ref<List> _rows;
    /// 0 before the first cards are there.
    std::int32_t _category = 0;
};

}
