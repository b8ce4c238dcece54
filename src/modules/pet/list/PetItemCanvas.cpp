/*
 * Shows pets page by page between two arrows and reports the chosen one as "getSelectedItem". The
 * drag flag decides what a touch does: while it is set, a cell starts a drag on the first touch
 * and drops its taps, otherwise a tap takes its usual way and a new selection reaches
 * onChangeItem. The cells keep a reference to their canvas and read the flag at each touch, so a
 * change of mode needs no new cells.
 */
#include "modules/pet/list/PetItemCanvas.h"

#include "core/SharedObjects.h"
#include "engine/lists/DragDropManager.h"
#include "modules/pet/list/PetInfoItemItemRenderer.h"
#include "ui/cards/CardDragAvatar.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PageButton.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

/// A pet that is dragged from the touch on while its canvas says so.
class DargPetItemRenderer : public PetInfoItemItemRenderer {
public:
    explicit DargPetItemRenderer(const PetItemCanvas& canvas) : _canvas(canvas) {}

protected:
    void onTouch(const Touch& touch) override {
        // Asked before the base class handles the touch, which may change the touch id. A second
        // finger on a cell that is already held starts no second drag.
        const bool isNewPress = touch.phase == TouchPhase::Began && touchId() < 0;
        PetInfoItemItemRenderer::onTouch(touch);
        if (isNewPress && _canvas.isDarg() && !iconName().empty())
            drag(touch);
    }
    void commitData() override {
        PetInfoItemItemRenderer::commitData();
        // A record with id 0 is named after its pid instead: id 0 with pid 12 gives "pet12".
        setName(iconName().empty() ? "" : "pet" + std::to_string(pet()->id != 0 ? pet()->id : pet()->pid));
    }
    void onTap() override {
        if (!_canvas.isDarg())
            PetInfoItemItemRenderer::onTap();
    }

private:
    void drag(const Touch& touch) {
        auto& avatar = SharedObjects::get<CardDragAvatar>();
        avatar.setSize(SIZE, SIZE);
        avatar.setSource(_imgIcon->texture(), nullptr);
        // Half the size back in both directions puts the middle of the avatar at the finger.
        DragDropManager::start(this, touch, make<DragData>(PetItemCanvas::DRAG_FORMAT, data()), &avatar, -SIZE / 2,
                               -SIZE / 2);
    }

    const PetItemCanvas& _canvas;
};

}

void PetItemCanvas::initialize() {
    RoleItemCanvas::initialize();
    _listAllItem->setPosition(16, 26);
    _listAllItem->setSize(438, 438);
    for (const Ref<Control>& part : std::initializer_list<Ref<Control>>{_pageIndicator, _btnArrange, _lblTips})
        part->setVisible(false);
    addPageButtons();
    _listAllItem->addEventListener("scroll", this, &PetItemCanvas::showPage);
    // Called once by hand, so that the label has its text before the first scroll.
    showPage();
}

void PetItemCanvas::addPageButtons() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {(width() - 90) / 2, 487, 90, 32});
    panel->setTouchable(false);
    _lblPage = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 0);
    _lblPage->setTouchable(false);
    for (const auto& [direction, distance] :
         {std::pair(PageButton::Direction::Back, -85), {PageButton::Direction::Forward, 85}}) {
        const auto arrow = put(*this, make<PageButton>(_listAllItem, direction), 0, 0);
        arrow->setName(distance < 0 ? "pageBack" : "pageForward");
        // The size must be known before the pivot can be set to the middle.
        arrow->validate();
        // Its pictures are those for pages below each other.
        arrow->setPivot(arrow->width() / 2, arrow->height() / 2);
        // Turned about its middle, the arrow stays in place, and the position below names its
        // centre: 85 to the left or right of the middle of the canvas.
        arrow->setRotation(-std::numbers::pi / 2);
        arrow->setPosition(width() / 2 + distance, 503);
    }
}

void PetItemCanvas::showPage() {
    // Page indexes start at 0, so the first of three pages reads "1/3".
    _lblPage->setText(std::to_string(_listAllItem->pageIndex() + 1) + "/" + std::to_string(_listAllItem->pageCount()));
    _lblPage->validate();
    centerIn(*_lblPage, {(width() - 90) / 2, 487, 90, 32});
}

Ref<ListCell> PetItemCanvas::listItemRendererFactory() {
    return make<DargPetItemRenderer>(*this);
}

void PetItemCanvas::onChangeItem() {
    const auto pet = _listAllItem->selectedItem().as<PetInfoData>();
    if (!_isDarg && pet && !pet->isEmpty())
        dispatchEventWith("getSelectedItem", true, pet);
}

void PetItemCanvas::setSelectedIndex(int index) {
    const auto chosen = _listAllItem->selectedItem().as<PetInfoData>();
    const Ref<Collection>& places = _listAllItem->dataProvider();
    const auto offered = places ? places->get(index).as<PetInfoData>() : nullptr;
    // The index is taken when nothing is chosen, or when the chosen place is empty and the offered
    // one is not. Otherwise the choice stays and is announced again, so that listeners get its
    // present record. Unlike in onChangeItem, that record may be empty.
    if (!chosen || (chosen->isEmpty() && offered && !offered->isEmpty()))
        _listAllItem->setSelectedIndex(index);
    else
        dispatchEventWith("getSelectedItem", true, chosen);
}

void PetItemCanvas::setDarg(bool isDarg, int selectedIndex) {
    // A call that does not change the mode leaves the selection alone and ignores the index.
    if (_isDarg == isDarg)
        return;
    // Set before the selection changes, because onChangeItem goes by it: a pet chosen on leaving
    // the drag mode is to be reported.
    _isDarg = isDarg;
    _listAllItem->setSelectedIndex(isDarg ? -1 : selectedIndex);
}

}
