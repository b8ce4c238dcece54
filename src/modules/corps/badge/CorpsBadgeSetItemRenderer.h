#pragma once

#include "modules/corps/CorpsRecords.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// One part of an emblem: in a list the record of a part, elsewhere the picture that was set. A part that is not
/// available leaves its place empty.
class CorpsBadgeSetItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double SIDE = 110;

    CorpsBadgeSetItemRenderer() { setSize(SIDE, SIDE); }

    void setPicture(const Ref<Texture>& part);

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;

private:
    Ref<Container> _tile;
    const Ref<Image> _imgItem = make<Image>();
    Ref<Image> _imgSelected;
};

}
