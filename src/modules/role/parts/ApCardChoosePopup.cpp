/*
 * Offers cards in a scrolling list that can be narrowed to one race. A tap on a card's button
 * leads to askFor, which keeps the id and opens the confirmation; only its "ClickConfirm" sends
 * the id on as a request.
 */
#include "modules/role/parts/ApCardChoosePopup.h"

#include "core/CustomPopUpManager.h"
#include "core/ResourceManager.h"
#include "data/PickLists.h"
#include "engine/lists/TiledLayout.h"
#include "modules/role/items/ApCardChooseItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/CustomLabel.h"
#include "ui/controls/Parts.h"

namespace game {

void ApCardChoosePopup::initialize() {
    Window::initialize();
    const Ref<Image> strip = putCenteredPicture(*this, "Activity/red-title", "modulesUI5", 14);
    const auto title = put(*this, make<CustomLabel>(CustomLabel::FONT24), 0, 0);
    title->setText(text("role_xuanzehuoqu"));
    title->validate();
    centerIn(*title, strip->bounds());

    _pickCareer->setDataProvider(make<Collection>(PickLists::armyCareerPickData()->items));
    _pickCareer->setLabelField("text");
    put(*this, _pickCareer, 740, 66);
    _pickCareer->setWidth(180);
    // Chosen before the listener is added, so building the window does not report a change of
    // race.
    _pickCareer->setSelectedIndex(0);
    _pickCareer->addEventListener("change", this, [this] {
        // Without a selection the index is -1 and there is no entry to read.
        if (_pickCareer->selectedIndex() >= 0)
            dispatchEventWith("PickCareerChange", _pickCareer->selectedItem()["career"].toInt());
    });

    _lstCard->setLayout(make<TiledRowsLayout>(Point{23, 8}));
    _lstCard->setCellFactory([] { return make<ApCardChooseItemRenderer>(); });
    _lstCard->setSelectable(false);
    _lstCard->setHorizontalScrollPolicy(ScrollPolicy::Off);
    _lstCard->setSize(745, 480);
    put(*this, _lstCard, centered(width(), _lstCard->width()), 122);
    _lstCard->addEventListener("ClickGetCard", this, &ApCardChoosePopup::askFor);
    _confirm->addEventListener("ClickConfirm", this, [this] { dispatchEventWith("ClickGetCardRequest", _card); });
}

void ApCardChoosePopup::askFor(std::int32_t card) {
    // While a question is open, a second tap must not replace the card it asks about.
    if (CustomPopUpManager::isPopUp(_confirm.get()))
        return;
    // Kept here because "ClickConfirm" carries no id.
    _card = card;
    CustomPopUpManager::addDimmed(_confirm, this);
    _confirm->setText(card);
}

void ApCardChoosePopup::reset() {
    _lstCard->setVerticalScrollPosition(0);
    // If another race was chosen, this raises "change" and so resets the model's filter too.
    _pickCareer->setSelectedIndex(0);
}

void ApCardChoosePopup::onClose() {
    // First, since another race brings the window up again.
    reset();
    removeFromParent();
}

}
