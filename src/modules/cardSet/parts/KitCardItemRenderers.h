#pragma once

#include "ui/cards/DragCardItemRenderer.h"

namespace game {

/// The formats in which cards are dragged between the owned cards and a deck.
namespace DragFormats {
inline constexpr const char* PICK_CARD = "PickDragCard";
inline constexpr const char* KIT_CARD = "KitDragCard";
}

/// An owned card, dark while the deck can take no more of it.
class PickCardItemRenderer : public DragCell<EnabledCardItemRenderer> {
public:
    PickCardItemRenderer() : DragCell(DragFormats::PICK_CARD, {200, 272}) {}

protected:
    void initialize() override;
    void commitData() override;
    void onTap() override;

private:
    Ref<Image> _newMark;
};

/// A card of the deck.
class KitCardItemRenderer : public DragCardItemRenderer {
public:
    KitCardItemRenderer() : DragCardItemRenderer(DragFormats::KIT_CARD) {}
};

}
