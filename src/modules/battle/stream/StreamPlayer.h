#pragma once

#include "data/records/Battle.h"
#include "modules/battle/stream/Playing.h"

namespace game {

/// Plays the actions of a battle one after another, each to its end.
///
/// Events: "closed" once, when it was told to close and nothing is being played any more.
class StreamPlayer : public EventDispatcher {
public:
    /// An action that is not over by then counts as over: a battle never stands still for good. The longest that a
    /// battle shows takes three seconds.
    static constexpr double longestAction = 10;

    using Source = std::function<Ref<BattleActionData>()>;
    using Show = std::function<void(const Ref<BattleActionData>&, const Ref<Playing>&)>;
    StreamPlayer(Source source, Show show) : _source(std::move(source)), _show(std::move(show)) {}
    ~StreamPlayer() override;

    /// Goes on when there is something to play and nothing is being played.
    void play();
    /// Lets the running action end and takes no other, until it is told to go on.
    void setStopping(bool isStopping) { _isStopping = isStopping; }
    bool isStopping() const { return _isStopping; }
    /// Ends for good after the running action.
    void close();
    bool isPlaying() const { return _isPlaying; }

private:
    void show(const Ref<BattleActionData>& action);
    void end(int number);

    const Source _source;
    const Show _show;
    Ref<DelayedCall> _patience;
    /// Tells the running action from one that was given up and still ends some day.
    int _number = 0;
    bool _isPlaying = false;
    bool _isShowing = false;
    bool _isStopping = false;
    bool _isClosing = false;
    bool _isClosed = false;
};

}
