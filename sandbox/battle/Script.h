#pragma once

#include "sandbox/battle/Battle.h"

namespace sandbox {

/// A battle that goes as it is written: who stands on the field, which cards the player gets, what his opponent does
/// and who wins. Once it is at its end without a winner, both sides play on with their decks.
///
///     "script": {
///         "begins": "attackers",
///         "board": [{"side": "defenders", "card": 415, "column": 8, "row": 1, "name": "imp"}],
///         "turns": [
///             {"hand": [{"card": 17}], "cards": 1},
///             {"moves": [{"card": 415, "column": 8, "row": 0}]}
///         ],
///         "winner": "attackers"
///     }
///
/// The sides take the turns one after the other. The player's turn ends after so many `cards`; without that number he
/// ends it himself. His soldiers may stand anywhere. A turn with a `show` has that in place of the soldiers' fight:
///
///     {"act": "Attack", "unit": "imp", "critical": true, "targets": [{"act": "Hit", "unit": "hero", "health": -5}]}
///
/// `act` is one of Event.h. `unit` is a `name` of the board, or "hero", "foe", "pet" and "foe's pet"; `hand` the place
/// of one of the player's cards. `health` and `attack` are added, `column` and `row` are where it goes, and "gone"
/// takes it off the field.
class Script {
public:
    Script(World& world, const engine::Value& script);

    bool isRunning() const { return _turn < _turns.size(); }
    std::optional<Side> winner() const { return isRunning() ? std::nullopt : _winner; }
    Side firstSide() const { return _firstSide; }

    /// Fills the field before the battle opens.
    void prepare(Battle& battle);
    /// Past the last turn both sides get their decks, in time to draw from them.
    void giveWay(Battle& battle);
    /// Gives the cards of the turn that has begun.
    void beginTurn(Battle& battle);
    /// After so many cards in this turn it is over.
    bool isTurnOver(int cardsPlayed) const;
    void makeMoves(Battle& battle);
    /// The soldiers' part, which ends the turn.
    void fight(Battle& battle);

private:
    struct Placing {
        Card card;
        Side side = Side::Attackers;
        int column = 0;
        int row = 0;
        std::string name;
    };
    struct Turn {
        std::vector<HandCard> hand;
        std::optional<int> cards;
        std::vector<Placing> moves;
        engine::Value show;
    };

    Placing readPlacing(const engine::Value& placing) const;
    /// Until the script ends, hands hold only what it gives.
    void takeCards(Battle& battle);
    void put(Battle& battle, const Placing& placing, bool isTold);
    Event perform(Battle& battle, const engine::Value& step);
    Action act(Battle& battle, const engine::Value& step);
    Action actOfUnit(Battle& battle, Act act, const engine::Value& step);
    void change(Unit& unit, Act act, const engine::Value& step) const;
    Action actOfCard(Battle& battle, Act act, const engine::Value& step);

    /// All cards that the script names, wherever it does.
    static void collectCards(const engine::Value& script, std::set<int>& cards);

    World* _world;
    std::set<int> _cards;
    Side _firstSide;
    std::vector<Placing> _board;
    std::vector<Turn> _turns;
    std::optional<Side> _winner;
    std::size_t _turn = 0;
    std::map<std::string, int, std::less<>> _units;
    /// What the sides play with when the script is over, by participant.
    std::map<int, std::vector<Card>> _decks;
};

}
