/*
 * Passes the window's requests on to the model and the model's card offers back to the window. Two
 * actions take more than one step: changing the profession and using an item that lets the player
 * choose a card. For these the first step is stored here, and the final request is built from it
 * once the player has decided.
 */
#include "modules/role/RoleController.h"

#include "core/ModuleManager.h"
#include "data/CityKeys.h"
#include "data/ModuleEvents.h"

namespace game {

void RoleController::initialize() {
    forward("addedToStage", "openRole");
    view()->addEventListener("removedFromStage", this, &RoleController::onGone);
    forward("SetUpEquip", "setUpEquip");
    forward("RemoveEquip", "removeEquip");
    forward("RepairEquip", "repairEquip");
    forward("ArrangeItem", "arrange");
    forward("SellOne", "sellOne");
    forward("ExpandBagRequest", "expandBag");
    view()->addEventListener("UsedItem", this, [this](Event&, const Value& use) { useItem(use); });
    view()->addEventListener("ClickGetCardRequest", this, [this](std::int32_t card) {
        // Completes the stored use with the chosen card. `RoleModel::onUsed()` recognises by
        // `schang` that a choice has been made.
        _selectedUseItem.asDictionary()->set("schang", card);
        model()->request("usedItem", _selectedUseItem);
    });
    // Asks for the price only; the career is sent when "ChangeProfession" follows.
    view()->addEventListener("PreChangeProfession", this, [this](std::int32_t career) {
        _selectedProfession = career;
        model()->request("preChange");
    });
    view()->addEventListener("ChangeProfession", this, [this] {
        model()->request("changeCareer", Value::dictionary({{"career_id", _selectedProfession}}));
    });
    model()->addEventListener("GetApCardChooseResult", view(), &RoleView::showApCardChoosePopup);
    model()->addEventListener("ChooseApCardResult", view(), &RoleView::hideApCardChoosePopup);
}

/// The player has seen what the city's badge wanted to tell.
void RoleController::onGone() {
    ModuleEvents::MARK_ENTRY.send(Value::dictionary({{"name", CityKeys::hero}, {"flag", 0}}));
}

void RoleController::useItem(const Value& use) {
    const Ref<RoleItemData> item = model()->getItemDataByTID(use["tid"].toInt());
    // An item that is not in the bag here is still sent, and the server decides about it.
    if (!item || !RoleModel::isCardChoice(*item))
        return model()->request("usedItem", use);
    // Nothing is used up yet: the stored request goes out when the player has picked a card.
    _selectedUseItem = use;
    model()->request("apCardChoose", Value::dictionary({{"item_id", item->item_id}}));
}

}
