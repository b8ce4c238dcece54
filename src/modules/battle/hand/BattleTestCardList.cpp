/*
 * Lets a tester browse the dealt cards by quality, type and career, and pick one by tapping. Cards
 * given to addCard stay in _allCard, while _pickCollection holds those that pass the filter and
 * feeds the visible list. The pickers lead to setFilter, which rebuilds that collection; addCard
 * appends to it without a rebuild. Picks leave as "SelectedCard" and "UnselectedCard" events.
 */
#include "modules/battle/hand/BattleTestCardList.h"

#include "core/ResourceManager.h"
#include "data/PickLists.h"
#include "engine/lists/LinearLayout.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// "All" among the classes of skill cards.
constexpr std::int32_t allSkills = 50;

/// A second tap puts the card back.
class BattleTestCard : public BaseCardItemRenderer {
protected:
    void initialize() override {
        BaseCardItemRenderer::initialize();
        _imgSelected = putPicture(*this, "selected", "items");
        _imgSelected->setSize(faceWidth, faceHeight);
        _imgSelected->setVisible(false);
    }
    void commitSelection() override { _imgSelected->setVisible(isSelected()); }
    void onTap() override {
        if (isSelected())
            owner()->setSelectedIndex(-1);
        else
            BaseCardItemRenderer::onTap();
    }

private:
    Ref<Image> _imgSelected;
};

}

void BattleTestCardList::initialize() {
    BattleCardList::initialize();
    _cardList->setLayout(make<HorizontalLayout>());
    _cardList->setCellFactory([] { return make<BattleTestCard>(); });
    _cardList->setDataProvider(_pickCollection);
    put(*this, _cardList, {117, 10, 728, 142});
    _cardList->addEventListener("change", this, &BattleTestCardList::onPicked);

    _pickQuality = addPicker(10, PickLists::qualityPickData());
    const auto types = make<Array>();
    for (const char* key : {"cardSet_soldier", "cardSet_skill"})
        types->items.push_back(Value::dictionary({{"text", text(key)}}));
    _pickType = addPicker(50, types);
    _pickCareer = addPicker(90, PickLists::armyCareerPickData());
    // The listeners come after all three pickers are built and preset, so the presets set off no
    // filtering and onFilterChanged finds both pickers it reads.
    _pickQuality->addEventListener("change", this, &BattleTestCardList::onFilterChanged);
    _pickType->addEventListener("change", this, &BattleTestCardList::onTypeChanged);
    _pickCareer->addEventListener("change", this, &BattleTestCardList::onFilterChanged);
}

Ref<PickerList> BattleTestCardList::addPicker(double y, const Ref<Array>& entries) {
    const auto picker = put(*this, make<PickerList>(), 10, y);
    picker->setWidth(100);
    picker->setDataProvider(make<Collection>(entries->items));
    picker->setSelectedIndex(0);
    return picker;
}

void BattleTestCardList::onTypeChanged() {
    const bool isSoldiers = _pickType->selectedIndex() == 0;
    const Ref<Array>& careers = isSoldiers ? PickLists::armyCareerPickData() : PickLists::skillCareerPickData();
    _pickCareer->setDataProvider(make<Collection>(careers->items));
    // Choosing the first entry is what applies the new type: the change reaches onFilterChanged,
    // which reads the career from the new entries.
    _pickCareer->setSelectedIndex(0);
}

void BattleTestCardList::onFilterChanged() {
    // None is chosen while the entries of another type come in.
    if (_pickCareer->selectedIndex() >= 0)
        setFilter({_pickQuality->selectedItem()["quality"].toInt(), _pickCareer->selectedItem()["career"].toInt()});
}

bool BattleTestCardList::Filter::passes(const BattleCardData& card) const {
    // Career 0 takes all soldiers and allSkills all skill cards; another number must equal the
    // card's own career. Quality 0 takes any lv. So {3, 0} passes a soldier of lv 3 and rejects a
    // skill card of lv 3.
    const bool isKind = career == 0           ? !card.isSkill
                        : career == allSkills ? card.isSkill
                                              : Value(card.career).toInt() == career;
    return isKind && (quality == 0 || card.lv == quality);
}

void BattleTestCardList::setFilter(const Filter& filter) {
    if (_filter == filter)
        return;
    _filter = filter;
    std::vector<Value> picked;
    for (const Ref<BattleCardData>& card : _allCard)
        if (_filter.passes(*card))
            picked.emplace_back(card);
    _pickCollection->setItems(std::move(picked));
}

void BattleTestCardList::updateStatus(const BattleStatusData& status) {
    BattleCardList::updateStatus(status);
    // True only while no filter has been set, as the initial one is {-1, -1}. {0, 0} then shows
    // soldiers of every quality, those dealt earlier included.
    if (_filter == Filter())
        setFilter({0, 0});
}

void BattleTestCardList::addCard(const Ref<BattleCardData>& card) {
    // A tid is kept once: a repeat only hands its round to the object already held, and the new
    // object is dropped.
    const auto known = std::ranges::find(_allCard, card->tid, [](const auto& other) { return other->tid; });
    if (known != _allCard.end()) {
        (*known)->round = card->round;
        return _pickCollection->updateItem(*known);
    }
    _allCard.push_back(card);
    if (_filter.passes(*card))
        _pickCollection->push(card);
}

void BattleTestCardList::onPicked() {
    const auto card = _cardList->selectedItem().as<BattleCardData>();
    if (card && card->round == 0) {
        _isSelected = true;
        dispatchEventWith("SelectedCard", card);
    } else if (std::exchange(_isSelected, false)) {
        dispatchEventWith("UnselectedCard");
    }
}

}
