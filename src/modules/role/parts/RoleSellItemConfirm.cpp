/*
 * Lets the player pick how many of one item to sell and reports the choice. setData stores the
 * item and marks the data invalid; the next draw puts the amount back to 1 and writes the total,
 * which each change of the number then rewrites. The tap on the button checks the amount against
 * the stock once more before the event goes out.
 */
#include "modules/role/parts/RoleSellItemConfirm.h"

#include "core/ResourceManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void RoleSellItemConfirm::setData(const Ref<RoleItemData>& item) {
    // Some may have been sold since.
    if (_txtNum && number() > item->num)
        setNumber(item->num);
    // A cell of the bag stays the same record, whatever lies in it.
    if (_data == item && _tid == item->tid)
        return;
    _data = item;
    _tid = item->tid;
    invalidate(Invalid::Data);
}

void RoleSellItemConfirm::initialize() {
    QuantityPopup::initialize();
    _txtNum->addEventListener("change", this, [this] {
        if (number() <= 0)
            setNumber(1);
        showTotal();
    });
}

void RoleSellItemConfirm::draw() {
    QuantityPopup::draw();
    if (!isInvalid(Invalid::Data))
        return;
    setNumber(1);
    showTotal();
}

void RoleSellItemConfirm::showTotal() {
    if (!_data)
        return;
    // Widened before the multiplication, so that 3,000,000 * 1,000 = 3,000,000,000 does not
    // overflow 32 bits.
    const std::int64_t total = std::int64_t{_data->sell_price} * number();
    describe(_data->item_name, text("chushoujiage") + "：" + std::to_string(total));
}

void RoleSellItemConfirm::onTapOperate() {
    if (number() < 1 || number() > most())
        CustomAlert::show(text("role_invalidateNum"));
    else
        dispatchEventWith("ConfirmOperate", Value::dictionary({{"item", _data}, {"num", number()}}));
}

}
