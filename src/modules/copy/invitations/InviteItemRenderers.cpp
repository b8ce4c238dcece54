/*
 * Draws one player who can be invited, with portrait, class flag, name, level and a button.
 * Whether he was already asked is kept in his record and not in the row, so commitData() can
 * restore the button's state when the row is filled again.
 */
#include "modules/copy/invitations/InviteItemRenderers.h"

#include "modules/rooms/RoomRecords.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double nameLeft = 76;
constexpr double nameWidth = 178;

}

InviteItemRenderers::InviteItemRenderers() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
}

void InviteItemRenderers::initialize() {
    put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, WIDTH, HEIGHT});
    _head = put(*this, make<Image>(), 0, 0);
    _flag = put(*this, make<Image>(), 0, 0);
    _name = put(*this, make<CustomLabel>(CustomLabel::FONT24), nameLeft, 6);
    _level = put(*this, make<CustomLabel>(CustomLabel::FONT24), nameLeft, 36);
    _invite = putButton(*this, CustomButton::BLUE40, text("arena_yaoqing"), {this, &InviteItemRenderers::onInvite});
    _invite->setWidth(110);
    _invite->setPosition(WIDTH - 120, 15);
}

void InviteItemRenderers::commitData() {
    const auto player = data().as<RoomInviteVO>();
    // Without a record the row keeps what it showed last.
    if (!player)
        return;
    const std::string head = "copy/head-" + std::to_string(player->sex);
    showPicture(*_head, getTexture(head, "modulesUI"));
    _head->setSize(58, 58);
    _head->setPosition(8, 6);
    showPicture(*_flag, classFlag(player->career));
    // The flag's box runs from 252 to 296, which leaves 8 units before the button at 304.
    centerIn(*_flag, {WIDTH - 172, 0, 44, HEIGHT});
    _name->setText(player->userName);
    shrinkToFit(*_name, nameWidth);
    _level->setText(std::to_string(player->level) + text("arena_ji"));
    _invite->setEnabled(player->isInvite == 0);
}

void InviteItemRenderers::onInvite() {
    // The mark is set before the event goes out, so listeners already find him invited, and a
    // second tap is ruled out without waiting for an answer.
    data().as<RoomInviteVO>()->isInvite = 1;
    _invite->setEnabled(false);
    dispatchEventWith("invitePlayer", true, data());
}

}
