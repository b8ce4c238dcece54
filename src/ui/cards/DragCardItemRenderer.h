#pragma once

#include "core/SharedObjects.h"
#include "engine/lists/DragDropManager.h"
#include "ui/cards/CardDragAvatar.h"
#include "ui/cards/CardItemRenderer.h"
#include "ui/tips/CardTip.h"

namespace game {

/// The formats in which cards are dragged between the owned cards and what they are put into.
namespace DragFormats {
inline constexpr const char* PICK_CARD = "PickDragCard";
inline constexpr const char* KIT_CARD = "KitDragCard";
}

/// Makes a kind of card cell one that is dragged: the drag begins with the touch and carries the cell's item. A touch
/// that ends on the cell shows the card's tip. Without taps enabled nothing is dragged.
template <std::derived_from<BaseCardItemRenderer> Cell>
class DragCell : public Cell {
protected:
    DragCell(std::string dataName, Point avatarSize) : _dragDataName(std::move(dataName)), _avatarSize(avatarSize) {}

    void onTouch(const Touch& touch) override {
        const bool isNewPress = touch.phase == TouchPhase::Began && this->touchId() < 0;
        ListCell::onTouch(touch);
        if (isNewPress && this->isTapEnabled())
            drag(touch);
    }
    void onTap() override { CardTip::show(this->data()); }

    /// The format under which drop targets find the item.
    std::string _dragDataName;

private:
    void drag(const Touch& touch) {
        auto& avatar = SharedObjects::get<CardDragAvatar>();
        avatar.setSize(_avatarSize.x, _avatarSize.y);
        avatar.setSource(this->cardTexture(), this->boxTexture());
        DragDropManager::start(this, touch, make<DragData>(_dragDataName, this->data()), &avatar, -_avatarSize.x / 2,
                               -_avatarSize.y / 2);
    }

    const Point _avatarSize;
};

/// An owned card to drag, drawn large under the finger. Events, besides: "Tap", bubbling, with the item.
class DragCardItemRenderer : public DragCell<CardItemRenderer> {
public:
    explicit DragCardItemRenderer(std::string dataName = "Card") : DragCell(std::move(dataName), {200, 272}) {}

protected:
    void onTap() override {
        DragCell::onTap();
        dispatchEventWith(ControlsEvent::TAP, true, data());
    }
};

/// The same for the owned cards beside a place to drop them on: one that cannot be picked is dark and stays where it
/// is.
class PickCardProjectItemRenderer : public DragCell<EnabledCardItemRenderer> {
public:
    PickCardProjectItemRenderer() : DragCell(DragFormats::PICK_CARD, {200, 272}) {}

protected:
    void onTap() override {
        DragCell::onTap();
        dispatchEventWith(ControlsEvent::TAP, true, data());
    }
};

/// Any card to drag, drawn as large as it is.
class DragBaseCardItemRenderer : public DragCell<BaseCardItemRenderer> {
public:
    explicit DragBaseCardItemRenderer(std::string dataName = "BaseCard")
        : DragCell(std::move(dataName), {faceWidth, faceHeight}) {}
};

}
