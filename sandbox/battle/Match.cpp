/*
 * Runs a battle between the signed-in player and computers, from loading over an optional shuffle
 * and the turns to the result. Requests of the client enter through methods such as play, endTurn
 * and timeIsUp; finishTurn does the work of one turn, and playComputerTurns repeats it until the
 * player is to move or the battle is over. Numbered messages go both to the client and to the last
 * report in the world, from which replay sends them again. Therefore enrol must add that report
 * before a Match is made.
 */
#include "sandbox/battle/Match.h"

#include "sandbox/battle/ComputerPlayer.h"
#include "sandbox/battle/Wire.h"
#include "sandbox/messages/Vip.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

// When so many are kept, the oldest makes room for a new one.
constexpr std::size_t mostReports = 30;
constexpr int shufflePrice = 20;
/// And more on the higher VIP levels.
constexpr int freeShuffles = 2;
/// Seconds for which nobody may leave a battle that others fight, too.
constexpr int surrenderLock = 180;

// Changes the dictionary that fields itself holds. The method record relies on this: it ignores
// the result and goes on using its own value.
Value with(const Value& fields, std::initializer_list<std::pair<std::string_view, Value>> more) {
    for (const auto& [key, value] : more)
        fields.asDictionary()->set(key, value);
    return fields;
}

}

// The parameter has been moved from by the time the battle is made, so rows and seed are read from
// the member, which has to be declared before _battle.
Match::Match(World& world, BattleSetup setup)
    : _world(world), _setup(std::move(setup)), _battle(_setup.rows, _setup.seed),
      _player(world.state.number("player.id")),
      _freeShuffles(std::max(freeShuffles, vip::privilege(world, "fight_perflop"))) {
    for (const auto& [side, participants] :
         {std::pair(Side::Attackers, &_setup.attackers), {Side::Defenders, &_setup.defenders}})
        for (Participant& participant : *participants) {
            // Everybody but the signed-in player is played by the computer; a flag that is already
            // set stays.
            participant.isAutomatic |= participant.id != _player;
            _battle.add(std::move(participant), side);
        }
    if (_setup.script)
        _setup.script->prepare(_battle);
    send(BattlePushCmd::BATTLE_INIT, opening(wire::entrance(_battle)));
}

// The shuffle is offered in the loading phase alone, so an opening made later, for a replay or a
// resumed battle, does not bring it up again.
Value Match::opening(Value board) const {
    return with(wire::opening(_battle), {{"key", _setup.key},
                                         {"shuffle_flag", _setup.offersShuffle && _phase == Phase::Loading},
                                         {"is_teach", _setup.hasStory},
                                         {"count_down", _setup.countDown},
                                         {"battle_vo", Value::dictionary({{"list", std::move(board)}})}});
}

Value Match::record(MessageType type, Value value) {
    // Numbers run on from 1 without gaps, as the opening is the first message recorded.
    with(value, {{"sn_battle", ++_sn}});
    _world.reports.back().messages.push_back({type, value});
    return value;
}

Value Match::send(MessageType type, Value value) {
    value = record(type, std::move(value));
    _world.push(type, value);
    return value;
}

void Match::tellEvents() {
    if (_battle.events.empty())
        return;
    // Counted before the exchange empties the list; finish derives the length of an unwatched
    // fight from the sum.
    _eventsTold += _battle.events.size();
    send(BattlePushCmd::BATTLE_ACTION, Value::dictionary({{"list", wire::toValue(std::exchange(_battle.events, {}))}}));
}

/// The fight that ends a turn, and who has what in the next one.
Value Match::turnMessage() {
    // Takes the events out of the battle, so a second call has none left to tell. Once the battle
    // is decided no cards are listed.
    _eventsTold += _battle.events.size();
    const bool isDecided = winner().has_value();
    return Value::dictionary(
        {{"battle", Value::dictionary({{"list", wire::toValue(std::exchange(_battle.events, {}))}})},
         {"user_list", wire::participants(_battle)},
         {"list", isDecided ? Value::array() : wire::cards(_battle)}});
}

void Match::showBegun() {
    if (_phase != Phase::Loading)
        return;
    if (!_setup.offersShuffle)
        return startFirstTurn();
    // The offer is pushed but not recorded, so replays do not contain it.
    _phase = Phase::Shuffling;
    _world.push(BattlePushCmd::BATTLE_SHUFFLE_CARD, Value::array({shuffleOffer()}));
}

Value Match::shuffleOffer() const {
    return Value::dictionary(
        {{"user_id", _player}, {"proc_flag", true}, {"free_time", _freeShuffles}, {"gold_consume", shufflePrice}});
}

Value Match::shuffle(bool isWanted) {
    if (_phase != Phase::Shuffling)
        return refusal("The battle has begun.");
    // Declining starts the first turn at once, and its messages are pushed before this answer is
    // returned.
    if (!isWanted) {
        endShuffle();
        return Value::dictionary({{"actionresult", head(1)}});
    }
    // Free shuffles are used up first. With two of them, the third shuffle costs 20 gold, and
    // without the gold the hand stays as it is.
    if (_freeShuffles > 0)
        --_freeShuffles;
    else if (_world.state.number("player.gold") >= shufflePrice)
        _world.state.add("player.gold", -shufflePrice);
    else
        return refusal("You do not have enough garnets.");
    _battle.dealAnew(player());
    return Value::dictionary(
        {{"actionresult", head(1)}, {"user_shuffle", shuffleOffer()}, {"cardlist", wire::cards(_battle, player())}});
}

void Match::endShuffle() {
    // Keeps the first turn from starting twice.
    if (_phase != Phase::Shuffling)
        return;
    _world.push(BattlePushCmd::BATTLE_END_SHUFFLE, true);
    startFirstTurn();
}

void Match::startFirstTurn() {
    begin();
    send(BattlePushCmd::BATTLE_LIST, turnMessage());
    playComputerTurns();
}

void Match::begin() {
    // Set before opening is called, which would still offer a shuffle to somebody who resumes
    // while loading.
    _phase = Phase::Playing;
    // A replay begins with the hands that were kept.
    _world.reports.back().messages.front().value = with(opening(wire::entrance(_battle)), {{"sn_battle", 1}});
    beginTurn(_setup.script ? _setup.script->firstSide() : Side::Attackers);
}

void Match::beginTurn(Side side) {
    if (_setup.script)
        _setup.script->giveWay(_battle);
    _battle.beginTurn(side);
    _cardsPlayed = 0;
    if (_setup.script)
        _setup.script->beginTurn(_battle);
}

std::optional<Side> Match::winner() const {
    // A victory by the battle's own rules goes before what the script says.
    const std::optional<Side> victor = _battle.winner();
    return victor || !_setup.script ? victor : _setup.script->winner();
}

std::string Match::play(int tid, int column, int row) {
    if (!isOwnTurn())
        return "It is not your turn.";
    const std::string refusal = _battle.play(player(), tid, column, row);
    if (!refusal.empty())
        return refusal;
    // A played card shows that the player is there, so turns missed earlier no longer count.
    _missedTurns = 0;
    ++_cardsPlayed;
    // The events go out before the end is checked, so that the client sees the deciding play
    // before the result.
    tellEvents();
    if (checkEnd())
        return {};
    if (isScriptedTurnOver())
        endTurn();
    else
        playForPlayer();
    return {};
}

std::string Match::removeUnit(int column, int row) {
    if (!isOwnTurn())
        return "It is not your turn.";
    const std::string refusal = _battle.removeUnit(player(), column, row);
    tellEvents();
    return refusal;
}

std::string Match::endTurn() {
    if (!isOwnTurn())
        return "It is not your turn.";
    _world.push(BattlePushCmd::BATTLE_READY,
                Value::dictionary({{"user_id", _player}, {"force_auto", player().isAutomatic}}));
    finishTurn();
    playComputerTurns();
    return {};
}

void Match::finishTurn() {
    // Asked once for the whole turn, so that whoever makes the moves also leads the fight, even if
    // the script stops running in between.
    Script* const script = _setup.script && _setup.script->isRunning() ? &*_setup.script : nullptr;
    if (script)
        script->makeMoves(_battle);
    else
        playCards();
    tellEvents();
    if (checkEnd())
        return;
    if (script)
        script->fight(_battle);
    else
        _battle.fight();
    // The next turn begins before the message is made, which thus carries both this turn's fight
    // and the cards for the next one. After a victory no turn begins.
    if (!winner())
        beginTurn(opposite(_battle.side));
    send(BattlePushCmd::BATTLE_LIST, turnMessage());
    checkEnd();
}

/// Computers on the player's side play with him.
void Match::playCards() {
    for (Participant* const participant : _battle.players(_battle.side))
        while (participant->isAutomatic && !winner() && playBestCard(_battle, *participant))
            tellEvents();
}

void Match::playComputerTurns() {
    // Each pass finishes one turn and hands over to the other side; checkEnd leaves the playing
    // phase when somebody has won.
    while (_phase == Phase::Playing && (!isOwnTurn() || isScriptedTurnOver()))
        finishTurn();
}

void Match::turnShown(int turn) {
    _shownTurn = turn;
    // Computers need no time to think.
    const bool isOnNow = (_battle.turn - turn) % 2 == 0;
    for (const Participant* const computer : _battle.players(isOnNow ? _battle.side : opposite(_battle.side)))
        if (computer->id != _player)
            _world.push(BattlePushCmd::BATTLE_READY,
                        Value::dictionary({{"user_id", computer->id}, {"force_auto", false}}));
    playForPlayer();
}

/// Ends the player's turn when he need not do so himself.
void Match::playForPlayer() {
    const bool hasNothingToDo = player().endsTurnByItself && !_battle.canPlay(player());
    // Waits until the client has shown the current turn. As endTurn moves the battle on, the shown
    // turn then lags behind and an automatic player plays one turn for each that is shown.
    if (isOwnTurn() && _shownTurn == _battle.turn && (player().isAutomatic || hasNothingToDo))
        endTurn();
}

std::string Match::timeIsUp(int turn) {
    // A clock that ran out late, for an earlier turn, must not end the present one.
    if (!isOwnTurn() || turn != _battle.turn)
        return "That turn is over.";
    // The first missed turn just ends; the second in a row hands the player to the computer.
    // Playing a card or using setAutomatic starts the count again.
    if (++_missedTurns > 1)
        player().isAutomatic = true;
    return endTurn();
}

std::string Match::setAutomatic(bool isAutomatic, int shownTurn) {
    player().isAutomatic = isAutomatic;
    _missedTurns = 0;
    // Taken from the request, so that playForPlayer can act at once if this is the current turn.
    _shownTurn = shownTurn;
    playForPlayer();
    return {};
}

void Match::setEndsTurnByItself(bool endsByItself) {
    player().endsTurnByItself = endsByItself;
    playForPlayer();
}

std::string Match::surrender() {
    if (isOver())
        return "The battle is decided.";
    finish(opposite(player().side), BattlePushCmd::BATTLE_SURRENDER);
    return {};
}

void Match::decide() {
    // Being automatic, the player has his cards played in finishTurn, so ending turns is enough to
    // reach a result. Shuffling must be off, or showBegun would wait for an answer.
    player().isAutomatic = true;
    showBegun();
    while (!isOver())
        endTurn();
}

bool Match::checkEnd() {
    // The second condition lets finish, and with it the reward, run once.
    if (const auto victor = winner(); victor && !isOver())
        finish(*victor, BattlePushCmd::BATTLE_FINISH);
    return isOver();
}

void Match::finish(Side victor, MessageType type) {
    _phase = Phase::Over;
    _world.state.set("player.fight_flag", 0);
    if (_setup.reward) {
        const Message reward = _setup.reward(_world, victor == player().side);
        _world.push(reward.type, reward.value);
    }
    // Turn 7 belongs to round 4. A turn count beyond the last turn is cut down to it.
    const int rounds = (std::min(_battle.turn, Battle::lastTurn) + 1) / 2;
    // A fight that nobody has watched would have taken as long as its show.
    const auto seconds = _shownTurn > 0 ? std::max<std::time_t>(0, std::time(nullptr) - _start)
                                        : static_cast<std::time_t>(_eventsTold / 2);
    send(type, Value::dictionary({{"win_side", static_cast<int>(victor)},
                                  {"ak_round", rounds},
                                  {"df_round", rounds},
                                  {"fight_time", seconds}}));
}

Value Match::resume() {
    player().isAutomatic = false;
    // Who returns before the first turn skips the shuffle. The turn is recorded but not pushed, as
    // the answer below carries it.
    if (_phase == Phase::Loading || _phase == Phase::Shuffling) {
        begin();
        record(BattlePushCmd::BATTLE_LIST, turnMessage());
    }
    const Value turn = with(turnMessage(), {{"sn_battle", _sn}});
    // Numbered one before the turn, as the field comes first.
    const Value field = with(opening(wire::standing(_battle)), {{"sn_battle", _sn - 1}});
    // Runs after both parts of the answer are made, so that they show the same moment and later
    // moves follow as pushes with higher numbers.
    playComputerTurns();
    // Matches "BTROOM_" and "BTDUBLROOM_" keys. After 50 seconds, 130 remain.
    const bool isLocked = _setup.key.find("ROOM_") != std::string::npos;
    const auto locked = isLocked ? std::max<std::time_t>(0, surrenderLock - (std::time(nullptr) - _start)) : 0;
    return Value::dictionary(
        {{"fightinfo", field}, {"cardinfo", turn}, {"bg_id", _setup.background}, {"sur_time", locked}});
}

namespace {

/// A new battle gets its key and a place for its report.
void enrol(World& world, BattleSetup& setup) {
    if (world.reports.size() >= mostReports)
        world.reports.pop_front();
    // The running number makes each key distinct: battle 12 turns "BTMAP_" into "BTMAP_12", and a
    // seed of 0 becomes 12.
    const int battle = world.state.add("turns.battles", 1);
    setup.key += std::to_string(battle);
    setup.seed += static_cast<unsigned>(battle);
    world.reports.push_back({setup.key, {}});
}

}

bool isFighting(const World& world) {
    // A finished battle remains in the world, so its mere presence is not enough.
    return world.battle && !world.battle->isOver();
}

void startBattle(World& world, BattleSetup setup) {
    static constexpr int noResumption = 0;
    if (world.isInTutorial()) {
        // The guide talks to them itself, and takes its time.
        setup.countDown = 0;
        setup.offersShuffle = false;
        setup.hasStory = false;
        setup.fightFlag = noResumption;
    }
    enrol(world, setup);
    // Has to be read here, because the next statement moves the setup away.
    world.state.set("player.fight_flag", setup.fightFlag);
    world.battle = std::make_shared<Match>(world, std::move(setup));
}

void fightUnseen(World& world, BattleSetup setup) {
    setup.offersShuffle = false;
    enrol(world, setup);
    // Pushes that already wait are set aside. Those of the battle are then thrown away, its reward
    // message among them, and the old ones put back. The reward itself and the report remain.
    const std::vector<Message> waiting = world.takePushes();
    Match(world, std::move(setup)).decide();
    world.takePushes();
    for (const Message& message : waiting)
        world.push(message.type, message.value);
}

// The member pointer says which text of a report is compared. Messages go out as recorded, with
// their old numbers, and nothing is fought again.
Value replay(World& world, const std::string BattleReport::* field, const Value& wanted) {
    const auto report = std::ranges::find(world.reports, wanted.toText(), field);
    if (report == world.reports.end())
        return head(0, "Nobody remembers that battle.");
    for (const Message& message : report->messages)
        world.push(message.type, message.value);
    return head(1);
}

}
