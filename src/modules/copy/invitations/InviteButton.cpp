/*
 * Runs a glowing button from two flags: _isTaking says whether invitations may be announced,
 * _isCalling whether one has been. makeWay() turns the second into visibility, size and place, and
 * runs again when the pop-ups change. The button and its list share one collection: accepting and
 * refusing both take the record out, and when the last is gone hide() closes everything.
 */
#include "modules/copy/invitations/InviteButton.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

InviteButton::InviteButton(Ref<Collection> invitations)
    : _invitations(std::move(invitations)), _list(make<BeInviteCanvas>(_invitations)) {
    setName("invitations");
    setVisible(false);
    _list->addEventListener("onComfirmInvite", this, &InviteButton::onAccepted);
    _list->addEventListener("onCancelInvite", this, &InviteButton::refuse);
    _list->addEventListener("onDeleteAllInvite", this, [this] {
        _invitations->removeAll();
        hide();
    });
}

void InviteButton::initialize() {
    // Beneath the picture, so that its caption stays readable.
    _glow = make<FrameClip>(ResourceManager::instance().getTextures("node-effect", "effect"));
    // The glow reaches beyond the button and must not catch taps meant for what lies around it.
    _glow->setTouchable(false);
    put(*this, _glow, {-16, -20, 115, 115});
    const auto button = putButton(*this, "", {}, {this, &InviteButton::openList});
    button->setSkin(getTexture("invite-button-up-skin", "scene"));
    // The size comes from the skin, so the button has to be validated before it is read.
    button->validate();
    setSize(button->width(), button->height());
    CustomPopUpManager::stage()->addEventListener(CustomPopUpManager::CHANGED, this, &InviteButton::makeWay);
}

void InviteButton::announce() {
    // What is announced during a hold leaves no mark: after take() the button stays hidden until
    // the next announcement.
    if (!_isTaking)
        return;
    _isCalling = true;
    UpdateManager::instance().add(_glow);
    makeWay();
}

void InviteButton::hold() {
    _isTaking = false;
    hide();
}

void InviteButton::makeWay() {
    const View* const screen = ModuleManager::showingFullWindow();
    // Pop-ups over a full window hide the button, but _isCalling stays set, so it comes back once
    // they are gone.
    setVisible(_isCalling && !(screen && CustomPopUpManager::hasPopUps(screen)));
    setScale(screen ? 0.8 : 1);
    const double length = width() * scaleX();
    const double middle = centered(GameConfig::gameWidth, length);
    if (!screen)
        return setPosition(middle, GameConfig::gameHeight - 230);
    // A smaller one finds room between the frame of a screen and the edge: below it, or beside it. Where there is none,
    // it lies in the frame's corner.
    constexpr double ringWidth = 8;
    // Centres the button in the strip at one side of the frame. With 200 to spare in all and a
    // length of 80, the strip is 100 wide and this gives 10. A negative value means that the strip
    // is too narrow.
    const double beside = centered(GameConfig::gameWidth - GameConfig::winWidth, 2 * length) / 2;
    const double lowest = GameConfig::gameHeight - height() * scaleY();
    // Half of the spare height lies below a centred frame, hence twice the button's height.
    if (GameConfig::gameHeight - GameConfig::winHeight >= 2 * height() * scaleY())
        setPosition(middle, lowest);
    else
        setPosition(std::max(ringWidth, beside), beside >= 0 ? lowest : ringWidth);
}

void InviteButton::hide() {
    _isCalling = false;
    setVisible(false);
    UpdateManager::instance().remove(_glow);
    _list->removeFromParent();
}

void InviteButton::openList() {
    // The layer is as large as what lies in it, so the list would not stand in its middle.
    CustomPopUpManager::addPopUp(_list, LayerManager::window(), false, false);
    _list->setPosition(centered(GameConfig::gameWidth, _list->width()),
                       centered(GameConfig::gameHeight, _list->height()));
}

// The list closes even if other invitations remain; the button then stays, so that it can be
// opened again.
void InviteButton::onAccepted(const Ref<RoomInviteVO>& invitation) {
    _list->removeFromParent();
    refuse(invitation);
    dispatchEventWith("onComfirmInvite", invitation);
}

void InviteButton::refuse(const Ref<RoomInviteVO>& invitation) {
    _invitations->remove(invitation);
    if (_invitations->isEmpty())
        hide();
}

void InviteButton::dispose() {
    hide();
    Control::dispose();
}

}
