/*
 * Fetches the letters and opens them, handing on the record inside the reply.
 */
#include "modules/loveLetter/LoveLetterModel.h"

#include "server/MessageTypes.h"

namespace game {

void LoveLetterModel::initialize() {
    addService("seeLoveLetterGirl", AdventureCmd::SEE_LOVE_LETTER_GIRL, &LoveLetterModel::onLetters);
    addService("giveLoveLetterGirl", AdventureCmd::GIVE_LOVE_LETTER_GIRL, &LoveLetterModel::onOpened,
               {.once = "seeLoveLetterGirl"});
}

void LoveLetterModel::onLetters(const Ref<LoveLetterReply>& reply) {
    dispatchEventWith("seeLoveLetterGirlResult", reply->loveLetterInfoVO);
}

// The opened reply lists what the letters held, so the page's prizes and count come from a new
// request.
void LoveLetterModel::onOpened(const Ref<LoveLetterReply>& reply) {
    dispatchEventWith("giveLoveLetterGirlResult", reply->loveLetterInfoVO);
    request("seeLoveLetterGirl");
}

}
