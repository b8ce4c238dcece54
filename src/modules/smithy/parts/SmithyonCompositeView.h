#pragma once

#include "engine/lists/List.h"
#include "modules/smithy/SmithyModel.h"
#include "modules/smithy/items/SmithyItemRenderer.h"
#include "modules/smithy/parts/SmithyRates.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// Makes one better piece out of up to four copies of an item. Missing copies can be paid for, and so can a better
/// chance. The server decides what comes out.
///
/// Events, for the smithy's window: "openCompositeRequest", "compositeEquipRequest" {tid1 to tid4, used_gold, is_full,
/// item_type}.
class SmithyonCompositeView : public Control {
public:
    explicit SmithyonCompositeView(SmithyModel* model);

    List* lstEquips() const { return _lstEquips.get(); }

protected:
    void initialize() override;

private:
    void createBench();
    void createShelf();
    void load();
    void clearBench();

    void add(const Ref<EquipData>& item);
    void takeBack(ItemGrips& place);
    /// What lies on the bench; null while it is empty. All copies are alike but for their enchant level.
    Ref<EquipData> copy() const;
    int copyCount() const;
    /// The rates, the prices and what can be tapped follow from what lies on the bench.
    void update();

    /// What lies on the bench as the server knows it.
    std::array<std::int32_t, 4> ids() const;
    void craft();
    void onCrafted(const Ref<EquipData>& piece);

    SmithyModel* const _model;
    Ref<List> _lstEquips;
    std::array<Ref<ItemGrips>, 4> _places;
    Ref<ItemGrips> _result;
    /// What the server was asked to craft, of what.
    Ref<EquipData> _craftedTarget;
    std::array<std::int32_t, 4> _craftedIds{};
    Ref<SmithyRatePanel> _rates;
    Ref<SmithyPaidOption> _bonus;
    /// Pays for the copies that are missing.
    Ref<SmithyPaidOption> _fill;
    Ref<CustomButton> _btnComposite;
};

}
