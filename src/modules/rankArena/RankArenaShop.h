/*
 * Extends the tower shop to take honour: the constructor binds the purse to `sum_score`, and
 * `initialize` sets the description after the base class has run.
 */
#pragma once

#include "core/ResourceManager.h"
#include "ui/shop/TowerShopWin.h"

namespace game {

/// Sells for honour.
class RankArenaShop : public TowerShopWin {
public:
    RankArenaShop() : TowerShopWin("honor-shop") {
        setPurse({.caption = text("rank_rongyu") + ":", .currency = &UserData::sum_score, .rule = honourAmount});
    }

protected:
    void initialize() override {
        TowerShopWin::initialize();
        _clbDesc->setText(text("rank_rongyuTip"));
    }
};

}
