#pragma once

#include "ui/controls/CustomButton.h"

namespace game {

/// A button that is nothing but a picture, which darkens while it is pressed.
class PictureButton : public CustomButton {
public:
    explicit PictureButton(const Ref<Texture>& picture) {
        setSkin(picture);
        const auto pressed = make<Image>(picture);
        pressed->setColor(0xB8B0C8);
        setSkin(pressed, ButtonState::Down);
        if (picture)
            setSize(picture->width(), picture->height());
    }
};

}
