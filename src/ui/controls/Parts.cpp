/*
 * Builds the common parts of a screen: each function makes a part, sets it up, adds it to the
 * parent and returns it for further changes. Most end in `put`, which sets the position before
 * adding. Buttons go through the first `putButton` instead, which adds them unplaced, so that
 * their size can be known before they are positioned.
 */
#include "ui/controls/Parts.h"

#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"

namespace game {

Ref<List> putList(Container& parent, Ref<Layout> layout, const Rectangle& area, List::CellFactory cells) {
    const auto list = make<List>();
    list->setLayout(std::move(layout));
    list->setCellFactory(std::move(cells));
    list->setSelectable(false);
    return put(parent, list, area);
}

Ref<Image> putPicture(Container& parent, const std::string& name, const std::string& atlas, double x, double y) {
    const Ref<Image> picture = make<Image>(getTexture(name, atlas));
    picture->setTouchable(false);
    return put(parent, picture, x, y);
}

Ref<Image> putCenteredPicture(Control& parent, const std::string& name, const std::string& atlas, double y) {
    Ref<Image> picture = putPicture(parent, name, atlas, 0, y);
    // The picture has its width from its texture by now. In a parent 400 wide, a picture 101 wide
    // begins at 149, as `centered` rounds the half down.
    picture->setX(centered(parent.width(), picture->width()));
    return picture;
}

Ref<SlicedImage> putFrame(Container& parent, const Rectangle& area) {
    const Ref<Texture> texture = getTexture("vip/pay-bg", "modulesUI2");
    const auto frame = make<SlicedImage>(SlicedTexture::grid(texture, {40, 40, 50, 50}));
    frame->setSize(area.width, area.height);
    frame->setTouchable(false);
    return put(parent, frame, area.x, area.y);
}

Ref<CustomButton> putButton(Container& parent, const char* style, const std::string& label, Callback<> onTap) {
    auto button = make<CustomButton>(style);
    button->setLabel(label);
    button->addEventListener("triggered", [onTap = std::move(onTap)] { onTap(); });
    parent.addChild(button);
    // Validated after it is added, so that callers can place the button by its width and height at
    // once, as `CardRow::addArrow` does.
    button->validate();
    return button;
}

Ref<CustomButton> putButton(Container& parent, const char* style, const std::string& label, double x, double y,
                            Callback<> onTap) {
    Ref<CustomButton> button = putButton(parent, style, label, std::move(onTap));
    button->setPosition(x, y);
    return button;
}

Ref<CustomLabel> putLabel(Container& parent, const Lettering& lettering, const std::string& text, double x, double y,
                          double width) {
    const auto label = make<CustomLabel>();
    label->setTextFormat(lettering.size, lettering.color, lettering.options);
    // With a width of 0 the label neither wraps nor gets a fixed width, so there is no room to
    // align the text in.
    if (width > 0) {
        label->setWordWrap(true);
        label->setWidth(width);
    }
    label->setText(text);
    return put(parent, label, x, y);
}

Ref<AddImageLabel> putImageLabel(Container& parent, const Lettering& lettering, const std::string& text, double x,
                                 double y, double width) {
    const auto label = make<AddImageLabel>();
    label->setTextFormat(textFormat(lettering.size, lettering.color, lettering.options));
    // Unlike in `putLabel`, the width is handed on even when it is 0.
    label->setWidth(width);
    label->setText(text);
    return put(parent, label, x, y);
}

Ref<CustomButton> putCloseButton(Container& parent, Callback<> onTap) {
    // No position is set here; the caller places the button that comes back.
    const Ref<CustomButton> button = putButton(parent, CustomButton::CLOSE, {}, std::move(onTap));
    button->setName("close");
    return button;
}

}
