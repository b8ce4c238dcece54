/*
 * Lays a picture and its frame over each other, see-through, and stretches both to the avatar's
 * size at each draw.
 */
#include "ui/cards/CardDragAvatar.h"

namespace game {

CardDragAvatar::CardDragAvatar() {
    setSize(200, 272);
    setAlpha(0.7);
    addChild(_imgCard);
    addChild(_imgBox);
}

void CardDragAvatar::setSource(const Ref<Texture>& card, const Ref<Texture>& box) {
    _imgCard->setTexture(card);
    _imgBox->setTexture(box);
    invalidate(Invalid::Data);
}

void CardDragAvatar::draw() {
    _imgCard->setSize(width(), height());
    _imgBox->setSize(width(), height());
}

}
