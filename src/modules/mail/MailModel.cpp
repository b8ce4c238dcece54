/*
 * Turns the server's mail answers into one shared list and the events that follow from it. A
 * fetched mailbox replaces the contents of the list. Later answers about a single letter find it
 * by the id that was sent, change the record in place and tell the list. A deletion takes nothing
 * out here but asks for the whole list anew.
 */
#include "modules/mail/MailModel.h"

#include "data/CityKeys.h"
#include "data/ModuleEvents.h"
#include "server/MessageTypes.h"

namespace game {

void MailModel::initialize() {
    constexpr Rules lasting = {.success = Success::AnyResult};
    constexpr Rules oncePerLetter = {.success = Success::AnyResult, .onceEach = "getMailListRequest"};
    addService("getMailListRequest", MailCmd::GET_MAIL_LIST, &MailModel::onLetters, lasting);
    addService("checkMailRequest", MailCmd::GET_MAIL_LIST, &MailModel::onChecked, lasting);
    addService("openMailRequest", MailCmd::OPEN_MAIL, &MailModel::onOpened,
               {.success = Success::AnyResult, .onceEach = SafeToRepeat});
    addService("sendMailRequest", MailCmd::SEND_NEW_MAIL, &MailModel::onSent,
               {.success = Success::AnyResult, .once = ToldNowhere});
    addService("getMailRewardRequest", MailCmd::GET_MAIL_REWARD, &MailModel::onAccepted, oncePerLetter);
    addService("deleteMailRequest", MailCmd::DELETE_MAIL, &MailModel::onDeleted, oncePerLetter);
}

void MailModel::onLetters(const Ref<MailboxVO>& mailbox) {
    dispatchEventWith("getFriListResult", mailbox->friendInfo);
    std::vector<Ref<MailInfoData>>& letters = mailbox->mailInfoVO;
    // Stable, so that the server's order lasts inside both groups: if only the second and fourth
    // of four letters need attention, the order becomes 2, 4, 1, 3.
    std::ranges::stable_partition(letters, [](const auto& letter) { return letter->needsAttention(); });
    _mailList->setItems(letters);
    // Comes after the list is filled, because the view answers by reading the list and not the
    // event.
    dispatchEventWith("getMailListResult");
}

void MailModel::onChecked(const Ref<MailboxVO>& mailbox) {
    constexpr int claim = 1;
    constexpr int news = 3;
    const auto letter =
        std::ranges::find_if(mailbox->mailInfoVO, [](const auto& letter) { return letter->needsAttention(); });
    // The first such letter alone decides the flag: an unread one gives 3, one that was read but
    // still holds its attachment gives 1.
    if (letter != mailbox->mailInfoVO.end())
        ModuleEvents::MARK_ENTRY.send(
            Value::dictionary({{"name", CityKeys::mail}, {"flag", (*letter)->isRead() ? claim : news}}));
}

Ref<MailInfoData> MailModel::letterOf(const Value& sent) const {
    for (const Value& item : _mailList->items())
        if (const Ref<MailInfoData> letter = item.as<MailInfoData>(); letter->id == sent["id"].toInt())
            return letter;
    return nullptr;
}

void MailModel::onOpened(const Ref<ActionResult>&, const Value& sent) {
    const Ref<MailInfoData> letter = letterOf(sent);
    // A newer list may have come since the request, without this letter.
    if (!letter)
        return;
    letter->mtype = 1;
    _mailList->updateItem(letter);
}

void MailModel::onAccepted(const Ref<ActionResult>&, const Value& sent) {
    const Ref<MailInfoData> letter = letterOf(sent);
    if (!letter)
        return;
    // Set before the event goes out, as the view asks holdsAttachment again when it hears of it.
    letter->attachment_status = 1;
    _mailList->updateItem(letter);
    dispatchEventWith("getMailRewardResult", letter);
}

void MailModel::onDeleted(const Ref<ActionResult>&) {
    request("getMailListRequest");
    dispatchEventWith("deleteMailResult");
}

void MailModel::onSent(const Ref<ActionResult>& reply, const Value& sent) {
    dispatchEventWith("sendMailResult", sent);
    showMessage(*reply);
}

}
