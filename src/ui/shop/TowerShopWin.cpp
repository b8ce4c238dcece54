/*
 * Runs a shop as a window of its own or, with `_pageSize` set, as a frameless page inside another.
 * A row's "confirmBuyItem" opens the quantity dialog, whose "ConfirmOperate" is turned into two
 * bubbling events for the owner, which carries out the purchase. The balance in the purse is also
 * handed to the dialog, where it limits the number. Subclasses can supply other rows through
 * `itemRendererFactory`.
 */
#include "ui/shop/TowerShopWin.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "data/DataManager.h"
#include "engine/lists/TiledLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/shop/ShopItemRenderer.h"
#include "ui/text/BalanceLabel.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr double footerHeight = 40;

}

TowerShopWin::TowerShopWin(std::string title) : Window(std::move(title)) {
    setBuyWin(make<TowerShopBuyWin>());
    // Each time the window is shown, the hint is due again. If the list does not exist yet,
    // `hintAtPages` leaves the flag alone and a later "scroll" event makes up for it.
    addEventListener("addedToStage", this, [this] {
        _hasHinted = false;
        hintAtPages();
    });
}

// A replacement belongs before `initialize`: the purse passes the balance to the dialog held at
// that moment, and a later one would have to wait for the next update.
void TowerShopWin::setBuyWin(Ref<TowerShopBuyWin> buyWin) {
    _buyWin = std::move(buyWin);
    _buyWin->addEventListener("ConfirmOperate", this, &TowerShopWin::onConfirmOperate);
}

void TowerShopWin::setOffers(Ref<Collection> offers) {
    _offers = std::move(offers);
    // Before `initialize` there is no list; the offers are then kept, and `addList` hands them
    // over.
    if (_shopItemList)
        _shopItemList->setDataProvider(_offers);
}

void TowerShopWin::initialize() {
    Window::initialize();
    if (_pageSize) {
        setSize(_pageSize->x, _pageSize->y);
        background()->setVisible(false);
        closeButton()->setVisible(false);
    }
    // The following three steps all measure from this line. At a height of 600 the footer starts
    // at 560 in a page and at 540 in a window.
    _footerTop = height() - (_pageSize ? footerHeight : footerHeight + 20);
    addList();
    addFooter();
    addPurse();
}

void TowerShopWin::addList() {
    const double top = _pageSize ? 0 : 72;
    _shopItemCanvas = put(*this, make<Control>(), {0, top, width(), _footerTop - top});

    // At most 910 wide and centered: in a window of 960 the list starts at 25.
    const double listWidth = std::min(width(), 910.0);
    _shopItemList = putList(*_shopItemCanvas, make<TiledRowsLayout>(10, Align::Center, Paging::Horizontal),
                            {centered(width(), listWidth), 0, listWidth, _shopItemCanvas->height()},
                            [this] { return itemRendererFactory(); });
    _shopItemList->setSelectable(true);
    _shopItemList->setSnapToPages(true);
    _shopItemList->setScrollBarDisplay(ScrollBarDisplay::None);
    _shopItemList->setDataProvider(_offers);
    _shopItemList->addEventListener("scroll", this, &TowerShopWin::onScroll);
    _shopItemList->addEventListener("confirmBuyItem", this, &TowerShopWin::onConfirmBuyItem);
}

void TowerShopWin::addFooter() {
    _clbDesc = put(*this, make<CustomLabel>(CustomLabel::FONT20), _pageSize ? 5 : 36, _footerTop + 8);
    if (!_pageSize)
        _clbDesc->setText(text("tower_desc"));

    _pnlPage = put(*this, make<Panel>(), {centered(width(), 110), _footerTop, 110, footerHeight});
    _lblPage = make<CustomLabel>();
    _lblPage->setTextFormat(24, 0xEAC45C, {.align = TextAlign::Center});
    _lblPage->setWidth(110);
    _pnlPage->addChild(_lblPage);
}

void TowerShopWin::addPurse() {
    // Without a purse of its own the shop gets a caption only: no currency and no icon, hence a
    // plain label whose number this class does not update.
    const Purse purse = _purse ? *_purse : Purse{.caption = text("tower_coins") + ":"};
    _clTowerGold = purse.currency ? make<BalanceLabel>(purse.currency, purse.rule) : make<StyleLabel>();
    _clTowerGold->setTextFormat(24, 0xFFFFFF, {.align = purse.icon.empty() ? TextAlign::Center : TextAlign::Left});
    put(*this, _clTowerGold, {width() - (_pageSize ? 140 : 160), _footerTop + 5, 140, footerHeight});
    // `right` is the edge at which the next part to the left ends. In a window 900 wide the amount
    // starts at 740, so an icon of 30 goes to 705 and a caption of 80 to 620.
    double right = _clTowerGold->x() - 5;
    if (!purse.icon.empty()) {
        _imgTowerGold = putPicture(*this, purse.icon, purse.iconAtlas);
        _imgTowerGold->setPosition(right - _imgTowerGold->width(),
                                   _footerTop + centered(footerHeight, _imgTowerGold->height()));
        right = _imgTowerGold->x() - 5;
    }
    _clTowerGoldDesc = make<CustomLabel>(CustomLabel::FONT24);
    _clTowerGoldDesc->setText(purse.caption);
    addChild(_clTowerGoldDesc);
    _clTowerGoldDesc->validate();
    _clTowerGoldDesc->setPosition(right - _clTowerGoldDesc->width(), _footerTop + 5);
    // This return also protects `updatePrice`, which reads `_purse` and its currency unchecked.
    if (!purse.currency)
        return;
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, &TowerShopWin::updatePrice);
    // The listener reports later changes; the dialog needs the present balance too.
    updatePrice();
}

void TowerShopWin::updatePrice() {
    _buyWin->setPrice((*DataManager::userData).*(_purse->currency));
}

Ref<ListCell> TowerShopWin::itemRendererFactory() {
    return make<ShopItemRenderer>();
}

void TowerShopWin::onScroll() {
    CardTip::close();
    showPage();
    hintAtPages();
}

void TowerShopWin::showPage() {
    const int pages = _shopItemList->horizontalPageCount();
    // The index counts from 0, so the first of three pages reads "1 / 3".
    _lblPage->setText(std::to_string(_shopItemList->horizontalPageIndex() + 1) + " / " + std::to_string(pages));
    _lblPage->validate();
    _lblPage->setY(centered(_pnlPage->height(), _lblPage->height()));
}

void TowerShopWin::hintAtPages() {
    if (_hasHinted || !_shopItemList || _shopItemList->horizontalPageCount() <= 1)
        return;
    // Set before scrolling, because the movement sends "scroll", and `onScroll` calls this method
    // again.
    _hasHinted = true;
    _shopItemList->scrollToPosition(-300, 0, 0.2);
}

void TowerShopWin::onConfirmBuyItem(Event& event) {
    // While the dialog is open, further requests are ignored, so its offer does not change under
    // the player's hands.
    if (CustomPopUpManager::isPopUp(_buyWin.get()))
        return;
    _buyWin->setData(event.data);
    CustomPopUpManager::addDimmed(_buyWin, LayerManager::window());
}

void TowerShopWin::onConfirmOperate(Event& event) {
    const Value offer = event.data;
    // Widened before multiplying, as price times number can exceed 32 bits.
    const std::int64_t price = std::int64_t{offer["need_money"].toInt()} * offer["num"].toInt();
    // The total goes out first, because "buyShopItem" carries no price: a listener that needs it
    // has it by then.
    dispatchEventWith("getShopItemPrice", true, price);
    dispatchEventWith(
        "buyShopItem", true,
        Value::dictionary({{"item_id", offer["item_id"]}, {"num", offer["num"]}, {"shop_type", offer["shop_type"]}}));
}

void TowerShopWin::comfirmRemove() {
    _buyWin->removeFromParent();
}

void TowerShopWin::onRemovedFromStage() {
    // The dialog lies in the window layer and is no child of this window, so it would stay behind
    // if it were not removed here.
    comfirmRemove();
    Window::onRemovedFromStage();
}

void TowerShopWin::onClose() {
    removeFromParent();
    // Returns to the first page, so that the shop starts there when it is opened again.
    _shopItemList->scrollToPosition(0, 0);
    dispatchEventWith("closeShopWin");
}

}
