#pragma once

#include "engine/controls/ToggleGroup.h"
#include "engine/lists/List.h"
#include "modules/smithy/SmithyRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Sells enchant stones, one or ten at a time. It stays open after a purchase.
///
/// Event: "buyMaterials" {item_id, num}.
class SmithyBuyMaterialsWin : public Popup {
public:
    /// Of `MaterialsData`.
    explicit SmithyBuyMaterialsWin(const Ref<Collection>& offers);

protected:
    void initialize() override;

private:
    int number() const { return _number->selectedIndex() == 1 ? 10 : 1; }
    void choose();
    /// Newer offers have come.
    void chooseAgain();
    void update();
    void buy();

    const Ref<List> _list = make<List>();
    const Ref<ToggleGroup> _number = make<ToggleGroup>();
    Ref<CustomLabel> _lblDesc;
    Ref<CustomLabel> _lblPrice;
    Ref<Image> _imgPrice;
    /// It stays when the list shows newer offers.
    Ref<MaterialsData> _selected;
};

}
