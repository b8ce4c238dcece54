/*
 * Leads the player from choosing a card to ordering it. A dropped card goes to the canvas, which
 * works out the price; the price decides whether the button is on at once or only after the check
 * box is ticked. The button opens a question, and agreeing sends "smeltCard". Each showing has to
 * begin with `resetData`, which hides the list until "InitSmeltAppointData" arrives.
 */
#include "modules/alchemy/assignSmelting/AssignSmeltingView.h"

#include "data/PickLists.h"
#include "engine/base/Strings.h"
#include "modules/alchemy/assignSmelting/SmeltCardItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PageColumn.h"

namespace game {

namespace {

std::string bracketed(const std::string& name) {
    return "【" + name + "】";
}

}

void AssignSmeltingView::initialize() {
    _smeltItemCanvas = put(*this, make<SmeltItemCanvas>(Ref(model())), 12, 9);
    _smeltItemCanvas->acceptDrops(SmeltCardItemRenderer::FORMAT, {this, &AssignSmeltingView::chooseCard});
    addButtons();
    addPicker();
    model()->addEventListener("InitSmeltAppointData", this, [this] { setListShown(true); });
    model()->addEventListener("SmeltCardSucc", this, [this] {
        // The card may have been cleared before the reply comes, and then no name is shown. It has
        // to be read before `clearCard` below.
        if (const Ref<CardSmeltItemData> card = _smeltItemCanvas->card())
            CustomAlert::show(text("assignSmelting_checkAlert3-1") + bracketed(card->name) + "X1");
        clearCard();
    });
}

void AssignSmeltingView::addButtons() {
    _check = put(*_smeltItemCanvas, make<CheckBox>(text("assignSmelting_check")), 40, 494);
    // The box can be ticked only while pieces are missing, so the tick is the player's consent to
    // pay garnets for them.
    _check->addEventListener("change", this, [this] { _btnSmelt->setEnabled(_check->isSelected()); });
    _btnSmelt = putButton(*_smeltItemCanvas, CustomButton::RED48, text("assignSmelting_text"),
                          {this, &AssignSmeltingView::askToForge});
    _btnSmelt->setWidth(170);
    _btnSmelt->setPosition(245, 484);
}

void AssignSmeltingView::addPicker() {
    const auto canvas = put(*this, make<Canvas>(), 481, 9);
    canvas->setSize(455, 562);
    _pickCareer = put(*canvas, make<PickerList>(), 15, 8);
    _pickCareer->setWidth(128);
    _pickCareer->setDataProvider(make<Collection>(PickLists::armyCareerPickData()->items));
    _pickCareer->addEventListener("change", this, [this] {
        // A negative index means that nothing is selected, so there is no item to read a career
        // from.
        if (_pickCareer->selectedIndex() >= 0)
            model()->pickMeltCardSet(_pickCareer->selectedItem()["career"].toInt());
    });
    _cards = put(*canvas, make<PagedCardList>(430), 0, 56);
    _cards->setCellFactory([] { return make<SmeltCardItemRenderer>(); });
    // The list shows the model's own collection, so `pickMeltCardSet` changes what is seen without
    // a new provider.
    _cards->setDataProvider(model()->pickCardMeltCollection());
    _pages = put(*canvas, make<PageColumn>(_cards), 395, 255);
}

void AssignSmeltingView::resetData() {
    setListShown(false);
    _pickCareer->setSelectedIndex(0);
    // The player may have grown since.
    model()->pickMeltCardSet();
    clearCard();
}

void AssignSmeltingView::setListShown(bool shown) {
    _cards->setVisible(shown);
    _pages->setVisible(shown);
}

void AssignSmeltingView::chooseCard(const Ref<CardSmeltItemData>& card) {
    _smeltItemCanvas->setData(card);
    // The price is known only after `setData` above. With 5 pieces missing at 3 garnets each it is
    // 15, so the box can be ticked and the button is off; at 0 it is the other way round.
    const bool isShort = _smeltItemCanvas->needGold() > 0;
    _check->setSelected(false);
    _check->setEnabled(isShort);
    // Set last, because unticking the box may run its "change" handler, which sets the button too.
    _btnSmelt->setEnabled(!isShort);
}

void AssignSmeltingView::clearCard() {
    _smeltItemCanvas->setData(nullptr);
    _check->setSelected(false);
    _check->setEnabled(false);
    _btnSmelt->setEnabled(false);
}

void AssignSmeltingView::askToForge() {
    // Needs a chosen card, which holds because the button is off without one.
    const std::string name = bracketed(_smeltItemCanvas->card()->name);
    const int price = _smeltItemCanvas->needGold();
    const std::string question =
        price > 0 ? joinWords({text("assignSmelting_checkAlert1-1"), name, text("assignSmelting_checkAlert1-2"),
                               std::to_string(price), text("assignSmelting_checkAlert1-3")})
                  : joinWords({text("assignSmelting_checkAlert2-1"), name}) + text("assignSmelting_checkAlert2-2");
    CustomAlert::ask(*this, question, {this, &AssignSmeltingView::forge});
}

void AssignSmeltingView::forge() {
    // The player may have left the forge while the question was open.
    const Ref<CardSmeltItemData> card = _smeltItemCanvas->card();
    if (!card)
        return;
    // Off until a card is chosen again or the box is ticked anew, so a second press does not
    // repeat the order.
    _btnSmelt->setEnabled(false);
    dispatchEventWith("smeltCard", Value::dictionary({{"cid", card->id}, {"is_full", _check->isSelected() ? 1 : 0}}));
}

}
