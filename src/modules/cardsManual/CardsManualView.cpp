/*
 * Shows one category of cards with two pickers, one for the type and one for the category within
 * it. Choosing a type swaps the categories and selects the first, and a chosen category goes out
 * as a request. `showCards` handles the answer, and `chooseShown` brings the pickers in line with
 * the cards on display without sending another request. The list shares the model's row
 * collection.
 */
#include "modules/cardsManual/CardsManualView.h"

#include "core/ResourceManager.h"
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/FeatureLevels.h"
#include "data/ModuleEvents.h"
#include "engine/lists/LinearLayout.h"
#include "modules/cardsManual/parts/CardManualItemPanel.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double left = 90;
constexpr double top = 70;
constexpr double contentWidth = 780;

}

void CardsManualView::initialize() {
    Window::initialize();
    _completionPlate = put(*this, make<Panel>(Panel::PANEL_THREE), {left + 2, top, 310, 40});
    _completionPlate->setVisible(false);
    _completion = putLabel(*_completionPlate, {24, 0x000000, {.align = TextAlign::Center}}, {}, 0, 5, 310);
    addAcademyButton();
    std::vector<Value> types;
    for (const char* type : {"cardSet_soldier", "cardSet_skill"})
        types.push_back(Value::dictionary({{"text", text(type)}}));
    // The type picker runs from 580 to 690 and the category picker from 710 to 870, the right edge
    // of the content.
    _pickType = addPicker(left + contentWidth - 290, 110, make<Collection>(std::move(types)));
    _pickCategory = addPicker(left + contentWidth - 160, 160, model()->armyCategories());
    // Listening starts after `addPicker` has made its first selection, so building the window
    // sends no request.
    _pickType->addEventListener("change", this, &CardsManualView::onTypeChosen);
    _pickCategory->addEventListener("change", this, &CardsManualView::onCategoryChosen);

    _rows = putList<CardManualItemPanel>(*this, make<VerticalLayout>(15), {left + 1.5, top + 55, contentWidth, 455});
    _rows->setDataProvider(model()->rows());
}

Ref<PickerList> CardsManualView::addPicker(double x, double width, const Ref<Collection>& entries) {
    const auto picker = put(*this, make<PickerList>(), x, top);
    picker->setWidth(width);
    picker->setDataProvider(entries);
    picker->setSelectedIndex(0);
    // There is nothing to choose between before the first cards are there.
    picker->setVisible(false);
    return picker;
}

void CardsManualView::addAcademyButton() {
    const auto onTap = [] { ModuleEvents::GO_TO.send(CityKeys::academy); };
    _btnAcademy = putButton(*this, CustomButton::BLUE40, text("cardSchool_xueyuan"), Callback<>(onTap));
    _btnAcademy->setVisible(false);
    // Ends at 560, which is 20 before the type picker.
    _btnAcademy->setPosition(left + contentWidth - 310 - _btnAcademy->width(), top);
}

void CardsManualView::onTypeChosen() {
    _pickCategory->setDataProvider(_pickType->selectedIndex() == 0 ? model()->armyCategories()
                                                                   : model()->skillCategories());
    // This selection raises the category picker's change, and with it the request for the new
    // type's first category.
    _pickCategory->setSelectedIndex(0);
}

void CardsManualView::onCategoryChosen() {
    // None is chosen while the categories of the other type come in.
    if (_pickCategory->selectedIndex() >= 0)
        dispatchEventWith("openCollectionCardRequest",
                          Value::dictionary({{"rid", _pickCategory->selectedItem()["rid"]}}));
}

void CardsManualView::showCards(std::int32_t category) {
    // Must be set before `chooseShown`, which steers the pickers by it.
    _category = category;
    // The answer may have come after another choice.
    chooseShown();
    _completion->setText(text("cardSet_shoujilv") + model()->total() + "%");
    _completionPlate->setVisible(true);
    _btnAcademy->setVisible(DataManager::userData->level >= FeatureLevels::cardSchool);
    _pickType->setVisible(true);
    _pickCategory->setVisible(true);
    _rows->setVerticalScrollPosition(0);
}

void CardsManualView::chooseShown() {
    // No cards have been shown yet, so there is nothing to go back to.
    if (_category == 0)
        return;
    // Selecting below would otherwise request the cards again. The type picker's listener stays
    // on, because `onTypeChosen` has to swap the categories.
    _pickCategory->removeEventListener("change", this, &CardsManualView::onCategoryChosen);
    // Tries both types until the selected category is the shown one, and does nothing if it
    // already is. For category 52 the armies have no match, so the second pass turns to the skills
    // and selects index 1.
    for (int type = 0; type < 2 && _pickCategory->selectedItem()["rid"].toInt() != _category; ++type) {
        _pickType->setSelectedIndex(type);
        // Has to be read after the type is set, since that can replace the data provider.
        const std::vector<Value>& categories = _pickCategory->dataProvider()->items();
        const auto shown =
            std::ranges::find(categories, _category, [](const Value& category) { return category["rid"].toInt(); });
        _pickCategory->setSelectedIndex(static_cast<int>(shown - categories.begin()));
    }
    _pickCategory->addEventListener("change", this, &CardsManualView::onCategoryChosen);
}

}
