#pragma once

#include "core/IService.h"
#include "server/SocketManager.h"

namespace game {

/// One message type as a service of a model. It claims the type when it is made and gives it up when it is disposed.
class SocketService : public IService {
public:
    /// With `isShowLoadingBar` the player waits at the waiting box until the reply is there. `onUnanswered` is called
    /// when none comes.
    SocketService(MessageType type, SocketManager::ReplyCallback callback, bool isShowLoadingBar = true,
                  Callback<> onUnanswered = {});

    void request(const Value& data) override;
    void response(const Value& data, const Value& parameter = nullptr) override;
    void dispose() override;

private:
    const MessageType _type;
    SocketManager::ReplyCallback _callback;
    const bool _isShowLoadingBar;
    const Callback<> _onUnanswered;
};

}
