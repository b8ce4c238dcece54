#pragma once

#include "modules/role/RoleModel.h"
#include "modules/role/parts/ApCardChoosePopup.h"
#include "modules/role/parts/RoleChangeProfession.h"
#include "modules/role/parts/RoleEquipDetailCanvas.h"
#include "modules/role/parts/RoleInfoCanvas.h"
#include "modules/role/parts/RoleItemCanvas.h"
#include "modules/role/parts/RoleItemDetailCanvas.h"
#include "modules/role/parts/RoleRepairConfirm.h"
#include "modules/role/parts/RoleSellItemConfirm.h"
#include "ui/windows/Window.h"

namespace game {

/// The character on the left, the bag on the right, and the pop-ups in which the player handles what is in both.
///
/// Events: "SetUpEquip", "RemoveEquip", "RepairEquip", "SellOne", "UsedItem", "ArrangeItem" and "ExpandBagRequest" with
/// what the model's service takes; "ClickGetCardRequest" with the id of a chosen card; "PreChangeProfession" with the
/// class that the player wants, "ChangeProfession" once the price is agreed.
class RoleView : public ViewOf<Window, RoleModel> {
public:
    RoleView() : ViewOf("role") {}

    RoleInfoCanvas* roleInfoCanvas() const { return _roleInfoCanvas.get(); }
    RoleItemCanvas* roleItemCanvas() const { return _roleItemCanvas.get(); }
    RoleEquipDetailCanvas* equipDetail() const { return _equipDetail.get(); }
    RoleChangeProfession* roleChangeProfession() const { return _roleChangeProfession.get(); }

    void showChangeProgressPopup();
    void showApCardChoosePopup();
    void hideApCardChoosePopup();

protected:
    void initialize() override;

private:
    Ref<CustomLabel> addBalance(const char* icon, double x);
    void listenToParts();
    void listenToPopups();
    void listenToModel();

    void showDetail(const Ref<RoleItemData>& item);
    void closeDetail();
    void closePopups();
    void useItem(const Ref<RoleItemData>& item, int count);
    /// Raises an event that names a piece of equipment.
    void tellEquip(const char* event, const Ref<RoleItemData>& piece);
    void onPrice(std::int32_t type);
    void onProfessionChanged();
    void showPlayer();
    void showBagNum();

    const Ref<RoleInfoCanvas> _roleInfoCanvas = make<RoleInfoCanvas>();
    const Ref<RoleItemCanvas> _roleItemCanvas = make<RoleItemCanvas>();
    const Ref<RoleItemDetailCanvas> _itemDetail = make<RoleItemDetailCanvas>();
    const Ref<RoleEquipDetailCanvas> _equipDetail = make<RoleEquipDetailCanvas>();
    const Ref<RoleSellItemConfirm> _roleSellItemConfirm = make<RoleSellItemConfirm>();
    const Ref<RoleRepairConfirm> _roleRepairConfirm = make<RoleRepairConfirm>();
    const Ref<RoleChangeProfession> _roleChangeProfession = make<RoleChangeProfession>();
    const Ref<ApCardChoosePopup> _apCardChoosePopup = make<ApCardChoosePopup>();
    Ref<CustomLabel> _lblGold;
    Ref<CustomLabel> _lblSilver;
};

}
