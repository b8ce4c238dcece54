#pragma once

#include "engine/display/StageTap.h"
#include "modules/battle/menu/BattleShortcutChatPanel.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// A button above the hand that opens the quick phrases. They slide out from behind the hand, and back when one was
/// said or the player taps beside them.
class BattleQuickChat : public Control {
public:
    explicit BattleQuickChat(BattleShortcutChatPanel::Kind kind);

protected:
    void initialize() override;
    void onRemovedFromStage() override { _tapBeside->stop(); }

private:
    void toggle();

    const Ref<CustomButton> _btnChat = make<CustomButton>();
    const Ref<BattleShortcutChatPanel> _shortcutChatPanel;
    const Ref<StageTap> _tapBeside;
    Ref<Tween> _chatTween;
    double _restingY = 0;
    bool _isOpen = false;
};

}
