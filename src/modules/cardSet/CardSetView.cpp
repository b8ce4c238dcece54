/*
 * Lays out the deck editor and turns taps, drops and popup answers into named events. Edits take a
 * round trip: the view dispatches an event such as "AddCard" and leaves the deck alone, and the
 * header is redrawn once the model reports "UpdateKitInfo". Filtering and marking a card as seen
 * skip that trip and call the model directly. Unsaved edits are sent when the deck list is opened
 * and when the window leaves the stage. Most handlers read the current deck afresh from the model,
 * as it may be null.
 */
#include "modules/cardSet/CardSetView.h"

#include "core/CustomPopUpManager.h"
#include "data/DataManager.h"
#include "engine/lists/DragDropManager.h"
#include "engine/render/OutlineFilter.h"
#include "modules/cardSet/parts/KitCardItemRenderers.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/cards/CardPictures.h"
#include "ui/cards/PagedCardList.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PageColumn.h"

namespace game {

namespace {

constexpr double headerTop = 63;
// Middle of the deck name button. The rest of the header row is placed from that button's edges,
// so it shifts with the length of the name.
constexpr double kitNameCenter = 262;
constexpr double detailLeft = 5;
constexpr double detailTop = 120;
constexpr const char* white = "#ffffff";
constexpr const char* darkRed = "#AD0000";

}

// The order matters: the owned list hooks itself to the filter bar, and `updateHeader` writes to
// the labels and the detail panel, so all of these must exist first.
void CardSetView::initialize() {
    Window::initialize();
    createCanvas();
    _filterBar = put(*this, make<CardFilterBar>(), 500, headerTop);
    _filterBar->addEventListener("change", this, [this] { model()->pickCardSet(pickFilter()); });
    createLists();
    createDetail();
    createPopups();
    model()->addEventListener("UpdateKitInfo", this, [this] { updateHeader(Count::Animated); });
    model()->addEventListener("InitData", this, &CardSetView::warnOfShortKit);
    updateHeader(Count::Silent);
}

void CardSetView::createCanvas() {
    _btnKitName = putButton(*this, CustomButton::BLUE40, {}, {this, &CardSetView::onOpenKitList});
    _btnKitName->setFormat(textFormat(16));
    _btnKitName->setIconOffset(-5, 0);
    _btnAutoChooseCard =
        putButton(*this, CustomButton::RED40, text("cardSet_autoChoose"), {this, &CardSetView::onAutoChoose});
    _btnAutoChooseCard->setFormat(textFormat(16));
    _btnAutoChooseCard->setSize(120, 40);
    _lblCurrNum = put(*this, make<StyleLabel>(), 0, headerTop + 7);
    _lblCurrNum->setTextFormat(22, 0xFFFFFF, {.align = TextAlign::Right});
    _lblCurrNum->setWidth(35);
    _lblMaxNum = putLabel(*this, {22}, {}, 0, headerTop + 7);
    const auto onHelp = [] { CustomAlert::show(text("cardSet_help")); };
    putButton(*this, CustomButton::ASK, {}, Callback<>(onHelp))->setPosition(427, headerTop);
}

void CardSetView::createLists() {
    const auto addList = [this](const Ref<Collection>& cards, List::CellFactory factory, double x) {
        const auto list = make<PagedCardList>();
        list->setCellFactory(std::move(factory));
        list->setDataProvider(cards);
        return put(*this, list, x, 110);
    };
    const Ref<List> kit = addList(model()->kitCardCollection(), [] { return make<KitCardItemRenderer>(); }, 40);
    // Each list takes the drag format of the other side: `PICK_CARD` dropped here adds a copy,
    // `KIT_CARD` dropped on the owned list removes one.
    kit->setName("deck");
    DragDropManager::acceptDrops(*kit, DragFormats::PICK_CARD, {this, &CardSetView::onDragDropKit});
    put(*this, make<PageColumn>(kit, PageColumn::Caption::Page), 22, 339);

    const Ref<List> owned = addList(model()->pickCardCollection(), [] { return make<PickCardItemRenderer>(); }, 480);
    owned->setName("owned");
    // Other cards begin on their first page.
    _filterBar->addEventListener("change", owned.get(), [list = owned.get()] { list->setVerticalScrollPosition(0); });
    DragDropManager::acceptDrops(*owned, DragFormats::KIT_CARD, {this, &CardSetView::onDragDropPick});
    owned->addEventListener(ControlsEvent::TAP, model(), &CardSetModel::seeCard);
    put(*this, make<PageColumn>(owned), 879, 339);
}

// Without a current deck the drop is ignored, and the card keeps its mark as new.
void CardSetView::onDragDropKit(const Ref<CardItemData>& card) {
    if (!model()->currentKit())
        return;
    dispatchEventWith("AddCard", card);
    model()->seeCard(card);
}

void CardSetView::createDetail() {
    _detail = put(*this, make<CardSetKitDetailCanvas>(), detailLeft, detailTop);
    _detail->setVisible(false);
    _detailTab = putPicture(*this, "cardset/detail-skin", "modulesUI", detailLeft, detailTop);
    _detailTab->setTouchable(true);
    _detailTab->setName("detail");
    _detailTab->addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        // A touch reports several phases; reacting to the last one alone toggles the panel once
        // per tap.
        if (event.touch.phase == TouchPhase::Ended)
            onToggleDetail();
    });
}

// The panel's visibility is the only state kept. The tab moves from 5 to 136 on opening and back
// to 5 on closing.
void CardSetView::onToggleDetail() {
    const bool isOpening = !_detail->isVisible();
    _detail->setVisible(isOpening);
    _detailTab->setX(isOpening ? 136 : detailLeft);
    _detailTab->setTexture(getTexture(isOpening ? "cardset/detail-selected-skin" : "cardset/detail-skin", "modulesUI"));
}

// Both popups live as long as the view and are merely put on screen and taken off, so their
// listeners are attached once, here.
void CardSetView::createPopups() {
    _kitListCanvas->setListDataProvider(model()->allKitCollection());
    _kitListCanvas->addEventListener("CreateKit", this, &CardSetView::onCreateKit);
    _kitListCanvas->addEventListener("DeleteKit", this, &CardSetView::onDeleteKit);
    _kitListCanvas->addEventListener("ChangeKit", this, &CardSetView::onChangeKit);
    _createKitCanvas->addEventListener("Confirm", this, &CardSetView::onNameGiven);
    model()->addEventListener("UpdateKitList", this,
                              [this] { _kitListCanvas->setListSelectedItem(model()->selectedKit()); });
    model()->addEventListener("CreateKitSucc", this, &CardSetView::onKitCreated);
}

void CardSetView::onOpenKitList() {
    if (_kitListCanvas->parent())
        return _kitListCanvas->removeFromParent();
    CustomPopUpManager::addPopUp(_kitListCanvas, this);
    // Edits go out before the list is requested, and so before another deck can be chosen in it.
    onSaveCard();
    dispatchEventWith("OpenKitList");
}

void CardSetView::onCreateKit() {
    CustomPopUpManager::addPopUp(_createKitCanvas, this);
    _createKitCanvas->reset();
}

// The name popup closes without waiting for the server; the deck list behind it stays until
// "CreateKitSucc".
void CardSetView::onNameGiven(const std::string& name) {
    dispatchEventWith("CreateKit", Value::dictionary({{"name", name}}));
    _createKitCanvas->removeFromParent();
}

void CardSetView::onKitCreated() {
    _kitListCanvas->removeFromParent();
    updateHeader(Count::Silent);
}

void CardSetView::onDeleteKit(const Ref<CardSetKitInfoData>& kit) {
    // The last remaining deck can't be deleted: with one row the player gets a message and no
    // event is sent.
    if (model()->allKitCollection()->length() > 1)
        dispatchEventWith("DeleteKit", Value::dictionary({{"kid", kit->tid}}));
    else
        CustomAlert::show(text("cardSet_alert1"));
}

// The list closes in any case. No choice, or the deck already in use and being edited, requests
// nothing.
void CardSetView::onChangeKit(const Ref<CardSetKitInfoData>& kit) {
    _kitListCanvas->removeFromParent();
    if (kit && !model()->isInUse(*kit))
        dispatchEventWith("ChangeKit", Value::dictionary({{"kid", kit->tid}}));
}

void CardSetView::onSaveCard() {
    if (model()->isNeedSave())
        dispatchEventWith("SaveCard", model()->kitToSave());
}

void CardSetView::onAutoChoose() {
    if (DataManager::userData->is_newer == 0)
        return autoChooseCard();
    CustomAlert::ask(*this, text("cardSet_alert5"), {this, &CardSetView::autoChooseCard});
}

// The deck is looked up when the player answers, not when he was asked, so it is the one current
// at that moment.
void CardSetView::autoChooseCard() {
    const Ref<CardSetKitData>& kit = model()->currentKit();
    if (kit)
        dispatchEventWith("AutoChooseCard", Value::dictionary({{"kid", kit->kid}}));
}

void CardSetView::updateHeader(Count count) {
    const Ref<CardSetKitData>& kit = model()->currentKit();
    _btnKitName->setLabel(kit ? kit->kit_name : text("cardSet_name"));
    _btnKitName->setIcon(classFlag(kit ? kit->career_id : 0));
    // The new label and icon must be laid out first, or the width read below would still be the
    // old one. With a width of 121 the button starts at 262 - 61 = 201, the 120 wide automatic
    // button at 61, the count at 322 and the limit at 322 + 35 + 5 = 362.
    _btnKitName->validate();
    _btnKitName->setPosition(kitNameCenter - std::ceil(_btnKitName->width() / 2), headerTop);
    _btnAutoChooseCard->setPosition(_btnKitName->x() - _btnAutoChooseCard->width() - 20, headerTop);
    _lblCurrNum->setX(_btnKitName->x() + _btnKitName->width());
    _lblMaxNum->setText("/ " + std::to_string(model()->upperLimitNum()));
    _lblMaxNum->setX(_lblCurrNum->x() + _lblCurrNum->width() + 5);
    updateCount(count);
    // Filled even while hidden, so the panel is up to date when it opens.
    _detail->fillData(model()->kitDetailData());
}

void CardSetView::updateCount(Count count) {
    const int number = model()->kitCardNum();
    // Read before the old number may be cleared below, since the direction of the change is still
    // needed. With a lower limit of 8, going from 7 to 8 counts upwards in white without an
    // outline; going back to 7 counts downwards in dark red with a white one.
    const int before = _lblCurrNum->oldData().toInt();
    // Without an old number the new one is there at once.
    if (count == Count::Silent || number == before)
        _lblCurrNum->setOldData({});
    _lblCurrNum->fadeLabel(number, number > before, number < model()->lowerLimitNum() ? darkRed : white);
    _lblCurrNum->setFilter(number < model()->lowerLimitNum() ? make<OutlineFilter>(2, 0xFFFFFF) : nullptr);
}

// Runs when "openCard" was answered. A deck exactly at the lower limit doesn't blink.
void CardSetView::warnOfShortKit() {
    if (model()->kitCardNum() < model()->lowerLimitNum())
        _lblCurrNum->blinkLabel(model()->kitCardNum(), 1, darkRed);
}

void CardSetView::onRemovedFromStage() {
    // There is none when the whole module goes.
    if (model())
        onSaveCard();
    Window::onRemovedFromStage();
}

}
