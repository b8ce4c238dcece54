/*
 * Shows a short text centred on a small picture, and hides both when the text is empty. `setData`
 * only stores the text and asks for a redraw; `draw` brings the parts up to date, so a text may be
 * set before `initialize` has made them.
 */
#include "ui/controls/CustomFlag.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

CustomFlag::CustomFlag() {
    setTouchable(false);
}

Ref<CustomFlag> CustomFlag::show(Container* parent, double x, double y, const std::string& text) {
    auto flag = make<CustomFlag>();
    flag->setPosition(x, y);
    flag->setData(text);
    parent->addChild(flag);
    return flag;
}

void CustomFlag::setData(std::string text) {
    if (_data == text)
        return;
    _data = std::move(text);
    invalidate(Invalid::Data);
}

void CustomFlag::initialize() {
    _image = putPicture(*this, "num-tips", "scene");
    _label = make<CustomLabel>(CustomLabel::FONT20_BOLD);
    addChild(_label);
}

void CustomFlag::draw() {
    _image->setVisible(!_data.empty());
    _label->setVisible(!_data.empty());
    _label->setText(_data);
    // Measures the new text first, since `centerIn` reads the label's size as it stands.
    _label->validate();
    centerIn(*_label, {0, 0, _image->width(), _image->height()});
}

}
