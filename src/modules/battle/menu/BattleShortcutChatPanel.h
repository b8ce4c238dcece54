#pragma once

#include "ui/alerts/BaseAlert.h"

namespace game {

/// Six phrases that a player can say with one tap to those in the same battle, one a second at most.
///
/// Event: "Hide" when one was sent.
class BattleShortcutChatPanel : public BaseAlert {
public:
    /// A dungeon, where the others are friends, and the arena, where they are not.
    enum class Kind { FUBEN, JINGJI };

    explicit BattleShortcutChatPanel(Kind kind);

protected:
    void initialize() override;

private:
    void say(const std::string& phrase);

    const Kind _kind;
    Ref<DelayedCall> _pause;
};

}
