#include "server/SocketService.h"

#include "ui/loading/LoadServiceBar.h"

namespace game {

SocketService::SocketService(MessageType type, SocketManager::ReplyCallback callback, bool isShowLoadingBar,
                             Callback<> onUnanswered)
    : _type(type), _callback(std::move(callback)), _isShowLoadingBar(isShowLoadingBar),
      _onUnanswered(std::move(onUnanswered)) {
    SocketManager::registerCallback(_type, {this, &SocketService::response});
}

void SocketService::request(const Value& data) {
    SocketManager::sendMessage(_type, data, _onUnanswered);
    // Without a line nobody answers, and the box would lie over the question whether to reconnect.
    if (_isShowLoadingBar && SocketConnection::instance().isConnected())
        LoadServiceBar::instance().show();
}

void SocketService::response(const Value& data, const Value& parameter) {
    // Before the callback: what it asks for next shows a waiting box of its own.
    if (_isShowLoadingBar)
        LoadServiceBar::instance().hide();
    if (!_callback)
        return log("Service:" + std::to_string(_type.dest) + "-" + std::to_string(_type.cmd) + " 没有注册回调函数.");
    _callback(data, parameter);
}

void SocketService::dispose() {
    _callback = {};
    SocketManager::removeCallback(_type, {this, &SocketService::response});
}

}
