#pragma once

#include "modules/midasTouch/MidasTouchRecords.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "openMidasTouch"; "awardMidasTouch" collects the day's garnets; "MIDAS_TOUCH_CARD" with {gold_num} claims
/// the cards for so many drops.
///
/// Events: "openMidasTouchResult" with a `MidasTouchVO`; "awardMidasTouchResult" with the garnets.
class MidasTouchModel : public ServerModel {
public:
    void initialize() override;
    /// Null until the server has told it.
    const Ref<MidasTouchVO>& elixir() const { return _elixir; }

private:
    void onElixir(const Ref<MidasTouchReply>& reply);
    void onCollected(const Ref<ActionResult>& reply);
    void onClaimed(const Ref<ActionResult>& reply);

    Ref<MidasTouchVO> _elixir;
};

}
