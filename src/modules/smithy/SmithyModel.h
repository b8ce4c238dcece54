#pragma once

#include "engine/lists/Collection.h"
#include "modules/smithy/SmithyRecords.h"
#include "server/ServerModel.h"

namespace game {

/// What the player can put on the smith's bench, and what is for sale there. The lists hold a fixed number of
/// `EquipData` for the whole run, of which only the content changes; an empty one has no `item_id`.
///
/// Services: "openStrengthen" and "openComposite" load the lists of the two tabs, "getStoneList" the stones for sale;
/// "strengthenEquip", "compositeEquip" and "buyStone" with what the views send.
///
/// Events: "openStrengthenResult", "openCompositeResult", "getStonListResult"; "strengthenEquipResult" with the
/// enchanted piece, "compositeEquipResult" with what came out, which may be null; "resetBuyMaterialsWin" when stones
/// were bought.
class SmithyModel : public ServerModel {
public:
    SmithyModel();
    void initialize() override;

    /// Equipment and stones for enchanting.
    const Ref<Collection>& lcStrengthenEquipsCollection() const { return _lcStrengthenEquipsCollection; }
    const Ref<Collection>& lcStrengthenMaterialCollection() const { return _lcStrengthenMaterialCollection; }
    /// Everything that can go into crafting.
    const Ref<Collection>& lcEquipsCollection() const { return _lcEquipsCollection; }
    /// Of `MaterialsData`.
    const Ref<Collection>& lcAllMaterialsCollection() const { return _lcAllMaterialsCollection; }

    /// Takes one piece out of a list.
    static Ref<EquipData> takeOne(Collection& list, const Ref<EquipData>& from);
    /// Puts one piece into a list: on its stack, or into the first free cell. False when there is no room.
    static bool putBack(Collection& list, const EquipData& piece);

private:
    void onStrengthenOpened(const Ref<SmithyReply>& reply);
    void onStrengthened(const Ref<SmithyReply>& reply);
    void onCompositeOpened(const Ref<SmithyReply>& reply);
    void onComposited(const Ref<SmithyReply>& reply);
    void onStoneList(const Value& reply);
    void onStoneBought(const Ref<ActionResult>& reply);

    const Ref<Collection> _lcStrengthenEquipsCollection;
    const Ref<Collection> _lcStrengthenMaterialCollection;
    const Ref<Collection> _lcEquipsCollection;
    const Ref<Collection> _lcAllMaterialsCollection = make<Collection>();
};

}
