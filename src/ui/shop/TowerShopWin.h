#pragma once

#include "data/UserData.h"
#include "engine/lists/List.h"
#include "ui/shop/TowerShopBuyWin.h"
#include "ui/text/Amount.h"
#include "ui/text/StyleLabel.h"
#include "ui/windows/Panel.h"
#include "ui/windows/Window.h"

namespace game {

/// Base of every shop: pages of offers, the player's money, and the question how many. The feature that shows it gives
/// it the offers, says what the player holds, and sends the purchase.
///
/// A shop fills a window of its own, or a page within another one: see `showAsPage`.
///
/// Events: "getShopItemPrice" with the price of all that is bought, then "buyShopItem" with {item_id, num, shop_type},
/// both bubbling. "closeShopWin" when the player has closed it.
class TowerShopWin : public Window {
public:
    /// The title is the name of its picture, as in every window.
    explicit TowerShopWin(std::string title = {});

    /// What is for sale, as `TowerShopItemData`. The shop follows its changes.
    void setOffers(Ref<Collection> offers);
    TowerShopBuyWin& buyWinState() const { return *_buyWin; }
    StyleLabel* clTowerGold() const { return _clTowerGold.get(); }
    /// Closes the question how many, if it is open.
    void comfirmRemove();

protected:
    /// What is paid with here: a word and a picture before the amount that the player has.
    struct Purse {
        std::string caption;
        /// May be empty.
        std::string icon;
        const char* iconAtlas = "scene";
        /// Then the amount shown, and how many the player can pay, are always up to date. Without it the feature says
        /// both, through `clTowerGold` and `buyWinState`.
        std::int32_t UserData::* currency = nullptr;
        /// How that amount is written.
        AmountRule rule = wholeAmount;
    };

    /// For constructors of shops that are a page of another window: only the list and the line below it are seen,
    /// laid out for this size. 900 by 540 shows nine offers.
    void showAsPage(double width, double height) {
        _pageSize = {width, height};
        setSize(width, height);
    }
    /// For constructors.
    void setPurse(Purse purse) { _purse = std::move(purse); }
    void initialize() override;
    void onClose() override;
    void onRemovedFromStage() override;
    virtual Ref<ListCell> itemRendererFactory();
    /// A special shop sets its own question in its constructor.
    void setBuyWin(Ref<TowerShopBuyWin> buyWin);
    /// Asks how many of an offer.
    virtual void onConfirmBuyItem(Event& event);
    /// The player has said how many.
    virtual void onConfirmOperate(Event& event);

    Ref<Control> _shopItemCanvas;
    Ref<List> _shopItemList;
    Ref<CustomLabel> _clTowerGoldDesc;
    Ref<Image> _imgTowerGold;
    Ref<StyleLabel> _clTowerGold;
    /// At the left of the line below the list. Empty on a page.
    Ref<CustomLabel> _clbDesc;
    Ref<Panel> _pnlPage;
    Ref<CustomLabel> _lblPage;
    Ref<TowerShopBuyWin> _buyWin;

private:
    void addList();
    void addFooter();
    void addPurse();
    void updatePrice();
    void onScroll();
    void showPage();
    void hintAtPages();

    Ref<Collection> _offers;
    std::optional<Point> _pageSize;
    std::optional<Purse> _purse;
    /// Where the line below the list begins.
    double _footerTop = 0;
    bool _hasHinted = false;
};

}
