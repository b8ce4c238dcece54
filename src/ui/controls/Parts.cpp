#include "ui/controls/Parts.h"

#include "core/ResourceManager.h"

namespace game {

Ref<Image> putPicture(Container& parent, const std::string& name, const std::string& atlas, double x, double y) {
    const Ref<Image> picture = make<Image>(ResourceManager::instance().getTexture(name, atlas));
    picture->setTouchable(false);
    return put(parent, picture, x, y);
}

Ref<CustomButton> putButton(Container& parent, const char* style, const std::string& label, Callback<> onTap) {
    auto button = make<CustomButton>(style);
    button->setLabel(label);
    button->addEventListener("triggered", [onTap = std::move(onTap)] { onTap(); });
    parent.addChild(button);
    button->validate();
    return button;
}

Ref<CustomButton> putCloseButton(Container& parent, Callback<> onTap) {
    const Ref<CustomButton> button = putButton(parent, CustomButton::CLOSE, {}, std::move(onTap));
    button->setName("close");
    return button;
}

}
