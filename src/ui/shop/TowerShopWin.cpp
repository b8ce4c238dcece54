#include "ui/shop/TowerShopWin.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "engine/lists/TiledLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/shop/ShopItemRenderer.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr double footerTop = 590;

}

TowerShopWin::TowerShopWin() {
    setBuyWin(make<TowerShopBuyWin>());
    addEventListener("initialize", this, [this] { dispatchEventWith("finashCreateList"); });
    addEventListener("addedToStage", this, [this] {
        _hasHinted = false;
        hintAtPages();
    });
}

void TowerShopWin::setBuyWin(Ref<TowerShopBuyWin> buyWin) {
    _buyWin = std::move(buyWin);
    _buyWin->addEventListener("ConfirmOperate", this, &TowerShopWin::onConfirmOperate);
}

void TowerShopWin::initialize() {
    Window::initialize();
    addList();
    addFooter();
}

void TowerShopWin::addList() {
    _shopItemCanvas = make<Control>();
    _shopItemCanvas->setSize(930, 520);
    _shopItemCanvas->setPosition(centered(width(), 930), 70);
    addChild(_shopItemCanvas);

    const auto layout = make<TiledRowsLayout>();
    layout->setPaging(Paging::Horizontal);
    layout->setGap(10);
    layout->setHorizontalAlign(Align::Center);
    _shopItemList = make<List>();
    _shopItemList->setLayout(layout);
    _shopItemList->setSnapToPages(true);
    _shopItemList->setScrollBarDisplay(ScrollBarDisplay::None);
    _shopItemList->setCellFactory([this] { return itemRendererFactory(); });
    _shopItemList->setSize(910, 520);
    _shopItemList->setPosition(10, 10);
    _shopItemList->addEventListener("scroll", this, &TowerShopWin::onScroll);
    _shopItemList->addEventListener("confirmBuyItem", this, &TowerShopWin::onConfirmBuyItem);
    _shopItemCanvas->addChild(_shopItemList);
}

void TowerShopWin::addFooter() {
    _clbDesc = put(*this, make<CustomLabel>(CustomLabel::FONT20), 30, footerTop + 8);
    _clbDesc->setText(ResourceManager::getLanguage("tower_desc"));

    _pnlPage = put(*this, make<Panel>(), centered(width(), 110), footerTop);
    _pnlPage->setSize(110, 40);
    _lblPage = make<CustomLabel>();
    _lblPage->setTextFormat(24, 0xEAC45C, {.align = TextAlign::Center});
    _lblPage->setWidth(110);
    _pnlPage->addChild(_lblPage);

    _clTowerGold = make<StyleLabel>();
    _clTowerGold->setTextFormat(24, 0xFFFFFF, {.align = TextAlign::Center});
    _clTowerGold->setSize(140, 40);
    _clTowerGold->setPosition(800, footerTop + 5);
    addChild(_clTowerGold);
    _clTowerGoldDesc = make<CustomLabel>(CustomLabel::FONT24);
    _clTowerGoldDesc->setText(ResourceManager::getLanguage("tower_coins") + ":");
    addChild(_clTowerGoldDesc);
    _clTowerGoldDesc->validate();
    _clTowerGoldDesc->setPosition(_clTowerGold->x() - _clTowerGoldDesc->width(), footerTop + 5);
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
    _lblPage->setText(std::to_string(_shopItemList->horizontalPageIndex() + 1) + " / " + std::to_string(pages));
    _lblPage->validate();
    _lblPage->setY(centered(_pnlPage->height(), _lblPage->height()));
}

void TowerShopWin::hintAtPages() {
    if (_hasHinted || !_shopItemList || _shopItemList->horizontalPageCount() <= 1)
        return;
    _hasHinted = true;
    _shopItemList->scrollToPosition(-300, 0, 0.2);
}

void TowerShopWin::onConfirmBuyItem(Event& event) {
    if (CustomPopUpManager::isPopUp(_buyWin.get()))
        return;
    _buyWin->setData(event.data);
    CustomPopUpManager::addDimmed(_buyWin, LayerManager::window());
}

void TowerShopWin::onConfirmOperate(Event& event) {
    const Value offer = event.data;
    const std::int64_t price = std::int64_t{offer["need_money"].toInt()} * offer["num"].toInt();
    dispatchEventWith("getShopItemPrice", true, price);
    dispatchEventWith(
        "buyShopItem", true,
        Value::dictionary({{"item_id", offer["item_id"]}, {"num", offer["num"]}, {"shop_type", offer["shop_type"]}}));
}

void TowerShopWin::comfirmRemove() {
    if (CustomPopUpManager::isPopUp(_buyWin.get()))
        CustomPopUpManager::removePopUp(_buyWin.get());
}

void TowerShopWin::onClose() {
    removeFromParent();
    _shopItemList->scrollToPosition(0, 0);
    dispatchEventWith("closeShopWin");
}

}
