/*
 * Builds the list of ready-made decks with three rows of cards, and fills them from the guide that
 * is chosen. `initialize` creates the controls, `showGuides` supplies the names, and the list's
 * "change" event leads to `onGuideChosen`, which stores the guide in `_guide` and shows its cards
 * and text. `onFormDeck` sends that guide as a request, and the model's "newCardSetUpResult"
 * brings up the button that opens the deck.
 */
#include "modules/cardSchool/parts/CardSchoolActionWin.h"

#include "core/ModuleManager.h"
#include "data/DataManager.h"
#include "engine/display/SlicedImage.h"
#include "engine/lists/LinearLayout.h"
#include "modules/cardSchool/CardSchoolModel.h"
#include "modules/cardSchool/parts/CardSchoolItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/lists/TaskListItemRenderer.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double cardsLeft = 130;
constexpr double rightBoxWidth = 295;
constexpr double namesWidth = 280;

// The result has to be tested, as the callers do: a guide without an entry in the table is shown
// with empty text.
Ref<CardSchoolData> textsOf(const Value& guide) {
    return DataManager::tables.cardSchoolMap.find(guide["type_id"].toInt());
}

class CardSchoolActionItemRenderer : public TaskListItemRenderer {
protected:
    void createCustomLabel() override {
        TaskListItemRenderer::createCustomLabel();
        _lblTaskName->setTextFormat(24, 0xFFE4AB, {.bold = true});
    }
    void commitData() override {
        const Ref<CardSchoolData> guide = textsOf(data());
        show(guide ? guide->name : "", false);
        fitIn(*_lblTaskName, {10, 0, width() - 20, height()});
    }
};

}

void CardSchoolActionWin::initialize() {
    const auto addBox = [this](double x, double boxWidth) { put(*this, make<Canvas>(), {x, 0, boxWidth, height()}); };
    const double right = width() - 20 - rightBoxWidth;
    addBox(0, width() * 2 / 3);
    addBox(right, rightBoxWidth);
    addCards("cardSchool_hexinkapai", "core_list", 0);
    addCards("cardSchool_beixuankapai", "alter_list", height() / 3);
    addCards("cardSchool_jinengkapai", "skill_list", height() * 2 / 3);
    // This is the row for "alter_list", the second that `addCards` made, so the three calls above
    // must come first and keep their order.
    const List& auxiliary = *_cards[1].second;
    const Ref<Image> arrow = putPicture(*this, "arrow-left", "scene");
    arrow->setPosition(auxiliary.x() - 5 - arrow->width(),
                       auxiliary.y() + centered(auxiliary.height(), arrow->height()) - 15);
    putPicture(*this, "arrow-right", "scene", auxiliary.x() + auxiliary.width() + 2, arrow->y());
    // Centres the names, 280 wide, in the box of 295, which leaves 7.5 on either side.
    const double left = right + centered(rightBoxWidth, namesWidth);
    createNames(left);
    createDescription(left);
    _model.addEventListener("newCardSetUpResult", this, [this] { _btnGoToDeck->setVisible(true); });
}

// The row keeps the pointer `field` itself, not a copy of the text, so it must outlive the window,
// as a string literal does.
void CardSchoolActionWin::addCards(const char* title, const char* field, double top) {
    putLabel(*this, {20, 0xFFAE00, {.bold = true}}, text(title), 5, top + 5);
    const auto cards =
        putList<CardSchoolItemRenderer>(*this, make<HorizontalLayout>(20), {cardsLeft, top + 10, 480, 175});
    _cards.emplace_back(field, cards);
}

void CardSchoolActionWin::createNames(double left) {
    _names->setLayout(make<VerticalLayout>(5));
    _names->setCellFactory([] { return make<CardSchoolActionItemRenderer>(); });
    put(*this, _names, {left, 5, namesWidth, 240});
    _names->addEventListener("change", this, &CardSchoolActionWin::onGuideChosen);
}

void CardSchoolActionWin::createDescription(double left) {
    const Ref<Texture> texture = getTexture("vip/pay-bg", "modulesUI2");
    const auto frame = put(*this, make<SlicedImage>(SlicedTexture::grid(texture, {60, 60, 10, 10})),
                           {left, height() - 10 - 310, namesWidth, 310});
    _desc = putLabel(*this, {20, 0xFFE4AB, {.bold = true}}, {}, left + 15, frame->y() + 30, 250);
    // Aligns a button to the lower right corner of the description. Both buttons get the same
    // corner, and the red one is added last, so it lies over the blue one while it is visible.
    const auto addButton = [&](const char* style, const char* label, Callback<> onTap) {
        const Ref<CustomButton> button = putButton(*this, style, text(label), std::move(onTap));
        button->setPosition(left + namesWidth - 30 - button->width(), height() - 20 - button->height());
        return button;
    };
    _btnForm = addButton(CustomButton::BLUE48, "cardSchool_shengchengkatao", {this, &CardSchoolActionWin::onFormDeck});
    _btnGoToDeck = addButton(CustomButton::RED48, "cardSchool_qianwangkazu",
                             Callback<>([] { ModuleManager::openByName("CardSet"); }));
    _btnGoToDeck->setVisible(false);
}

// Finds the guide chosen before by its `type_id`, since its place may have changed with a new
// reply. With guides 7, 9 and 12 and 9 chosen before, the index is 1. If it is gone, or none was
// chosen yet, the first is selected.
void CardSchoolActionWin::showGuides() {
    const Ref<Collection>& guides = _model.actionCardCollegeCollection();
    _names->setDataProvider(guides);
    const auto chosen = std::ranges::find_if(
        guides->items(), [this](const Value& guide) { return guide["type_id"] == _guide["type_id"]; });
    const bool isThere = chosen != guides->items().end();
    _names->setSelectedIndex(isThere ? static_cast<int>(chosen - guides->items().begin()) : 0);
}

void CardSchoolActionWin::onGuideChosen() {
    // None is chosen while the guides are loaded anew.
    if (_names->selectedIndex() < 0)
        return;
    _guide = _names->selectedItem();
    // The button belongs to a deck formed from the guide before, so another choice takes it away.
    _btnGoToDeck->setVisible(false);
    // Each row reads its own field of the guide; a field that is no list leaves the row empty
    // instead of showing the cards of the guide before.
    for (const auto& [field, list] : _cards) {
        const Array* const cards = _guide[field].asArray();
        list->setDataProvider(make<Collection>(cards ? cards->items : std::vector<Value>()));
    }
    const Ref<CardSchoolData> guide = textsOf(_guide);
    _desc->setText(guide ? guide->desc : "");
}

// Sends nothing while no guide is chosen. The guide's `type_id` travels as `ser_id`, the name
// under which the service takes it, and the event bubbles up to the view, where the controller
// listens.
void CardSchoolActionWin::onFormDeck() {
    if (!_guide.isNull())
        dispatchEventWith("newCardSetUpRequest", true, Value::dictionary({{"ser_id", _guide["type_id"]}}));
}

}
