#pragma once

#include "modules/corps/CorpsModel.h"
#include "ui/shop/TowerShopWin.h"

namespace game {

/// Sells for valor, which is won in the guild war.
class CorpsShopWin : public ViewOf<TowerShopWin, CorpsModel> {
public:
    CorpsShopWin();

protected:
    void initialize() override;
    Ref<ListCell> itemRendererFactory() override;

private:
    void showValor();
};

}
