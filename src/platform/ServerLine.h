#pragma once

#include "server/SocketService.h"

namespace game {

/// Keeps the player in the game: opens the connection to the chosen server, enters the game over it, and when the line
/// is lost brings both back.
///
/// Events: "Connected" when a login can go on over the new line, "Entered" each time that the player's record is there,
/// then "EnterGame" the first time, or "ResumeBattle" after a battle was cut off or while one is on.
class ServerLine : public EventDispatcher {
public:
    ServerLine();

    /// Connects, or goes on at once over the connection to the same server.
    void open(const std::string& host, int port);
    /// Asks for the player's record. The same request enters the game again after a reconnection.
    void enterGame(const Value& account);
    void dispose();

private:
    void connect();
    void onConnect();
    void onError();
    void onClose();
    void onEntered(const Value& reply);
    void onUnanswered();
    void reconnect();
    void giveUp();
    void stopRetrying();

    Ref<SocketService> _enterGame;
    Ref<DelayedCall> _retries;
    bool _isUp = false;
    /// Reconnections tried since the last connection that stood.
    int _attempts = 0;
};

}
