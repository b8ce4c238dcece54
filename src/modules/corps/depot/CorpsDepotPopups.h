#pragma once

#include "engine/lists/List.h"
#include "modules/corps/CorpsRecords.h"
#include "ui/shop/TowerShopBuyWin.h"

namespace game {

/// Asks how many of a kind are moved. Event: "ConfirmOperate" with the number alone.
class CorpsDepotGiveWin : public TowerShopBuyWin {
public:
    void ask(const std::string& name, std::int32_t most);

protected:
    void onTapOperate() override;
    std::int32_t most() const override { return _most; }

private:
    std::int32_t _most = 1;
};

/// Tells who got what out of the depot.
class CorpsDepotDescPopup : public Popup {
public:
    CorpsDepotDescPopup() : Popup(POPUP_TWO) {}
    void setData(const Ref<CorpsDepotLogReply>& log);

protected:
    void initialize() override;

private:
    const Ref<List> _list = make<List>();
};

}
