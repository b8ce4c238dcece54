#pragma once

#include "core/Controller.h"
#include "modules/chat/ChatModel.h"
#include "modules/chat/ChatView.h"

namespace game {

/// Opens the chat for the city, and tells it where other features want the player to talk.
class ChatController : public ControllerOf<ChatView, ChatModel> {
protected:
    void initialize() override;

private:
    void open();
};

}
