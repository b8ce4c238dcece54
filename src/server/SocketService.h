#pragma once

#include "core/IService.h"
#include "server/SocketManager.h"

namespace game {

/// What becomes of a request while an earlier one is open, until its reply or the end of all patience. The waiting
/// box is no lock: it may close before.
enum class Repeat {
    Sent,
    /// One press pays once.
    Dropped,
    /// For things that are marked at the tap, one of many: only the same one is dropped.
    SameDropped
};
/// How a service asks.
struct ServiceOptions {
    /// The player waits at the waiting box until the reply is there.
    bool isShowLoadingBar = true;
    Repeat repeat = Repeat::Sent;
};

/// One message type as a service of a model. Replies to its own requests come to it; the first service of a type also
/// hears the news, until it is disposed.
class SocketService : public IService {
public:
    /// Takes what was sent when no reply comes.
    using UnansweredCallback = Callback<const Value&>;

    SocketService(MessageType type, SocketManager::ReplyCallback callback, ServiceOptions options = {},
                  UnansweredCallback onUnanswered = {});

    void request(const Value& data) override;
    void response(const Value& data, const Value& parameter = nullptr) override;
    void dispose() override;

private:
    /// A request under way.
    struct Asked : RefCounted {
        explicit Asked(Value data) : data(std::move(data)) {}
        const Value data;
    };
    bool isRepeated(const Value& data) const;

    const MessageType _type;
    SocketManager::ReplyCallback _callback;
    const ServiceOptions _options;
    const UnansweredCallback _onUnanswered;
    std::vector<Ref<Asked>> _asked;
};

}
