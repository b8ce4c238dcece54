#include "server/ServerModel.h"

#include "ui/alerts/CustomAlert.h"

namespace game {

bool ServerModel::isAgreed(const Value& reply) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    if (!head->isSuccess() && !head->msg.empty())
        CustomAlert::show(head->msg);
    return head->isSuccess();
}

void ServerModel::addMessage(const std::string& name, MessageType type, SocketManager::ReplyCallback callback,
                             Waiting waiting) {
    Model::addService(name, make<SocketService>(type, std::move(callback), waiting == Waiting::Shown));
}

}
