/*
 * Slides the whole control, button and phrase panel together, up and down. The button, a tap
 * beside it and the panel's "Hide" all lead to toggle, which flips _isOpen and starts a tween from
 * wherever the control is.
 */
#include "modules/battle/menu/BattleQuickChat.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// The chat strip stands between the phrases and the hand.
constexpr double stripHeight = 43;

}

BattleQuickChat::BattleQuickChat(BattleShortcutChatPanel::Kind kind)
    : _shortcutChatPanel(make<BattleShortcutChatPanel>(kind)),
      _tapBeside(make<StageTap>(Callback<>(this, &BattleQuickChat::toggle), this)) {
    _btnChat->setSkin(getTexture("chat-icon", "battle"));
    _btnChat->setName("quickChat");
    _btnChat->addEventListener("triggered", this, &BattleQuickChat::toggle);
    _shortcutChatPanel->addEventListener("Hide", this, &BattleQuickChat::toggle);
}

void BattleQuickChat::initialize() {
    addChild(_btnChat);
    _btnChat->validate();
    put(*this, _shortcutChatPanel, 0, _btnChat->height());
    _shortcutChatPanel->setVisible(false);
    setSize(_shortcutChatPanel->width(), _btnChat->height());
    // toggle moves relative to this, so the control must have its place before initialize runs.
    _restingY = y();
}

void BattleQuickChat::toggle() {
    _isOpen = !_isOpen;
    if (_isOpen) {
        _shortcutChatPanel->setVisible(true);
        _tapBeside->start(stage());
    } else {
        _tapBeside->stop();
    }
    // A tween still under way would pull y against the new one.
    UpdateManager::instance().remove(_chatTween);
    _chatTween = make<Tween>(this, 0.4, transition::easeOut);
    // With a panel 170 high the open place is 213 above the resting one: 500 becomes 287.
    _chatTween->animate(property::y, _restingY - (_isOpen ? _shortcutChatPanel->height() + stripHeight : 0));
    // Hidden only at the end, so that the panel can be seen sliding back.
    _chatTween->onComplete({this, [this] { _shortcutChatPanel->setVisible(_isOpen); }});
    UpdateManager::instance().add(_chatTween);
}

}
