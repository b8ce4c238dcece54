/*
 * Makes an image from an atlas texture, places it and turns its touches off before adding it to
 * the parent.
 */
#include "ui/controls/Picture.h"

#include "core/ResourceManager.h"

namespace game {

Ref<Image> addPicture(Container& parent, const std::string& name, const std::string& atlas, double x, double y) {
    auto picture = make<Image>(ResourceManager::instance().getTexture(name, atlas));
    picture->setPosition(x, y);
    picture->setTouchable(false);
    parent.addChild(picture);
    return picture;
}

}
