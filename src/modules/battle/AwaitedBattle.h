#pragma once

#include "server/ServerModel.h"

namespace game {

/// What a battle needs to know beforehand.
struct BattleSetting {
    /// The background; 0 for any.
    std::int32_t scene = 0;
    /// The campaign's stage.
    std::int32_t stage = 0;
    /// The result closes by itself.
    bool isAutoFinish = false;
};

/// The next battle of a feature, from the moment before the server may begin it until its end. The battle module tells
/// everybody about every battle; this tells one feature about its own.
///
///     _battle->begin(*model(), "fightTowerNpc", floor);
///
/// Events: "BattleInit" when the server has accepted it; "BattleStart" when the screen is there; "MapRewardCallback"
/// with the campaign's reward, once; "BattleFinish" with "win" or "lose", or without data when there is no result. One
/// that a lost line has interrupted tells its end again once it was resumed.
class AwaitedBattle : public EventDispatcher {
public:
    /// Asks the server for the battle by a service of the model, and gives it up when the server refuses. While one
    /// such request is open, nothing else is asked: false.
    bool begin(ServerModel& model, const std::string& service, const Value& data = {},
               const BattleSetting& setting = {});
    /// Where the battle comes without being asked for, or later than the request: before the server can begin it. Doing
    /// it again, or while a battle is on that is no replay, changes nothing.
    void prepare(const BattleSetting& setting);
    /// The battle that is being resumed belongs to this feature.
    void resume();
    /// A battle is being resumed: it belongs to whoever waited for it when the line was lost, be it for its end or for
    /// the server's yes.
    static void resumeInterrupted();
    /// Whoever has prepared the next battle at the end of one did so on a module that is gone now.
    static void prepareAgain();
    /// Stops waiting for a battle that has not begun.
    void abandon();
    /// It was abandoned. When the server agrees after all, prepare it again.
    bool isGivenUp() const { return _waiting == Waiting::GivenUp; }
    /// Changes the background of the battle that is waited for.
    void setScene(std::int32_t scene);

private:
    enum class Waiting { None, Start, Finish, GivenUp };
    void waitFor(Waiting event);
    void onRefused(const std::string& service);
    void onGranted(const std::string& service);
    /// The battle that begins was prepared by somebody else since: this feature's own will not come now.
    bool leaveToOther();
    void onInit();
    void onStart();
    void onReward(const Value& reward);
    void onFinish(const Value& result);

    Waiting _waiting = Waiting::None;
    /// What the server was asked for last, and whether it has yet to answer.
    std::string _service;
    BattleSetting _setting;
    bool _isAsking = false;
};

}
