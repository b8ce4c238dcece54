#pragma once

#include "engine/lists/Collection.h"
#include "modules/alchemy/assignSmelting/CardSmeltItemData.h"
#include "server/ServerModel.h"

namespace game {

/// Forges a card of the player's choice from materials.
///
/// Services: "openMeltAppoint" asks for the player's materials; "smeltCard" forges {cid}, with garnets in place of
/// what is missing if {is_full}.
///
/// Events: "InitSmeltAppointData" when the materials are known; "SmeltCardSucc" when the card is forged.
class AssignSmeltingModel : public ServerModel {
public:
    void initialize() override;

    /// Shows the cards of a race; 0 for all.
    void pickMeltCardSet(int career = 0);
    /// The cards to choose from, a `CardSmeltItemData` each.
    const Ref<Collection>& pickCardMeltCollection() const { return _pickCardMeltCollection; }
    /// How many pieces of a material the player has.
    int existing(int itemId) const;

private:
    void onMaterials(const Ref<struct SmeltMaterialsReply>& reply);
    void onForged(const Ref<struct SmeltMaterialsReply>& reply);

    const Ref<Collection> _pickCardMeltCollection = make<Collection>();
    std::vector<Ref<ItemMeltingVO>> _materials;
};

}
