/*
 * Asks for the mode, the team size and, for a new room, a password, and turns the answers into one
 * bubbling request. setData lays the window out for its type and clears earlier choices,
 * initialize builds the controls, and onConfirm reads them, picks between making a room and
 * finding one, and closes the window.
 */
#include "modules/arena/ArenaEnterRoomWin.h"

#include "ui/controls/CustomLabel.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double windowWidth = 460;
constexpr double margin = 50;
constexpr double choicesLeft = 100;
constexpr double passwordHeight = 66;

}

ArenaEnterRoomWin::ArenaEnterRoomWin() {
    setIsHasCloseButton(false);
}

void ArenaEnterRoomWin::setData(Type type) {
    _type = type;
    // A new room needs 66 more for the password: the choices then begin at 102 and the window is
    // 312 high, against 36 and 246 for a quick entry.
    const double choicesTop = 36 + (type == Type::Create ? passwordHeight : 0);
    _choices->setY(choicesTop);
    setSize(windowWidth, choicesTop + 210);
    _password->setVisible(type == Type::Create);
    _password->reset();
    _modes->setSelectedIndex(0);
    _sizes->setSelectedIndex(0);
}

void ArenaEnterRoomWin::initialize() {
    Popup::initialize();
    // Its field begins where the choices do.
    put(*this, _password, {margin, 36, choicesLeft + RoomPassword::fieldWidth, 44});
    _password->addEventListener("enter", this, [this] {
        // A soft keyboard's return key is there to put it away, and the choices are still to come.
        if (!Keyboard::system().isSoft)
            onConfirm();
    });
    addChild(_choices);
    addChoices(0, "moshi", *_modes, {text("duizhan")});
    addChoices(50, "renshu", *_sizes, {"1V1", "2V2", "4V4"});

    const auto addButton = [this](const char* key, double x, Callback<> onTap) {
        const auto button = putButton(*_choices, CustomButton::BLUE48, text(key), std::move(onTap));
        button->setWidth(130);
        button->setPosition(x, 122);
    };
    addButton("queding", windowWidth / 2 - 145, {this, &ArenaEnterRoomWin::onConfirm});
    addButton("quxiao", windowWidth / 2 + 15, {this, [this] { removeFromParent(); }});
}

void ArenaEnterRoomWin::addChoices(double y, const char* key, ToggleGroup& group,
                                   const std::vector<std::string>& choices) {
    put(*_choices, make<CustomLabel>(CustomLabel::FONT20), margin, y)->setText(text(key));
    double x = margin + choicesLeft;
    for (const std::string& choice : choices) {
        group.add(put(*_choices, make<Radio>(choice), x, y));
        x += 90;
    }
}

void ArenaEnterRoomWin::onConfirm() {
    // Without a needed password nothing is sent and the window stays open.
    if (_password->isMissing())
        return;
    const int size = _sizes->selectedIndex();
    // The size goes out as players on a side: index 0 gives 1, index 1 gives 2 and index 2 gives
    // 4.
    const Value request = Value::dictionary({{"room_name", ""},
                                             {"room_pass", _password->text()},
                                             {"mode", _modes->selectedIndex()},
                                             {"match", size == 0 ? 1 : 2 * size}});
    if (size == 0 || _type == Type::Create) {
        dispatchEventWith("createArenaRoomRequest", true, request);
    } else {
        request.asDictionary()->set("is_quick", 1);
        dispatchEventWith("findRoomRequest", true, request);
    }
    // The window goes last, since the request bubbles through its parents and would not reach them
    // once it was removed.
    removeFromParent();
}

}
