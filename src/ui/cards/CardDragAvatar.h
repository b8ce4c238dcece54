#pragma once

#include "core/Engine.h"

namespace game {

/// The picture that follows the finger while a card or the like is dragged.
class CardDragAvatar : public Control {
public:
    CardDragAvatar();
    void setSource(const Ref<Texture>& card, const Ref<Texture>& box);

protected:
    void draw() override;

    Ref<Image> _imgCard = make<Image>();
    Ref<Image> _imgBox = make<Image>();
};

}
