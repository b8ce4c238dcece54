#pragma once

#include "modules/loveLetter/LoveLetterRecords.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "seeLoveLetterGirl"; "giveLoveLetterGirl" with {num} opens letters.
///
/// Events: "seeLoveLetterGirlResult" and "giveLoveLetterGirlResult" with a `LoveLetterInfo`.
class LoveLetterModel : public ServerModel {
public:
    void initialize() override;

private:
    void onLetters(const Ref<LoveLetterReply>& reply);
    void onOpened(const Ref<LoveLetterReply>& reply);
};

}
