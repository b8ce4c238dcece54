/*
 * Turns the tower shop into the guild's shop, with its own purse, tip, offers and an icon on the
 * buy buttons. The model supplies offers and balance; its "openCorpsShopResult" leads to
 * showValor(), which updates the purse and the buy window together.
 */
#include "modules/corps/shop/CorpsShopWin.h"

#include "ui/shop/ShopItemRenderer.h"

namespace game {

namespace {

constexpr const char* valorIcon = "ArmyGroup/badge";
constexpr const char* valorAtlas = "modulesUI5";

class CorpsShopItemRenderer : public ShopItemRenderer {
protected:
    void initialize() override {
        ShopItemRenderer::initialize();
        btnGoodsBuy()->setIcon(getTexture(valorIcon, valorAtlas));
    }
};

}

CorpsShopWin::CorpsShopWin() {
    showAsPage(900, 540);
    setPurse({.caption = text("corps_wodezhangong"), .icon = valorIcon, .iconAtlas = valorAtlas});
}

void CorpsShopWin::initialize() {
    TowerShopWin::initialize();
    _clbDesc->setText(text("corps_shopTip"));
    setOffers(model()->allShopItemCollection());
    // Gives showValor() a first balance to compare with.
    clTowerGold()->setOldData(model()->itemPrice());
    model()->addEventListener("openCorpsShopResult", this, &CorpsShopWin::showValor);
    // Whatever becomes of a purchase, the question how many is answered.
    for (const char* end : {ServerModel::REQUEST_GRANTED, ServerModel::REQUEST_FAILED})
        model()->addEventListener(end, this, [this](const std::string& service) {
            if (service == "buy_family_shop")
                comfirmRemove();
        });
}

// A rise passes 1 to the label, anything else 0: from 100 to 150 gives 1, from 100 to 80 gives 0.
void CorpsShopWin::showValor() {
    const std::int32_t valor = model()->itemPrice();
    clTowerGold()->fadeLabel(valor, valor > clTowerGold()->oldData().toInt() ? 1 : 0);
    buyWinState().setPrice(valor);
}

Ref<ListCell> CorpsShopWin::itemRendererFactory() {
    return make<CorpsShopItemRenderer>();
}

}
