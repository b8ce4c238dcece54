#pragma once

#include "engine/lists/List.h"
#include "ui/shop/TowerShopBuyWin.h"
#include "ui/text/StyleLabel.h"
#include "ui/windows/Panel.h"
#include "ui/windows/Window.h"

namespace game {

/// Base of every shop: pages of offers, the player's money, and the question how many. The feature that shows it fills
/// the list with `TowerShopItemData`, says what the player holds, and sends the purchase.
///
/// Events: "finashCreateList" once, when the parts are there. "getShopItemPrice" with the price of all that is bought,
/// then "buyShopItem" with {item_id, num, shop_type}, both bubbling. "closeShopWin" when the player has closed it.
class TowerShopWin : public Window {
public:
    TowerShopWin();

    TowerShopBuyWin& buyWinState() const { return *_buyWin; }
    StyleLabel* clTowerGold() const { return _clTowerGold.get(); }
    List* shopItemList() const { return _shopItemList.get(); }
    /// Closes the question how many, if it is open.
    void comfirmRemove();

protected:
    void initialize() override;
    void onClose() override;
    virtual Ref<ListCell> itemRendererFactory();
    /// A special shop sets its own question in its constructor.
    void setBuyWin(Ref<TowerShopBuyWin> buyWin);
    /// Asks how many of an offer.
    virtual void onConfirmBuyItem(Event& event);

    Ref<Control> _shopItemCanvas;
    Ref<List> _shopItemList;
    Ref<CustomLabel> _clTowerGoldDesc;
    Ref<StyleLabel> _clTowerGold;
    Ref<CustomLabel> _clbDesc;
    Ref<Panel> _pnlPage;
    Ref<CustomLabel> _lblPage;
    Ref<TowerShopBuyWin> _buyWin;

private:
    void addList();
    void addFooter();
    void onScroll();
    void showPage();
    void hintAtPages();
    void onConfirmOperate(Event& event);

    bool _hasHinted = false;
};

}
