#pragma once

#include "core/Engine.h"

namespace game {

/// The next battle of a feature, from the moment before the server may begin it until its end. The battle module tells
/// everybody about every battle; this tells one feature about its own.
///
/// Events: "BattleStart"; "MapRewardCallback" with the campaign's reward, once; "BattleFinish" with "win" or "lose", or
/// without data when there is no result. One that a lost line has interrupted tells its end again once it was resumed.
class AwaitedBattle : public EventDispatcher {
public:
    struct Setting {
        /// The background; 0 for any.
        std::int32_t scene = 0;
        /// The campaign's stage.
        std::int32_t stage = 0;
        /// The result closes by itself.
        bool isAutoFinish = false;
    };
    /// Before the server is asked. Doing it again, or while a battle is on, changes nothing.
    void prepare(const Setting& setting);
    /// The battle that is being resumed belongs to this feature.
    void resume();
    /// A battle is being resumed: it belongs to whoever waited for it when the line was lost.
    static void resumeInterrupted();
    /// It will not come. One that has begun is still waited for.
    void abandon();
    /// The server has refused it or lets us wait in vain. One that is on its way all the same is still waited for.
    void doubt();
    /// The server has agreed, if only after we had given up.
    void confirm();
    /// It will be fought elsewhere.
    void setScene(std::int32_t scene);

private:
    enum class Waiting { None, Start, Finish };
    void waitFor(Waiting event);
    void onStart();
    void onReward(const Value& reward);
    void onFinish(const Value& result);

    Waiting _waiting = Waiting::None;
    Setting _setting;
    /// It was given up, but may still come.
    bool _isDoubted = false;
};

}
