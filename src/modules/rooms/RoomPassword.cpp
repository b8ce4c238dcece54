/*
 * Ticking the box opens the field for up to four letters or digits; unticking it empties and locks
 * the field, so no password is left behind.
 */
#include "modules/rooms/RoomPassword.h"

#include "core/ResourceManager.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr std::size_t longestPassword = 4;

}

void RoomPassword::initialize() {
    _hasPassword->setLabel(game::text("mima"));
    put(*this, _hasPassword, 0, 10);
    _hasPassword->setName("hasPassword");
    put(*this, _text, width() - fieldWidth, 0);
    _text->setName("password");
    _text->setWidth(fieldWidth);
    _text->setAllowedCharacters("A-Za-z0-9");
    _text->setMaxLength(longestPassword);
    // Locked from the start; afterwards the "change" listener below opens and locks it with the
    // box.
    _text->setEnabled(false);
    _text->addEventListener("enter", this, [this] { dispatchEventWith("enter"); });
    _hasPassword->addEventListener("change", this, [this] {
        _text->setEnabled(_hasPassword->isSelected());
        if (!_hasPassword->isSelected())
            _text->setText({});
    });
}

void RoomPassword::reset() {
    _text->setText({});
    _hasPassword->setSelected(false);
}

}
