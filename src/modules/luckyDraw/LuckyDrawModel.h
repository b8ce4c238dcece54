#pragma once

#include "modules/luckyDraw/LotteryCardListVO.h"
#include "server/ServerModel.h"

namespace game {

/// The day's draw as the server told it last.
///
/// Services: "get_lottery_info", and "countDraws" for the same while nobody waits for it; "begin_lottery" deals the
/// cards; "lottery_proc" with {pos} draws one.
///
/// Events: "luckyDrawCardsResult" when the draw has changed.
class LuckyDrawModel : public ServerModel {
public:
    void initialize() override;
    /// Null until the server has told it.
    const Ref<LotteryCardListVO>& cardsListVo() const { return _cardsListVo; }

private:
    void onDraw(const Ref<LotteryCardListVO>& draw);

    Ref<LotteryCardListVO> _cardsListVo;
};

}
