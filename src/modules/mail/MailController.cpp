/*
 * Joins the mail window to its model: events of the view become requests, and results of the model
 * go straight to methods of the view. Once the wiring stands, it sends a check for post of its
 * own.
 */
#include "modules/mail/MailController.h"

namespace game {

void MailController::initialize() {
    forward("addedToStage", "getMailListRequest");
    forward("openMail", "openMailRequest");
    forward("getMailReward", "getMailRewardRequest");
    forward("deleteMail", "deleteMailRequest");
    forward("sendMail", "sendMailRequest");

    model()->addEventListener("getFriListResult", view(), &MailView::setFriend);
    model()->addEventListener("getMailListResult", view(), &MailView::selectAgain);
    model()->addEventListener("getMailRewardResult", view(), &MailView::closeRwardIcon);
    model()->addEventListener("deleteMailResult", view(), &MailView::remove);
    model()->addEventListener("sendMailResult", view(), &MailView::changeWriteWin);

    model()->request("checkMailRequest");
}

}
