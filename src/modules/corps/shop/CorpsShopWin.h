#pragma once

#include "ui/shop/TowerShopWin.h"

namespace game {

/// Sells for valor, which is won in the guild war.
class CorpsShopWin : public TowerShopWin {
public:
    CorpsShopWin();

protected:
    void initialize() override;
    Ref<ListCell> itemRendererFactory() override;

private:
    void showValor();
};

}
