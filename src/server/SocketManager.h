#pragma once

#include "server/MessageType.h"
#include "server/SocketConnection.h"

namespace game {

/// Carries messages between the features and the connection. It numbers requests and hands each reply to whoever asked,
/// together with what was sent. News goes to the one callback registered for its type.
class SocketManager {
public:
    /// Takes the value, which is absent when the server refused, and what was sent; null for news.
    using ReplyCallback = Callback<const Value&, const Value&>;

    /// The first registration of a type wins until it is removed.
    static void registerCallback(MessageType type, ReplyCallback callback);
    /// A type that somebody else has registered stays theirs.
    static void removeCallback(MessageType type, const ReplyCallback& callback);
    /// Without `onReply`, or when its owner is gone, the callback registered for the type hears the reply.
    /// `onUnanswered` is called once when there is no reply after 20 seconds, or no line on which it could come; a late
    /// reply is still heard.
    static void sendMessage(MessageType type, const Value& data, const ReplyCallback& onReply = {},
                            const Callback<>& onUnanswered = {});
    /// The line is gone, and with it all replies that are owed.
    static void abandonRequests();
    /// Takes each decoded message from the connection.
    static void callback(const Response& response);

    /// Asks the server for a sign of life from now on. Silence is first shown in a battle, then counts as a lost
    /// connection. The server's time of day goes to the module "scene" as its event "UpdateTime".
    static void startHeartbeat();
    /// The time of day that came last; empty before the first.
    static const std::string& serverTime();
    /// Leaves battle, rooms and windows before the connection is made anew: "CloseBattle" on the module "battle",
    /// "LeaveRoom" on "copy" or "arena".
    static void reConnectAction();
    static void reset();
};

}
