#pragma once

#include "modules/battle/BattleState.h"
#include "modules/battle/stream/BattleStream.h"
#include "server/ServerModel.h"

namespace game {

/// What the server tells of the battle, for as long as its module exists.
///
/// Events for the battle screen: "InitView" when the battle is known and its pictures can be loaded; "Action" when
/// there may be something to play; "UpdateCountDown", "UpdateReadyUser" with a participant's id and
/// "UpdateSurrenderCount"; "ReturnSendCard" with {data, parameter}, the reply and what was sent, also for a refusal;
/// "EndRound" with the reply; "SetAutoFightSucc", "SetManualFightSucc", "SetManualOrAutoFail" and "ReturnAutoEnd";
/// "SetAutoFight" when the server takes over; "ReturnUserShuffle" with a `BattleUserShuffle`, "ReturnShuffleCard" with
/// the reply, "EndShuffle"; "Surrender" with a `BattleResultData`. For the sky city: "skyCityFinishCallback" with its
/// reward as received.
class BattleModel : public ServerModel, public BattleState {
public:
    void initialize() override;
    void dispose() override;

    /// The next thing to play, or null.
    Ref<BattleActionData> nextAction() { return _stream.nextAction(); }
    /// Begins the time of a turn.
    void resetCountDown();
    /// Once the field is there and the result has come, the battle cannot be interrupted any more, though its last
    /// actions still play.
    void checkOutcome();

    /// A battle that has begun while the player still looked at the result of this one.
    struct NextBattle {
        Value opening;
        std::vector<std::pair<BattleStream::Kind, Value>> news;
    };
    NextBattle takeNext() { return std::exchange(_next, {}); }
    void begin(const NextBattle& battle);

    /// The opening board: entries of {ak_list, df_list}.
    const Value& readyBattle() const { return _readyBattle; }
    /// The pets that come with the participants, attackers first. They are placed once, by whoever takes them.
    std::vector<Ref<BattleActionData>> takePets() { return std::exchange(_pets, {}); }
    /// The atlases that the battle shows.
    const std::vector<std::string>& needLoadResource() const { return _needLoadResource; }

private:
    void addStreamServices();
    void addCommandServices();

    /// From then on the module has its one battle.
    bool isOpen() const { return !_needLoadResource.empty(); }
    void onOpening(const Value& message);
    /// Takes in all that the opening message says. The screen hears of it afterwards, because it may start at once.
    void open(const Value& message);
    void announceOpening();
    void takeSides(const Value& message);
    void addCardResources(const Value& cards);
    void addUsers(const Value& users, bool isAttackers);
    void addPet(BattleUserData& user, bool isAttackers);
    void chooseOwner();
    void paintNames();
    void addResource(const std::string& name);

    void onCards(const Value& message) { receive(BattleStream::Kind::Cards, message); }
    void onActions(const Value& message) { receive(BattleStream::Kind::Actions, message); }
    void onExchange(const Value& message) { receive(BattleStream::Kind::Exchange, message); }
    void onResult(const Value& message) { receive(BattleStream::Kind::Result, message); }
    void receive(BattleStream::Kind kind, const Value& message);
    void onReadyUser(const Value& message);
    void onShuffleOffers(const Value& offers);
    void onShuffleEnded(const Value& isEnded);
    void onSurrender(const Value& result);
    template <class Reward>
    void onReward(const Value& message) {
        reward = toRecord<Reward>(message);
    }
    void onMapReward(const Value& message);
    void onSkyReward(const Value& message);

    void onCardSent(const Value& reply, const Value& sent);
    void onRoundEnded(const Value& reply) { dispatchEventWith("EndRound", reply); }
    void onAuto(const Value& reply) { setAutoFight(reply, true); }
    void onManual(const Value& reply) { setAutoFight(reply, false); }
    void setAutoFight(const Value& reply, bool isAuto);
    void onAnswer(const Value& reply) { isAgreed(reply); }
    void onAutoEnd(const Value& reply, const Value& sent);
    void onBeginCount(const Value& reply, const Value& sent);
    void onReport(const Value& reply);
    void onShuffled(const Value& reply);
    void onReload(const Value& reply);
    void takeDeadCards(const Value& statuses);
    void tick();

    BattleStream _stream{*this};
    NextBattle _next;
    Value _readyBattle;
    std::vector<Ref<BattleActionData>> _pets;
    std::vector<std::string> _needLoadResource;
    Ref<Timer> _timer;
    /// Somebody was ready before the screen could show it.
    bool _needReady = false;
};

}
