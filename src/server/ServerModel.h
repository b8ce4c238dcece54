#pragma once

#include "core/Model.h"
#include "data/ActionResult.h"
#include "server/SocketService.h"

namespace game {

/// A model whose services are messages to the game server. A feature says each of them once, in `initialize`:
///
///     addService("buyItem", TowerCmd::BUY_SHOP_ITEM, &TowerModel::onItemBought);
///
/// The handler's first parameter decides what it gets. With a record of its own,
///
///     void onItemBought(const Ref<BuyReply>& reply, const Value& sent);
///
/// it is called when the server agreed; a refusal is shown to the player with the server's words. With the plain value
/// it is called for every reply, and looks itself. The second parameter, what was sent, may be left out.
class ServerModel : public Model {
protected:
    enum class Waiting { Shown, Hidden };

    template <class Kind, class Reply, class... Sent>
    void addService(const std::string& name, MessageType type, void (Kind::*onReply)(const Ref<Reply>&, Sent...),
                    Waiting waiting = Waiting::Shown) {
        const auto answer = [model = static_cast<Kind*>(this), onReply](const Value& reply, const Value& sent) {
            if (!isAgreed(reply))
                return;
            const Ref<Reply> record = toRecord<Reply>(reply);
            if constexpr (sizeof...(Sent) > 0)
                (model->*onReply)(record, sent);
            else
                (model->*onReply)(record);
        };
        addMessage(name, type, {this, answer}, waiting);
    }

    template <class Kind, class... Sent>
    void addService(const std::string& name, MessageType type, void (Kind::*onReply)(const Value&, Sent...),
                    Waiting waiting = Waiting::Shown) {
        addMessage(name, type, {static_cast<Kind*>(this), onReply}, waiting);
    }

    /// News that the server sends without being asked. They have no head.
    template <class Kind, class News>
    void addPush(const std::string& name, MessageType type, void (Kind::*onNews)(const Ref<News>&)) {
        const auto receive = [model = static_cast<Kind*>(this), onNews](const Value& news) {
            if (const Ref<News> record = toRecord<News>(news))
                (model->*onNews)(record);
        };
        addMessage(name, type, {this, receive}, Waiting::Hidden);
    }

    /// True when the reply's head tells success; else the player sees its message.
    static bool isAgreed(const Value& reply);

private:
    void addMessage(const std::string& name, MessageType type, SocketManager::ReplyCallback callback, Waiting waiting);
};

}
