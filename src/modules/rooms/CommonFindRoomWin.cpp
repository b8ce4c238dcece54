/*
 * Collects a room number, and a password where wanted, and turns them into one bubbling request.
 * The controls are built once in initialize, while every arrival on the stage empties both fields.
 * The confirm button and the enter key of a hardware keyboard both end in onConfirm, which sends
 * the request and closes the window.
 */
#include "modules/rooms/CommonFindRoomWin.h"

#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/CustomLabel.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

// Ten digits reach 9,999,999,999, more than an int32 holds, so onConfirm has to cap the number.
constexpr std::size_t longestNumber = 10;
constexpr double fieldWidth = 220;

}

CommonFindRoomWin::CommonFindRoomWin(bool hasPasswords) : Popup(POPUP_THREE), _hasPasswords(hasPasswords) {
    setIsHasCloseButton(false);
}

void CommonFindRoomWin::initialize() {
    Popup::initialize();
    const auto label = put(*this, make<CustomLabel>(CustomLabel::FONT24), 0, 36);
    label->setText(text("fangjianID"));
    centerAcross(*label, width());

    _number = put(*this, make<TextInput>(), (width() - fieldWidth) / 2, _hasPasswords ? 74 : 100);
    _number->setName("roomNumber");
    _number->setWidth(fieldWidth);
    _number->setAllowedCharacters("0-9");
    _number->setMaxLength(longestNumber);
    // Placed even when unused and merely hidden, so it is laid out in one way for both kinds of
    // window.
    put(*this, _password, {60, 136, width() - 120, 44});
    _password->setVisible(_hasPasswords);
    for (Control* const field : std::initializer_list<Control*>{_number.get(), _password.get()})
        field->addEventListener("enter", this, [this] {
            // A soft keyboard's return key is there to put it away.
            if (!Keyboard::system().isSoft)
                onConfirm();
        });

    const auto confirm = putButton(*this, CustomButton::BLUE48, text("queding"), {this, &CommonFindRoomWin::onConfirm});
    const auto cancel = putButton(*this, CustomButton::BLUE48, text("quxiao"), {this, [this] { removeFromParent(); }});
    placeAnswers(*confirm, *cancel, 55, 22, 130);
}

void CommonFindRoomWin::onAddedToStage() {
    Popup::onAddedToStage();
    _number->setText({});
    _password->reset();
}

void CommonFindRoomWin::onConfirm() {
    if (_number->text().empty() || _password->isMissing())
        return;
    const double number = Value(_number->text()).toNumber();
    // Capped while still a double, because casting one beyond the int32 range is undefined:
    // 9999999999 becomes 2147483647.
    const std::int32_t room =
        static_cast<std::int32_t>(std::min<double>(number, std::numeric_limits<std::int32_t>::max()));
    dispatchEventWith("findRoomRequest", true,
                      Value::dictionary({{"room_id", room}, {"room_pass", _password->text()}, {"is_quick", 0}}));
    // Comes after the event, which can bubble to the parents only while the window still has one.
    removeFromParent();
}

}
