/*
 * Sends requests of one message type and passes their replies to a single callback. Each request
 * under way has an entry in _asked, added before sending and erased when the reply or the notice
 * of no reply comes. That list, not the waiting box, decides whether a repeated request is
 * dropped.
 */
#include "server/SocketService.h"

#include "engine/formats/Amf3.h"
#include "ui/loading/LoadServiceBar.h"

namespace game {

SocketService::SocketService(MessageType type, SocketManager::ReplyCallback callback, ServiceOptions options,
                             UnansweredCallback onUnanswered)
    : _type(type), _callback(std::move(callback)), _options(options), _onUnanswered(std::move(onUnanswered)) {
    SocketManager::registerCallback(_type, {this, &SocketService::response});
}

void SocketService::request(const Value& data) {
    if (isRepeated(data))
        return;
    const auto asked = make<Asked>(data);
    _asked.push_back(asked);
    const auto onReply = [this, asked](const Value& reply, const Value& sent) {
        // The entry goes before the callback runs, which may ask again at once without being
        // dropped as a repeat.
        std::erase(_asked, asked);
        response(reply, sent);
    };
    const auto onUnanswered = [this, asked] {
        std::erase(_asked, asked);
        _onUnanswered(asked->data);
    };
    SocketManager::sendMessage(_type, data, {this, onReply}, {this, onUnanswered});
    // Without a line nobody answers, and the box would lie over the question whether to reconnect.
    if (_options.isShowLoadingBar && SocketConnection::instance().isConnected())
        LoadServiceBar::instance().show();
}

bool SocketService::isRepeated(const Value& data) const {
    switch (_options.repeat) {
    case Repeat::Sent:
        return false;
    case Repeat::Dropped:
        return !_asked.empty();
    case Repeat::SameDropped:
        // Equal content counts as the same: while a request for 7 is open, another 7 is dropped
        // and an 8 is sent.
        return std::ranges::any_of(
            _asked, [&](const Ref<Asked>& asked) { return amf3::encode(asked->data) == amf3::encode(data); });
    }
    return false;
}

void SocketService::response(const Value& data, const Value& parameter) {
    // Before the callback: what it asks for next shows a waiting box of its own.
    if (_options.isShowLoadingBar)
        LoadServiceBar::instance().hide();
    if (!_callback)
        return log("Service:" + _type.text() + " 没有注册回调函数.");
    _callback(data, parameter);
}

void SocketService::dispose() {
    // A reply that still arrives is logged and reaches no callback.
    _callback = {};
    SocketManager::removeCallback(_type, {this, &SocketService::response});
}

}
