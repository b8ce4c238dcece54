/*
 * Shows one place of a room and turns taps on it into requests. The parts are built once in
 * initialize; commitData refills them whenever the place is updated, and showState chooses between
 * readiness and countdown. Taps on the cell arrive in onTap, those on the close button in its own
 * handler. The record itself is never changed here: the events carry it upwards.
 */
#include "modules/rooms/CommonRoomPlayerItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double margin = 10;
constexpr double bottomLine = CommonRoomPlayerItemRenderer::HEIGHT - 34;

}

CommonRoomPlayerItemRenderer::CommonRoomPlayerItemRenderer() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
}

void CommonRoomPlayerItemRenderer::initialize() {
    put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, WIDTH, HEIGHT});
    // The pictures leave some room under the feet.
    put(*this, _figure, WIDTH / 2, bottomLine + 10);
    _closed = putPicture(*this, "copy/close-pos", "modulesUI");
    centerIn(*_closed, {0, 0, WIDTH, HEIGHT});

    const auto addLabel = [this](const char* style, double y) {
        const auto label = put(*this, make<CustomLabel>(style), margin, y);
        label->setTouchable(false);
        return label;
    };
    _name = addLabel(CustomLabel::FONT20_BOLD, 6);
    _level = addLabel(CustomLabel::FONT18, 30);
    _number = addLabel(CustomLabel::FONT20, bottomLine + 2);
    _leader = addLabel(CustomLabel::FONT20, bottomLine + 2);
    _state = addLabel(CustomLabel::FONT20_BOLD, bottomLine);
    const auto close = [this] {
        // Else the place would take it for a tap, too, and the owner would move there.
        forgetTouch();
        // A negative userId marks a place that is closed already, so there is nothing to ask for.
        if (data().as<RoomSmallUnitVO>()->userId >= 0)
            dispatchEventWith("closePos", true, data());
    };
    _close = putButton(*this, "", {}, {this, close});
    _close->setSkin(getTexture("copy/close-button-up-skin", "modulesUI"));
    _close->setSkin(getTexture("copy/close-button-down-skin", "modulesUI"), ButtonState::Down);
    _close->setSize(40, 40);
    _close->setMinTouchSize(56, 56);
    _close->setPosition(WIDTH - 46, 6);
    _close->setName("closePos");
}

void CommonRoomPlayerItemRenderer::commitData() {
    const auto place = data().as<RoomSmallUnitVO>();
    // A cell without a place is hidden as a whole, and its figure is dropped so that no former
    // player stays in it.
    setVisible(place != nullptr);
    if (!place)
        return _figure->clear();
    if (place->career == 0)
        _figure->clear();
    else
        _figure->setHero(place->career, place->sex, place->onload_item);
    _closed->setVisible(place->userId < 0);
    _close->setVisible(place->close != 0);
    _name->setText(place->userName);
    // Needs the button's visibility from the line before, since the button takes 46 from the name:
    // 200 are left without it, 154 with it.
    shrinkToFit(*_name, WIDTH - 2 * margin - (_close->isVisible() ? 46 : 0));
    _level->setText(place->userLevel > 0 ? "Lvl." + std::to_string(place->userLevel) : "");
    _number->setText(std::to_string(place->pos));
    _leader->setText(place->isOwner ? text("fangzhu") : "");
    _leader->validate();
    _leader->setX(WIDTH - margin - _leader->width());
    showState(*place);
}

void CommonRoomPlayerItemRenderer::showState(const RoomSmallUnitVO& place) {
    // The owner has to be left out: Room sets his ready flag, too, while his countdown runs, and
    // he should then show the seconds.
    const bool isReady = place.isTaken() && !place.isOwner && place.ready != 0;
    if (isReady)
        _state->setTextFormat(24, 0xFF6600, {.bold = true});
    else
        _state->setTextFormat(20, 0xFFFFFF, {.bold = true});
    // Being ready goes before the countdown, and with neither the label is emptied, so that no old
    // text remains.
    _state->setText(isReady ? text("zhunbei") : place.isCounting() ? std::to_string(place.time) : "");
    centerAcross(*_state, WIDTH);
}

void CommonRoomPlayerItemRenderer::onTap() {
    const auto place = data().as<RoomSmallUnitVO>();
    // Among the places nobody has taken, userId 0 is an open one to move to; any other is closed
    // and can only be asked to open.
    if (place && !place->isTaken())
        dispatchEventWith(place->userId == 0 ? "playerChangePos" : "openPos", true, data());
}

}
