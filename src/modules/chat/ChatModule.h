#pragma once

#include "core/Module.h"
#include "modules/chat/ChatController.h"

namespace game {

/// What players say to one another. It is created before all other features, so that no line is missed, and also hears
/// what the server says about the account itself.
///
/// For other features: what they may send stands in `data/ModuleEvents.h`. The module tells "BattleChat" with a
/// `ChatContentData` spoken in a battle, which only the battle shows. The model tells every other line as
/// "updateChatText", and the text of a system line as "updateCenterBroadCastText". The view tells "Close" when it was
/// opened as a window and the player closes it.
class ChatModule : public ModuleOf<ChatModel, ChatView, ChatController> {
public:
    static constexpr const char* NAME = "chat";
};

}
