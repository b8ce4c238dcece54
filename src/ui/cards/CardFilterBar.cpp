/*
 * Joins three pickers, for quality, type and career, into one CardFilter. Choosing a type swaps
 * the list of careers and then chooses a career in it. That choice, like one of the player's own
 * or a new quality, leads to onFilterChanged(), which sends "change"; the owner then reads
 * filter(). The player's class is looked up each time the bar comes on stage and decides which
 * career is preferred.
 */
#include "ui/cards/CardFilterBar.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "data/PickLists.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PickListItemRenderer.h"

namespace game {

// Each kind joins a text key and a filter kind to the function that supplies its careers. The list
// is built at the first call and shared from then on.
const std::vector<CardFilterBar::Kind>& CardFilterBar::allKinds() {
    static const std::vector<Kind> kinds = {
        {"cardSet_soldier", CardFilter::Kind::Regular, &PickLists::armyCareerPickData},
        {"cardSet_skill", CardFilter::Kind::Regular, &PickLists::skillCareerPickData},
        {"cardSet_exp", CardFilter::Kind::Exp, &PickLists::expCareerPickData},
        {"awaken_awakeAfter", CardFilter::Kind::Awakened, &PickLists::armyCareerPickData}};
    return kinds;
}

CardFilterBar::CardFilterBar(FirstClass firstClass, std::vector<Kind> kinds)
    : _firstClass(firstClass), _kinds(std::move(kinds)) {
    setSize(barWidth, 40);
}

void CardFilterBar::initialize() {
    _pickQuality = addPicker(0, 128);
    _pickQuality->setCellFactory([] { return make<PickListItemRenderer>(); });
    _pickQuality->setDataProvider(make<Collection>(PickLists::qualityPickData()->items));
    // Chosen before the listeners are added, so it does not reach onFilterChanged().
    _pickQuality->setSelectedIndex(0);
    _pickType = addPicker(148, 105);
    std::vector<Value> types;
    for (const Kind& kind : _kinds)
        types.push_back(Value::dictionary({{"text", text(kind.text)}}));
    _pickType->setDataProvider(make<Collection>(std::move(types)));
    _pickCareer = addPicker(272, 128);
    _pickQuality->addEventListener("change", this, &CardFilterBar::onFilterChanged);
    _pickType->addEventListener("change", this, &CardFilterBar::onTypeChanged);
    _pickCareer->addEventListener("change", this, &CardFilterBar::onFilterChanged);
    // Has to follow the listeners: onTypeChanged() is what gives the career picker its first list.
    _pickType->setSelectedIndex(0);
}

void CardFilterBar::onAddedToStage() {
    // The new class is stored before the base call, so whatever that call sets off already chooses
    // by it. The old value is kept to tell whether the class has changed since the last time.
    const std::int32_t known = std::exchange(_ownClass, DataManager::userData->career_id);
    Control::onAddedToStage();
    if (known != _ownClass)
        chooseOwnClass();
}

Ref<PickerList> CardFilterBar::addPicker(double x, double width) {
    const auto picker = put(*this, make<PickerList>(), x, 0);
    picker->setWidth(width);
    return picker;
}

// Needs a chosen type: an index of -1 becomes a huge size_t, and at() throws.
CardFilter CardFilterBar::filter() const {
    return {.career = _pickCareer->selectedItem()["career"].toInt(),
            .quality = _pickQuality->selectedItem()["quality"].toInt(),
            .kind = _kinds.at(static_cast<std::size_t>(_pickType->selectedIndex())).kind};
}

void CardFilterBar::reset(int quality, int career, int type) {
    _pickQuality->setSelectedIndex(quality);
    _pickCareer->setSelectedIndex(career);
    _pickType->setSelectedIndex(type);
}

// Sends no event itself; the career chosen in the new list brings that about.
void CardFilterBar::onTypeChanged() {
    if (_pickType->selectedIndex() < 0)
        return;
    const std::vector<Value>& careers =
        _kinds.at(static_cast<std::size_t>(_pickType->selectedIndex())).careers()->items;
    _pickCareer->setDataProvider(make<Collection>(careers));
    // Of the races, all.
    if (!chooseOwnClass())
        _pickCareer->setSelectedIndex(0);
}

// Chooses the player's class in the current list and tells whether it did. With career values 0, 2
// and 5 and the class 5, row 2 is chosen. On false the picker is left as it was, and
// onTypeChanged() falls back to the first row.
bool CardFilterBar::chooseOwnClass() {
    const std::vector<Value>& careers = _pickCareer->dataProvider()->items();
    const auto own =
        std::ranges::find(careers, _ownClass, [](const Value& career) { return career["career"].toInt(); });
    if (_firstClass == FirstClass::All || own == careers.end())
        return false;
    _pickCareer->setSelectedIndex(static_cast<int>(own - careers.begin()));
    return true;
}

void CardFilterBar::onFilterChanged() {
    // None is chosen while the list of another type comes in.
    if (_pickCareer->selectedIndex() >= 0)
        dispatchEventWith("change");
}

}
