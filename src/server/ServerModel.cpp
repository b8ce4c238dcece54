/*
 * Turns the game server's replies into handler calls and into the events that end a request.
 * addMessage wraps each handler; a refusal found by isAccepted goes to fail, which raises
 * _hasFailed, and that flag, read once the handler is done, decides whether REQUEST_GRANTED
 * follows. What request keeps in _latest lets an unanswered service have another one ask how
 * things stand.
 */
#include "server/ServerModel.h"

#include "core/ModuleManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

bool ServerModel::isAgreed(const Value& reply, Success success, Refusal refusal) {
    // What has no head may still be refused with nothing but one.
    if (success == Success::AnyValue && reply["result"].isAbsent())
        return !reply.isNull();
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    // A reply with a head gets here even under AnyValue and is then judged as under AnyResult: a
    // result of 2 passes, 0 is refused.
    if (success == Success::One ? head->isSuccess() : head->result != 0)
        return true;
    if (refusal == Refusal::Shown)
        showMessage(*head);
    else if (refusal == Refusal::OfFight)
        explainFight(*head);
    return false;
}

void ServerModel::explainFight(const ActionResult& refusal) {
    showMessage(refusal);
    if (refusal.cold_time != ActionResult::DECK_UNFIT)
        return;
    ModuleManager::closeAllModule();
    ModuleManager::openByName("CardSet");
}

void ServerModel::showMessage(const ActionResult& reply) {
    if (!reply.msg.empty())
        CustomAlert::show(reply.msg);
}

bool ServerModel::isAccepted(const std::string& name, const Value& reply, const Value& sent, Rules rules) {
    if (isAgreed(reply, rules.success, rules.refusal))
        return true;
    log(name + " was refused: " + ActionResult::headOf(reply)->msg);
    fail(name, sent);
    return false;
}

void ServerModel::fail(const std::string& service, const Value& sent, bool isAnswered) {
    _hasFailed = true;
    dispatchEvent(RequestEnd(REQUEST_FAILED, service, sent, isAnswered));
}

void ServerModel::request(const std::string& name, Value data) {
    // Copied before the move below, which may leave data empty.
    _latest[name] = data;
    Model::request(name, std::move(data));
}

void ServerModel::addService(const std::string& name, MessageType type) {
    Model::addService(name, make<SocketService>(type, SocketManager::ReplyCallback([] {}),
                                                ServiceOptions{.isShowLoadingBar = false}));
}

void ServerModel::addMessage(const std::string& name, MessageType type, SocketManager::ReplyCallback callback,
                             Rules rules) {
    // If both are set, once wins, here and for repeat below. The lambda keeps only the bare
    // service pointer, so the name must outlive this call, as a literal does.
    const auto& state = rules.once ? rules.once : rules.onceEach;
    const auto onUnanswered = [this, name, service = state ? state->service : nullptr](const Value& sent) {
        log(name + " was not answered");
        fail(name, sent, false);
        // Nothing is asked over a lost line. A service that was never requested is asked with the
        // default Value that _latest creates.
        if (service && SocketConnection::instance().isConnected())
            request(service, _latest[service]);
    };
    const auto onReply = [this, name, callback = std::move(callback)](const Value& reply, const Value& sent) {
        // Cleared for each reply, or an earlier refusal would hold back REQUEST_GRANTED for this
        // one.
        _hasFailed = false;
        if (!attempt([&] { callback(reply, sent); }))
            fail(name, sent);
        else if (!_hasFailed)
            dispatchEvent(RequestEnd(REQUEST_GRANTED, name, sent));
    };
    const Repeat repeat = rules.once ? Repeat::Dropped : rules.onceEach ? Repeat::SameDropped : Repeat::Sent;
    const ServiceOptions options{.isShowLoadingBar = rules.waiting == Waiting::Shown, .repeat = repeat};
    Model::addService(name, make<SocketService>(type, SocketManager::ReplyCallback(this, onReply), options,
                                                SocketService::UnansweredCallback(this, onUnanswered)));
}

}
