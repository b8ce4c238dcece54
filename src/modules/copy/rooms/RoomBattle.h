#pragma once

#include "core/Engine.h"

namespace game {

/// The battle for which a room waits: the server begins it at a moment of its own.
///
/// Events: "BattleStart"; "BattleFinish" with "win" or "lose", or without data when there is no result.
class RoomBattle : public EventDispatcher {
public:
    /// Before the server may begin. Doing it again changes nothing.
    void prepare(std::int32_t scene, bool isAutoFinish);
    /// The one that is being resumed belongs to the room.
    void resume();
    /// It will not come. One that has begun is still waited for.
    void abandon();
    /// It will be fought elsewhere.
    void setScene(std::int32_t scene);

private:
    enum class Waiting { None, Start, Finish };
    void waitFor(Waiting event);
    void onStart();
    void onFinish(const Value& result);

    Waiting _waiting = Waiting::None;
};

}
