/*
 * Asks for the letters when the page comes on stage, and sends the page's wish to open some to the
 * model. Replies about letters fill the page, while opened ones show their rewards.
 */
#include "modules/loveLetter/LoveLetterController.h"

#include "ui/rewards/RewardListTip.h"

namespace game {

void LoveLetterController::initialize() {
    forward("addedToStage", "seeLoveLetterGirl");
    forward("giveLoveLetterGirlRequest", "giveLoveLetterGirl");
    model()->addEventListener("seeLoveLetterGirlResult", this,
                              [this](const Ref<LoveLetterInfo>& letters) { view()->setData(letters); });
    model()->addEventListener("giveLoveLetterGirlResult", this,
                              [](const Ref<LoveLetterInfo>& opened) { RewardListTip::show(opened->award); });
}

}
