/*
 * Builds the character window and stands between its parts and the model. Parts and pop-ups raise
 * events that carry an item, and the view turns most of them into events of its own with the bare
 * values a request needs, such as tid and num. The window is redrawn when the model reports a
 * result, not when the player taps, so balances, bag counts and statistics are read back from the
 * model. The pop-ups live as long as the view and are put on the stage when needed; whatever
 * closes the window has to take them down too.
 */
#include "modules/role/RoleView.h"

#include "core/CustomPopUpManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// How the server wants a class change to be paid; any other way is a gem.
enum Price { GARNETS = 1, FREE = 99 };

}

// The two canvases are placed here for good, whereas pop-ups are only given their listeners.
void RoleView::initialize() {
    Window::initialize();
    _lblGold = addBalance("red-diamond", 36);
    _lblSilver = addBalance("silver-icon", 170);
    put(*this, _roleInfoCanvas, 20, 85);
    put(*this, _roleItemCanvas, 486, 66);
    listenToParts();
    listenToPopups();
    listenToModel();
    addEventListener("removedFromStage", this, &RoleView::closePopups);
}

// The label starts 6 after the picture's right edge, so it follows the width of the icon: one 30
// wide at x 36 puts the number at 72.
Ref<CustomLabel> RoleView::addBalance(const char* icon, double x) {
    const Ref<Image> picture = putPicture(*this, icon, "scene", x, 16);
    return put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), x + picture->width() + 6, 19);
}

void RoleView::listenToParts() {
    for (Control* const part :
         {static_cast<Control*>(_roleInfoCanvas.get()), static_cast<Control*>(_roleItemCanvas.get())})
        part->addEventListener("SelectedItem", this, &RoleView::showDetail);
    // Both handlers are shared by a canvas and the detail panel, so a piece is sent with the same
    // values whichever way the player chose.
    const auto putOn = [this](const Ref<RoleItemData>& piece) { tellEquip("SetUpEquip", piece); };
    const auto takeOff = [this](const Ref<RoleItemData>& piece) { tellEquip("RemoveEquip", piece); };
    _roleItemCanvas->addEventListener("SetUpEquip", this, putOn);
    _equipDetail->addEventListener("SetUpEquip", this, putOn);
    _roleInfoCanvas->addEventListener("RemoveEquip", this, takeOff);
    _equipDetail->addEventListener("RemoveEquip", this, takeOff);
    _roleInfoCanvas->addEventListener("ChangeProfession", this, &RoleView::showChangeProgressPopup);
    // Goes through useItem like the buttons of the detail panel, so that an item for a class
    // change is caught here as well.
    _roleItemCanvas->addEventListener("ConfirmUse", this, [this](Event&, const Value& use) {
        useItem(use["item"].as<RoleItemData>(), use["num"].toInt());
    });
    _roleItemCanvas->addEventListener("ArrangeItem", this, [this] { dispatchEventWith("ArrangeItem"); });
    _roleItemCanvas->addEventListener("ExpandBagRequest", this, [this] { dispatchEventWith("ExpandBagRequest"); });
}

void RoleView::listenToPopups() {
    _itemDetail->addEventListener("UsedItem", this, [this](const Ref<RoleItemData>& item) { useItem(item, 1); });
    // The count is read at the tap, so it is the size of the stack at that moment.
    _itemDetail->addEventListener("UsedAllItem", this,
                                  [this](const Ref<RoleItemData>& item) { useItem(item, item->num); });
    // Both panels can close and sell; repairing is wired for equipment alone, using and using all
    // for the other items.
    for (BaseItemDetailPanel* const detail : {static_cast<BaseItemDetailPanel*>(_itemDetail.get()),
                                              static_cast<BaseItemDetailPanel*>(_equipDetail.get())}) {
        detail->addEventListener("Close", this, &RoleView::closeDetail);
        detail->addEventListener("SellItem", this, [this](const Ref<RoleItemData>& item) {
            _roleSellItemConfirm->setData(item);
            CustomPopUpManager::addPopUp(_roleSellItemConfirm, this, true);
        });
    }
    _equipDetail->addEventListener("RepairEquip", this, [this](const Ref<RoleItemData>& piece) {
        _roleRepairConfirm->setData(piece);
        CustomPopUpManager::addPopUp(_roleRepairConfirm, this, true);
    });
    // The question hands back the item it was given, so the tid belongs to what the player was
    // asked about, even if the selection has changed since.
    _roleSellItemConfirm->addEventListener("ConfirmOperate", this, [this](Event&, const Value& sale) {
        const auto item = sale["item"].as<RoleItemData>();
        dispatchEventWith("SellOne", Value::dictionary({{"tid", item->tid}, {"num", sale["num"]}}));
        _roleSellItemConfirm->removeFromParent();
    });
    _roleRepairConfirm->addEventListener("ConfirmRepair", this, [this](Event&, const Value& repair) {
        const auto piece = repair["item"].as<RoleItemData>();
        dispatchEventWith("RepairEquip", Value::dictionary({{"tid", piece->tid},
                                                            {"equip_type", piece->equip_type},
                                                            {"charge_type", repair["type"]}}));
        _roleRepairConfirm->removeFromParent();
    });
    _apCardChoosePopup->addEventListener("ClickGetCardRequest", this,
                                         [this](std::int32_t card) { dispatchEventWith("ClickGetCardRequest", card); });
    // Goes to the model directly, because the choice of race only filters cards that were already
    // offered.
    _apCardChoosePopup->addEventListener("PickCareerChange", model(), &RoleModel::pickCardSet);
}

void RoleView::listenToModel() {
    // The collections are handed over once. The model keeps its cells and slots for the whole run
    // and changes their content, so no later answer needs to bind them again.
    _roleInfoCanvas->setLeftEquipdataProvider(model()->leftEquipCollection());
    _roleInfoCanvas->setRightEquipdataProvider(model()->rightEquipCollection());
    _roleItemCanvas->setListDataProvider(model()->allItemCollection());
    showBagNum();
    model()->addEventListener("InitView", this, [this] {
        showPlayer();
        showBagNum();
    });
    // Each of these may have changed or emptied the shown place, so the detail is closed before
    // the new values are drawn.
    for (const char* const event :
         {"SetUpEquipSucc", "RemoveEquipSucc", "RepairEquipSucc", "SellItemSucc", "UsedItemSucc"})
        model()->addEventListener(event, this, [this] {
            closeDetail();
            showPlayer();
            showBagNum();
        });
    // Without an answer the bag is laid out anew, and something else may lie where the shown thing was.
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, [this](ServerModel::RequestEnd& end) {
        // A request that was answered with a refusal leaves the pop-ups open.
        if (!end.isAnswered)
            closePopups();
    });
    model()->addEventListener("ArrangeSucc", this, &RoleView::showBagNum);
    model()->addEventListener("UpdateTotalAccount", this, &RoleView::showBagNum);
    model()->addEventListener("UpdateUserInfo", this, &RoleView::showPlayer);
    model()->addEventListener("ReturnPrechange", this, &RoleView::onPrice);
    model()->addEventListener("ChangeProfessionSucc", this, &RoleView::onProfessionChanged);
    model()->addEventListener("ShowEquipAbilityChange", this,
                              [this](Event&, const Value& lines) { _roleInfoCanvas->showEquipAbilityChange(lines); });
}

void RoleView::showPlayer() {
    const Ref<RoleUserData>& user = model()->userData();
    // There is no player until the first answer, and the labels stay as they are until then.
    if (!user)
        return;
    _roleInfoCanvas->setUserData(user);
    // Asked for explicitly, so that the canvas is drawn again even if the record is the same
    // object with new values in it.
    _roleInfoCanvas->invalidate(Invalid::Data);
    _lblGold->setText(std::to_string(user->gold));
    _lblSilver->setText(user->getSilver());
}

void RoleView::showBagNum() {
    // The capacity goes first, so that it is in place when setTotalAccount runs: with 40 cells
    // open and 12 filled, 40 is set and then 12.
    _roleItemCanvas->totalNum = model()->userBagNum();
    _roleItemCanvas->setTotalAccount(model()->usedBagNum());
}

// The item must not be null, since its type decides at once which of the two panels is used.
void RoleView::showDetail(const Ref<RoleItemData>& item) {
    const bool isEquipment = item->item_type == ItemData::EQUIPMENT;
    BaseItemDetailPanel* const detail =
        isEquipment ? static_cast<BaseItemDetailPanel*>(_equipDetail.get()) : _itemDetail.get();
    CustomPopUpManager::addDimmed(detail, this);
    detail->setData(item);
}

void RoleView::closeDetail() {
    // Clears both panels without asking which is open, so it can be called at any time.
    for (BaseItemDetailPanel* const detail : {static_cast<BaseItemDetailPanel*>(_itemDetail.get()),
                                              static_cast<BaseItemDetailPanel*>(_equipDetail.get())}) {
        detail->removeFromParent();
        detail->setData({});
    }
    // The shown thing may come from the equipment or from the bag, so the selection is dropped in
    // both.
    _roleInfoCanvas->setSelectedIndex(-1);
    _roleItemCanvas->setSelectedIndex(-1);
}

/// Another window may open over this one and take it away; they would come back without anything that dims it.
void RoleView::closePopups() {
    closeDetail();
    hideApCardChoosePopup();
    // An unconfirmed sale or repair is dropped along with its question, since the event is raised
    // only on confirmation.
    for (Popup* const popup : std::initializer_list<Popup*>{_roleSellItemConfirm.get(), _roleRepairConfirm.get(),
                                                            _roleChangeProfession.get()})
        popup->removeFromParent();
}

void RoleView::useItem(const Ref<RoleItemData>& item, int count) {
    // An item for a class change is not sent as used and its count is ignored. It only opens the
    // pop-up, and the change itself goes through the price in onPrice.
    if (item->item_type == ItemData::CLASS_CHANGE) {
        showChangeProgressPopup();
        closeDetail();
    } else {
        // The detail stays open until the model reports "UsedItemSucc".
        dispatchEventWith("UsedItem", Value::dictionary({{"tid", item->tid}, {"num", count}}));
    }
}

void RoleView::tellEquip(const char* event, const Ref<RoleItemData>& piece) {
    // Anything but equipment raises nothing, so a request to put on or take off always names a
    // piece with its slot.
    if (piece->item_type == ItemData::EQUIPMENT)
        dispatchEventWith(event, Value::dictionary({{"tid", piece->tid}, {"equip_type", piece->equip_type}}));
}

void RoleView::showChangeProgressPopup() {
    CustomPopUpManager::addPopUp(_roleChangeProfession, this, true);
}

void RoleView::onPrice(std::int32_t type) {
    // The window was closed: change nothing, even for free.
    if (!isOnStage())
        return;
    // Shared by the question and the free change, so that both end in the same event.
    const auto onAnswer = [this](std::uint32_t answer) {
        if (answer == CustomAlert::OK)
            dispatchEventWith("ChangeProfession");
    };
    // With 99 the change is requested at once; 1 asks with the word for garnets, and 2, like any
    // other number, asks for one stone.
    if (type == FREE)
        return onAnswer(CustomAlert::OK);
    // The "X1" belongs to the stone alone, since + binds more tightly than the conditional.
    const std::string price = type == GARNETS ? text("role_redDiamond") : text("role_careerStone") + "X1";
    CustomAlert::choose(*this, text("role_changeCost") + price, {this, onAnswer});
}

void RoleView::onProfessionChanged() {
    _roleChangeProfession->removeFromParent();
    showPlayer();
    // The pop-up is kept and can be opened again, so it is told of the new class although it has
    // just left the stage.
    _roleChangeProfession->checkProfession();
}

void RoleView::showApCardChoosePopup() {
    // The offer can arrive after the window was closed, and the pop-up must not appear without it.
    if (!isOnStage())
        return;
    CustomPopUpManager::addDimmed(_apCardChoosePopup, this);
    // The model holds one collection for its whole life, so this binding also serves later changes
    // of race.
    _apCardChoosePopup->lstCard()->setDataProvider(model()->allApCardCollection());
}

void RoleView::hideApCardChoosePopup() {
    // Comes before the removal, because going back to the first race can bring the pop-up up
    // again.
    _apCardChoosePopup->reset();
    _apCardChoosePopup->removeFromParent();
    // The confirmation is a pop-up of its own, so removing the list does not take it away.
    _apCardChoosePopup->hideConfirmPopup();
}

}
