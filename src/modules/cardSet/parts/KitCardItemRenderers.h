#pragma once

#include "ui/cards/DragCardItemRenderer.h"

namespace game {

/// An owned card, marked while it is new, dark while the deck can take no more of it.
class PickCardItemRenderer : public PickCardProjectItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _newMark;
};

/// A card of the deck.
class KitCardItemRenderer : public DragCardItemRenderer {
public:
    KitCardItemRenderer() : DragCardItemRenderer(DragFormats::KIT_CARD) {}
};

}
