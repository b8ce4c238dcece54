/*
 * Draws one row of the list of received invitations: the sender's name on the left, the room in a
 * clipped strip beside it, and a button near either end. commitData() fills the labels from the
 * record and hands over to slide(), which moves a room text wider than its strip. The running
 * tween is held both here and in the UpdateManager, so new data, removal from the stage and
 * disposal all take it out there.
 */
#include "modules/copy/invitations/BeInviteItemRenderers.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr Rectangle nameArea{62, 0, 160, BeInviteItemRenderers::HEIGHT};
constexpr double roomLeft = 232;
constexpr double roomWidth = 280;
/// Units a second.
constexpr double slidingSpeed = 20;

}

BeInviteItemRenderers::BeInviteItemRenderers() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
}

void BeInviteItemRenderers::initialize() {
    put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, WIDTH, HEIGHT});
    // The record is read when the button is tapped, not here, so a row that has since been given
    // another invitation sends the right one.
    const auto tell = [this](const char* event) { dispatchEventWith(event, true, data()); };
    const auto refuse = putButton(*this, "", {}, {this, [tell] { tell("onCancelInvite"); }});
    refuse->setSkin(getTexture("copy/close-button-up-skin", "modulesUI"));
    refuse->setSkin(getTexture("copy/close-button-down-skin", "modulesUI"), ButtonState::Down);
    refuse->setPosition(6, 6);
    refuse->setName("refuse");

    _name = putLabel(*this, {24, 0x00FF00, {.bold = true}}, {}, 0, 16);
    _roomArea->setClip({0, 0, roomWidth, HEIGHT});
    put(*this, _roomArea, roomLeft, 0);
    _room = put(*_roomArea, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 16);

    const auto accept =
        putButton(*this, CustomButton::BLUE40, text("arena_tongyi"), {this, [tell] { tell("onComfirmInvite"); }});
    accept->setWidth(104);
    accept->setPosition(WIDTH - 114, 12);
}

// A code of 0 or less gets a general caption, a treasure cave its name alone, and another copy its
// level before its name. A code that the tables do not know gives an empty text.
std::string BeInviteItemRenderers::roomText(const RoomInviteVO& invitation) {
    if (invitation.roomCode <= 0)
        return text("arena_jingjifangjian");
    if (isTreasureCave(invitation.roomCode)) {
        const Ref<CopyData> cave = DataManager::tables.treasureMap.find(invitation.roomCode);
        return cave ? cave->name : "";
    }
    const Ref<CopyData> copy = DataManager::tables.copyMap.find(invitation.roomCode);
    return copy ? std::to_string(copy->level) + text("arena_ji") + ' ' + copy->name : "";
}

void BeInviteItemRenderers::commitData() {
    const auto invitation = data().as<RoomInviteVO>();
    // A row without a record stops its tween and keeps its last texts.
    if (!invitation)
        return UpdateManager::instance().remove(std::exchange(_sliding, nullptr));
    _name->setText(invitation->userName);
    shrinkToFit(*_name, nameArea.width);
    // The scaled width counts, since the label may have been shrunk: 200 wide at a scale of 0.8 it
    // fills all 160 and starts at 62.
    _name->setX(nameArea.x + centered(nameArea.width, _name->width() * _name->scaleX()));
    _room->setText(text("arena_yaoninjiaru") + ' ' + roomText(*invitation));
    slide();
}

void BeInviteItemRenderers::slide() {
    UpdateManager::instance().remove(std::exchange(_sliding, nullptr));
    _room->setX(0);
    // The new text must be laid out before its width can be measured.
    _room->validate();
    const double overflow = _room->width() - roomWidth;
    if (overflow <= 0)
        return;
    // A text 380 wide overflows by 100, so it takes 5 seconds to reach x = -100. A longer text
    // takes more time at the same speed.
    _sliding = make<Tween>(_room, overflow / slidingSpeed);
    _sliding->animate(property::x, -overflow)->setRepeatCount(0)->setReverse(true);
    UpdateManager::instance().add(_sliding);
}

void BeInviteItemRenderers::onRemovedFromStage() {
    UpdateManager::instance().remove(std::exchange(_sliding, nullptr));
    // The text slides again when the list is shown again.
    invalidate(Invalid::Data);
    BaseListItemRenderer::onRemovedFromStage();
}

void BeInviteItemRenderers::dispose() {
    UpdateManager::instance().remove(std::exchange(_sliding, nullptr));
    BaseListItemRenderer::dispose();
}

}
