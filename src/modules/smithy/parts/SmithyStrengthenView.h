#pragma once

#include "engine/lists/List.h"
#include "modules/smithy/SmithyModel.h"
#include "modules/smithy/items/SmithyItemRenderer.h"
#include "modules/smithy/parts/SmithyBuyMaterialsWin.h"
#include "modules/smithy/parts/SmithyItemTip.h"
#include "modules/smithy/parts/SmithyRates.h"
#include "ui/text/RisingLabel.h"

namespace game {

/// Enchants a piece of equipment with up to three stones. The server tells whether it worked; the stones are gone
/// either way.
///
/// Events, for the smithy's window: "openStrengthenRequest", "strengthenEquipRequest" {eid, sid1, sid2, sid3, gold_up},
/// "getStoneListRequest", "buyMaterialsRequest" {item_id, num}. For the guide: "SelectItem" when the player looks at
/// something in a list, "AddItem" when it lies on the bench, "StrengthenEquip".
class SmithyStrengthenView : public Control {
public:
    explicit SmithyStrengthenView(SmithyModel* model);

    List* lstEquips() const { return _lstEquips.get(); }
    List* lstMaterials() const { return _lstMaterials.get(); }
    SmithyItemTip* itemTip() const { return _itemTip.get(); }
    /// In percent, without what garnets add.
    double chance() const { return baseRate(); }
    CustomButton* btnStrengthen() const { return _btnStrengthen.get(); }

protected:
    void initialize() override;

private:
    void createBench();
    void createShelves();
    Ref<List> createShelf(const Ref<Collection>& items, double y, double height);
    void load();
    void closePopups();
    void clearBench();

    void showTip(const Ref<EquipData>& piece, const char* action, ItemTip::Operate operate);
    void add(const Ref<EquipData>& item);
    void addEquip(const Ref<EquipData>& item);
    /// False when the player was told why not.
    bool addStone(const Ref<EquipData>& stone);
    void takeBack(ItemGrips& place);
    /// The rates, the price and what can be tapped follow from what lies on the bench.
    void update();
    int stoneCount() const;
    double baseRate() const;

    void strengthen();
    void onStrengthened(const Ref<EquipData>& piece);
    void showGain(const EquipData& piece);
    void openShop();

    SmithyModel* const _model;
    Ref<List> _lstEquips;
    Ref<List> _lstMaterials;
    const Ref<ItemGrips> _equip = make<ItemGrips>("smithy/equip-bg", 97);
    std::array<Ref<ItemGrips>, 3> _stones;
    const Ref<SmithyItemTip> _itemTip = make<SmithyItemTip>();
    const Ref<SmithyBuyMaterialsWin> _shop;
    Ref<SmithyRatePanel> _rates;
    Ref<SmithyPaidOption> _bonus;
    Ref<CustomButton> _btnStrengthen;
    const Ref<RisingLabel> _lblGain = make<RisingLabel>(32, 0x00FF00);
};

}
