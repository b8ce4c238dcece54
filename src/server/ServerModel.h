#pragma once

#include "core/Model.h"
#include "data/ActionResult.h"
#include "server/ServiceRules.h"
#include "server/SocketService.h"

namespace game {

/// A model whose services are messages to the game server. A feature says each of them once, in `initialize`:
///
///     addService("buyItem", TowerCmd::BUY_SHOP_ITEM, &TowerModel::onItemBought);
///     addService("sellItem", TowerCmd::SELL_SHOP_ITEM, &TowerModel::onItemSold, {.success = Success::AnyResult});
///     addService<RewardReply>("openRewards", TowerCmd::REWARDS, "openRewardsResult");
///     addService("beginCount", BattleCmd::BEGIN_COUNT);
///
/// The handler's first parameter decides what it gets. With a record of its own,
///
///     void onItemBought(const Ref<BuyReply>& reply, const Value& sent);
///
/// it is called when the server agreed; a refusal is shown to the player with the server's words. With the plain value
/// it is called for every reply, and looks itself. The second parameter, what was sent, may be left out. A message
/// without a handler has no reply.
///
/// Whatever pays, fights, uses up, draws, sells or claims takes one press at a time. Without an answer nobody knows
/// whether the server has done it, so such a service names another one that tells how things stand then, or says why
/// none is needed:
///
///     addService("openBox", TowerCmd::OPEN_BOX, &TowerModel::onBox, {.once = "boxes"});
///     addService("fightNpc", MapCmd::FIGHT_NPC, &MapModel::onFight, {.once = ComesAsNews});
class ServerModel : public Model {
public:
    /// The event for all that a screen waits for in vain: a refusal that reached no handler, a reply without a value or
    /// one at which the handler failed, and no reply at all, after 20 seconds or because the line is lost. Its data is
    /// the service's name; a listener that takes a `RequestEnd&` also learns what was sent. Screens that disable
    /// their controls while they wait enable them again here.
    static constexpr const char* REQUEST_FAILED = "RequestFailed";
    /// The server has agreed, perhaps after the screen was told to wait no longer. It comes after the handler, with the
    /// same data.
    static constexpr const char* REQUEST_GRANTED = "RequestGranted";
    class RequestEnd : public Event {
    public:
        RequestEnd(const char* type, const std::string& service, Value sent, bool isAnswered = true)
            : Event(type, false, service), service(service), sent(std::move(sent)), isAnswered(isAnswered) {}
        const std::string service;
        const Value sent;
        /// Without an answer nobody knows whether it was done.
        const bool isAnswered;
    };

    void request(const std::string& name, Value data = {}) override;

    /// Shows the server's words. A player whose deck cannot fight finds himself in the deck editor.
    static void explainFight(const ActionResult& refusal);

    using Rules = ServiceRules;
    using Success = ServiceRules::Success;

protected:
    using Refusal = ServiceRules::Refusal;
    using Waiting = ServiceRules::Waiting;
    using enum ServiceRules::Unasked;

    template <class Kind, class Reply, class... Sent>
    void addService(const std::string& name, MessageType type, void (Kind::*onReply)(const Ref<Reply>&, Sent...),
                    Rules rules = {}) {
        const auto answer = [model = static_cast<Kind*>(this), onReply, name, rules](const Value& reply,
                                                                                     const Value& sent) {
            if (!model->isAccepted(name, reply, sent, rules))
                return;
            const Ref<Reply> record = toRecord<Reply>(reply);
            if constexpr (sizeof...(Sent) > 0)
                (model->*onReply)(record, sent);
            else
                (model->*onReply)(record);
        };
        addMessage(name, type, {this, answer}, rules);
    }

    /// When the server has agreed, the model only announces it, with the reply as a record.
    template <std::derived_from<Record> Reply = ActionResult>
    void addService(const std::string& name, MessageType type, const char* event, Rules rules = {}) {
        const auto answer = [this, name, event, rules](const Value& reply, const Value& sent) {
            if (isAccepted(name, reply, sent, rules))
                dispatchEventWith(event, toRecord<Reply>(reply));
        };
        addMessage(name, type, {this, answer}, rules);
    }

    template <class Kind, class... Sent>
    void addService(const std::string& name, MessageType type, void (Kind::*onReply)(const Value&, Sent...),
                    Rules rules = {}) {
        const auto answer = [model = static_cast<Kind*>(this), onReply, name](const Value& reply, const Value& sent) {
            if constexpr (sizeof...(Sent) > 0)
                (model->*onReply)(reply, sent);
            else
                (model->*onReply)(reply);
            if (reply.isNull())
                model->fail(name, sent);
        };
        addMessage(name, type, {this, answer}, rules);
    }

    void addService(const std::string& name, MessageType type);

    /// News that the server sends without being asked. They have no head.
    template <class Kind, class News>
    void addPush(const std::string& name, MessageType type, void (Kind::*onNews)(const Ref<News>&)) {
        const auto receive = [model = static_cast<Kind*>(this), onNews](const Value& news) {
            if (const Ref<News> record = toRecord<News>(news))
                (model->*onNews)(record);
        };
        addMessage(name, type, {this, receive}, {.waiting = Waiting::Hidden});
    }

    /// For handlers of plain replies: true when the reply's head tells success; else the player sees its message.
    static bool isAgreed(const Value& reply, Success success = Success::One, Refusal refusal = Refusal::Shown);
    /// Shows the server's words, if there are any. Some successes have them, too.
    static void showMessage(const ActionResult& reply);
    /// Tells all who wait for this service that they wait in vain.
    void fail(const std::string& service, const Value& sent = {}, bool isAnswered = true);

private:
    /// The same for a service, whose screen hears of a refusal.
    bool isAccepted(const std::string& name, const Value& reply, const Value& sent, Rules rules);
    void addMessage(const std::string& name, MessageType type, SocketManager::ReplyCallback callback, Rules rules);

    /// What each service was last asked for.
    std::map<std::string, Value> _latest;
    /// The handler under way has found a refusal.
    bool _hasFailed = false;
};

}
