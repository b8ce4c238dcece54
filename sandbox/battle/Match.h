#pragma once

#include "sandbox/battle/BattleSetup.h"

#include <ctime>

namespace sandbox {

/// A battle between the player and the computer, as it is told to the client.
///
/// The client replays at its own pace what comes in numbered messages, so the computer never waits: its whole turn
/// follows at once. Commands give why they are refused, or nothing.
class Match {
public:
    Match(World& world, BattleSetup setup);

    bool isOver() const { return _phase == Phase::Over; }
    /// The last turn has passed with heroes standing on both sides.
    bool isOutOfTurns() const { return _battle.turn > Battle::lastTurn; }

    /// The client's screen is there.
    void showBegun();
    /// The client shows that this turn has begun. Only now does the computer play for the player, who can stop it from
    /// one turn to the next.
    void turnShown(int turn);
    /// The player's clock has run out. From the second time in a row on the computer plays for him.
    std::string timeIsUp(int turn);
    /// The reply to an answered offer of another hand.
    engine::Value shuffle(bool isWanted);
    void endShuffle();

    std::string play(int tid, int column, int row);
    std::string removeUnit(int column, int row);
    std::string endTurn();
    std::string setAutomatic(bool isAutomatic, int shownTurn);
    void setEndsTurnByItself(bool endsByItself);
    std::string surrender();
    /// Computers play for everybody, to the end.
    void decide();
    /// The reply to a client that comes back: the field as it stands, and the turn that is on.
    engine::Value resume();

private:
    enum class Phase { Loading, Shuffling, Playing, Over };

    engine::Value opening(engine::Value board) const;
    /// Sends and keeps a message of the stream.
    engine::Value send(MessageType type, engine::Value value);
    engine::Value record(MessageType type, engine::Value value);
    void tellEvents();
    engine::Value turnMessage();

    engine::Value shuffleOffer() const;
    void startFirstTurn();
    void begin();
    void beginTurn(Side side);
    void finishTurn();
    void playCards();
    void playForPlayer();
    void playComputerTurns();
    bool isScriptedTurnOver() const { return _setup.script && _setup.script->isTurnOver(_cardsPlayed); }
    std::optional<Side> winner() const;
    /// Tells the result when there is one.
    bool checkEnd();
    void finish(Side victor, MessageType type);
    Participant& player() { return *_battle.find(_player); }
    bool isOwnTurn() { return _phase == Phase::Playing && player().side == _battle.side; }

    World& _world;
    BattleSetup _setup;
    Battle _battle;
    int _player;
    Phase _phase = Phase::Loading;
    int _sn = 0;
    int _freeShuffles;
    /// The turn that the client has reached in its show.
    int _shownTurn = 0;
    int _missedTurns = 0;
    int _cardsPlayed = 0;
    std::time_t _start = std::time(nullptr);
    /// The show of two takes the client about a second.
    std::size_t _eventsTold = 0;
};

bool isFighting(const World& world);
/// Starts a battle and tells the client; one that is under way ends.
void startBattle(World& world, BattleSetup setup);
/// Has a battle fought while the player is elsewhere. His client hears of it only what the feature tells, but can have
/// it shown later. There must be no other battle under way.
void fightUnseen(World& world, BattleSetup setup);
/// The reply to who wants to see the battle whose key or subject this is.
engine::Value replay(World& world, const std::string BattleReport::* field, const engine::Value& wanted);

}
