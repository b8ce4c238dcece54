/*
 * Shows a depot entry as a slot with its count, and an empty icon name for an empty entry, an
 * unknown item or another ftype.
 */
#include "modules/corps/depot/CropsDepotItemRenderer.h"

namespace game {

void CropsDepotItemRenderer::commitData() {
    SlotItemRenderer::commitData();
    const auto entry = data().as<CorpsDepotData>();
    showOwned(entry ? entry->num : 0, 0);
}

std::string CropsDepotItemRenderer::iconName() const {
    const auto entry = data().as<CorpsDepotData>();
    if (!entry || entry->isEmpty())
        return {};
    // Pet icons are named by the id itself, so no table is needed.
    if (entry->ftype == CorpsDepotData::PET)
        return std::to_string(entry->item_id);
    const Ref<ItemData> item =
        entry->ftype == CorpsDepotData::ITEM ? DataManager::getItemByID(entry->item_id) : nullptr;
    return item ? item->item_img : "";
}

}
