#pragma once

#include "data/records/Items.h"
#include "ui/rewards/SlotItemRenderer.h"

namespace game {

/// A piece of equipment or a stone on the smith's shelves, with a mark on what the player wears.
class SmithyItemRenderer : public SlotItemRenderer {
public:
    SmithyItemRenderer() : SmithyItemRenderer({.numSize = 24}) {}

protected:
    explicit SmithyItemRenderer(const Look& look) : SlotItemRenderer(look) {}
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _imgWorn;
};

/// A place on the bench. While it is empty it shows what belongs there, and takes no touches. It stands alone: its
/// owner hears "change" when it was tapped, and "DoubleTap".
class ItemGrips : public SmithyItemRenderer {
public:
    /// The picture of the empty place.
    explicit ItemGrips(const std::string& emptyPicture, double side = SIZE);

    Ref<EquipData> equipData() const { return data().as<EquipData>(); }
    /// Null empties the place.
    void setEquipData(const Ref<EquipData>& piece) { setData(piece); }
    /// Calls back for single and for double taps.
    void listen(Callback<> onTap, Callback<> onDoubleTap);

protected:
    void commitData() override;

private:
    const std::string _emptyPicture;
};

}
