#pragma once

#include "engine/lists/Collection.h"
#include "modules/mail/MailRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The letters that the server keeps for the player. Those that need attention come first, each group in the server's
/// order, until the list is asked for again.
///
/// The service "getMailListRequest" brings the list anew, "checkMailRequest" only marks the city's mail entry.
///
/// Events: "getMailListResult" when there is a new list; "getFriListResult" with the friends to write to;
/// "getMailRewardResult" with the letter whose attachment was accepted; "deleteMailResult"; "sendMailResult" with what
/// was sent.
class MailModel : public ServerModel {
public:
    void initialize() override;
    /// Of `MailInfoData`.
    const Ref<Collection>& mailList() const { return _mailList; }

private:
    void onLetters(const Ref<MailboxVO>& mailbox);
    void onChecked(const Ref<MailboxVO>& mailbox);
    void onOpened(const Ref<ActionResult>& reply, const Value& sent);
    void onAccepted(const Ref<ActionResult>& reply, const Value& sent);
    void onDeleted(const Ref<ActionResult>& reply);
    void onSent(const Ref<ActionResult>& reply, const Value& sent);

    /// The letter that a request was about; null when it has gone.
    Ref<MailInfoData> letterOf(const Value& sent) const;

    const Ref<Collection> _mailList = make<Collection>();
};

}
