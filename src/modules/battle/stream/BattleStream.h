#pragma once

#include "modules/battle/BattleState.h"
#include "modules/battle/records/ActionStatus.h"

#include <deque>
#include <map>

namespace game {

/// The server's news of a battle in their numbered order, made into the actions that the screen plays one at a time.
/// News may come early or in any order: each waits for its turn, and a gap holds up all that follow until it is filled.
class BattleStream {
public:
    explicit BattleStream(BattleState& battle) : _battle(battle) {}

    /// What a piece of news holds, each in the server's words.
    enum class Kind {
        /// The cards of one participant.
        Cards,
        /// Entries of actions.
        Actions,
        /// A whole exchange: entries of actions, then the participants and their cards.
        Exchange,
        Result
    };
    void store(Kind kind, const Value& message);
    /// The next piece of news to play is the one after this number.
    void continueAfter(std::int32_t number) { _number = number; }

    /// Null while there is nothing to play.
    Ref<BattleActionData> nextAction();
    bool hasAction() const { return _messages.contains(_number + 1); }
    /// The result is here, and all that comes before it.
    bool isComplete() const;

private:
    struct Message {
        Kind kind;
        Value data;
    };

    void convert(const Message& message);
    void convertExchange(const Value& exchange);
    void convertEntries(const Value& entries);
    std::vector<Ref<BattleActionData>> targetsOf(const Value& entry) const;
    void convertActors(const Value& entry);
    Ref<BattleActionData> add(ActionStatus::Code code);

    BattleState& _battle;
    std::map<std::int32_t, Message> _messages;
    std::int32_t _number = -1;
    std::deque<Ref<BattleActionData>> _actions;
};

}
