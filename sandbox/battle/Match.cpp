#include "sandbox/battle/Match.h"

#include "engine/formats/Json.h"
#include "engine/storage/Files.h"
#include "sandbox/battle/ComputerPlayer.h"
#include "sandbox/battle/Wire.h"

using namespace engine;

namespace sandbox {

namespace {

constexpr std::size_t mostReports = 30;

Value with(const Value& fields, std::initializer_list<std::pair<std::string_view, Value>> more) {
    for (const auto& [key, value] : more)
        fields.asDictionary()->set(key, value);
    return fields;
}

}

Match::Match(World& world, BattleSetup setup)
    : _world(world), _setup(std::move(setup)), _battle(_setup.rows, _setup.seed),
      _player(world.state.get("player.id").toInt()) {
    for (const auto& [side, participants] :
         {std::pair(Side::Attackers, &_setup.attackers), {Side::Defenders, &_setup.defenders}})
        for (Participant& participant : *participants) {
            participant.isAutomatic = participant.id != _player;
            _battle.add(std::move(participant), side);
        }
    send("992-21", opening(wire::entrance(_battle)));
}

Value Match::opening(Value board) const {
    return with(wire::opening(_battle), {{"key", _setup.key},
                                         {"shuffle_flag", false},
                                         {"is_teach", _setup.hasStory},
                                         {"count_down", _setup.countDown},
                                         {"battle_vo", Value::dictionary({{"list", std::move(board)}})}});
}

Value Match::record(const char* type, Value value) {
    with(value, {{"sn_battle", ++_sn}});
    _world.reports[_setup.key].push_back({type, value});
    return value;
}

Value Match::send(const char* type, Value value) {
    value = record(type, std::move(value));
    _world.push(type, value);
    return value;
}

void Match::tellEvents() {
    if (_battle.events.empty())
        return;
    _seconds += static_cast<int>(_battle.events.size());
    send("992-23", Value::dictionary({{"list", wire::toValue(std::exchange(_battle.events, {}))}}));
}

/// The fight that ends a turn, and who has what in the next one.
Value Match::turnMessage() {
    _seconds += static_cast<int>(_battle.events.size());
    const bool isDecided = _battle.winner().has_value();
    return Value::dictionary(
        {{"battle", Value::dictionary({{"list", wire::toValue(std::exchange(_battle.events, {}))}})},
         {"user_list", wire::participants(_battle)},
         {"list", isDecided ? Value::array() : wire::cards(_battle)}});
}

void Match::showBegun() {
    if (_phase != Phase::Loading)
        return;
    begin();
    send("992-25", turnMessage());
    playComputerTurns();
}

void Match::begin() {
    _phase = Phase::Playing;
    _battle.beginTurn(Side::Attackers);
}

std::string Match::play(int tid, int column, int row) {
    if (!isOwnTurn())
        return "It is not your turn.";
    const std::string refusal = _battle.play(player(), tid, column, row);
    if (!refusal.empty())
        return refusal;
    tellEvents();
    if (!checkEnd() && player().endsTurnByItself && !player().hasPlayableCard())
        endTurn();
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
    _world.push("992-27", Value::dictionary({{"user_id", _player}, {"force_auto", false}}));
    finishTurn();
    playComputerTurns();
    return {};
}

void Match::finishTurn() {
    // Computers on the player's side play with him.
    for (Participant* const ally : _battle.players(_battle.side))
        while (ally->isAutomatic && !isOver() && playBestCard(_battle, *ally)) {
            tellEvents();
            checkEnd();
        }
    if (isOver())
        return;
    _battle.fight();
    if (!_battle.winner())
        _battle.beginTurn(opposite(_battle.side));
    send("992-25", turnMessage());
    checkEnd();
}

void Match::playComputerTurns() {
    while (_phase == Phase::Playing && !isOwnTurn())
        finishTurn();
}

void Match::ownTurnShown() {
    if (isOwnTurn() && (player().isAutomatic || (player().endsTurnByItself && !player().hasPlayableCard())))
        endTurn();
}

std::string Match::setAutomatic(bool isAutomatic) {
    player().isAutomatic = isAutomatic;
    ownTurnShown();
    return {};
}

void Match::setEndsTurnByItself(bool endsByItself) {
    player().endsTurnByItself = endsByItself;
    ownTurnShown();
}

std::string Match::surrender() {
    if (isOver())
        return "The battle is decided.";
    finish(opposite(player().side), "992-30");
    return {};
}

bool Match::checkEnd() {
    if (const auto winner = _battle.winner(); winner && !isOver())
        finish(*winner, "992-24");
    return isOver();
}

void Match::finish(Side winner, const char* type) {
    _phase = Phase::Over;
    _world.state.set("player.fight_flag", 0);
    if (_setup.reward) {
        const Message reward = _setup.reward(_world, winner == player().side);
        _world.push(reward.type, reward.value);
    }
    const int rounds = (_battle.turn + 1) / 2;
    send(type, Value::dictionary({{"win_side", static_cast<int>(winner)},
                                  {"ak_round", rounds},
                                  {"df_round", _battle.turn / 2},
                                  {"fight_time", _seconds}}));
}

Value Match::resume() {
    if (_phase == Phase::Loading) {
        begin();
        record("992-25", turnMessage());
    }
    const Value turn = with(turnMessage(), {{"sn_battle", _sn}});
    const Value field = with(opening(wire::standing(_battle)), {{"sn_battle", _sn - 1}});
    playComputerTurns();
    return Value::dictionary({{"fightinfo", field}, {"cardinfo", turn}, {"bg_id", _setup.background}, {"sur_time", 0}});
}

BattleSetup readBattle(World& world, const std::string& name) {
    const auto file = std::filesystem::path(SANDBOX_DIRECTORY) / "battles" / (name + ".json");
    const Value battle = json::parse(files::read(file).value_or("null"));
    if (battle.isNull())
        throw std::invalid_argument("there is no battle " + name);
    const Value reward = battle["reward"];
    const auto give = [reward](World& to, bool hasWon) {
        const Value value = to.fill(reward[hasWon ? "won" : "lost"]);
        to.giveReward(value);
        return Message{reward["message"].text(), value};
    };
    return {.key = battle["key"].text(),
            .background = battle["background"].toInt(),
            .attackers = {playerFighter(world)},
            .defenders = {stageFighter(world, battle["stage"].toInt(), battle["difficulty"].toInt())},
            .reward = give};
}

void startBattle(World& world, BattleSetup setup) {
    static constexpr int noResumption = 0;
    const bool isNewPlayer = world.state.get("player.is_newer").toInt() == 0;
    if (isNewPlayer) {
        // The guide talks to them itself, and takes its time.
        setup.countDown = 0;
        setup.offersShuffle = false;
        setup.hasStory = false;
        setup.fightFlag = noResumption;
    }
    while (world.reports.size() >= mostReports)
        world.reports.erase(world.reports.begin());
    setup.key += std::to_string(++world.battleCount);
    world.state.set("player.fight_flag", setup.fightFlag);
    world.battle = std::make_shared<Match>(world, std::move(setup));
}

}
