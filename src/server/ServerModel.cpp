#include "server/ServerModel.h"

#include "core/ModuleManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

bool ServerModel::isAgreed(const Value& reply, Success success, Refusal refusal) {
    // What has no head may still be refused with nothing but one.
    if (success == Success::AnyValue && reply["result"].isAbsent())
        return !reply.isNull();
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    if (success == Success::One ? head->isSuccess() : head->result != 0)
        return true;
    if (refusal == Refusal::Shown)
        explain(*head);
    return false;
}

void ServerModel::explain(const ActionResult& refusal) {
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

bool ServerModel::isAccepted(const std::string& name, const Value& reply, Rules rules) {
    if (isAgreed(reply, rules.success, rules.refusal))
        return true;
    log(name + " was refused: " + ActionResult::headOf(reply)->msg);
    dispatchEventWith(REQUEST_FAILED, name);
    return false;
}

void ServerModel::addService(const std::string& name, MessageType type) {
    Model::addService(name, make<SocketService>(type, SocketManager::ReplyCallback([] {}), false));
}

void ServerModel::addMessage(const std::string& name, MessageType type, SocketManager::ReplyCallback callback,
                             Waiting waiting) {
    const auto onUnanswered = [this, name] {
        log(name + " was not answered");
        dispatchEventWith(REQUEST_FAILED, name);
    };
    const auto onReply = [this, name, callback = std::move(callback)](const Value& reply, const Value& sent) {
        if (!attempt([&] { callback(reply, sent); }))
            dispatchEventWith(REQUEST_FAILED, name);
    };
    Model::addService(name, make<SocketService>(type, SocketManager::ReplyCallback(this, onReply),
                                                waiting == Waiting::Shown, Callback<>(this, onUnanswered)));
}

}
