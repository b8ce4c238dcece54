#pragma once

#include "data/records/Items.h"
#include "ui/windows/QuantityPopup.h"

namespace game {

/// Asks how many of an item the player wants to sell.
///
/// Event: "ConfirmOperate" {item, num}.
class RoleSellItemConfirm : public QuantityPopup {
public:
    RoleSellItemConfirm() : QuantityPopup("role_sell") {}

    /// Another item starts again at 1.
    void setData(const Ref<RoleItemData>& item);

protected:
    void initialize() override;
    void draw() override;
    void onTapOperate() override;
    std::int32_t most() const override { return _data ? _data->num : 0; }

private:
    void showTotal();

    Ref<RoleItemData> _data;
    std::int32_t _tid = 0;
};

}
