/*
 * Asks the server about the elixir and keeps its last answer in _elixir, which the view shares.
 * Opening replaces that record, collecting changes it in place, and claiming cards asks for a
 * whole new one.
 */
#include "modules/midasTouch/MidasTouchModel.h"

#include "server/MessageTypes.h"

namespace game {

void MidasTouchModel::initialize() {
    constexpr Rules claiming{.success = Success::AnyResult, .once = "openMidasTouch"};
    addService("openMidasTouch", MidasTouchCmd::OPEN_MIDAS_TOUCH, &MidasTouchModel::onElixir,
               {.success = Success::AnyResult});
    addService("awardMidasTouch", MidasTouchCmd::AWARD_MIDAS_TOUCH, &MidasTouchModel::onCollected, claiming);
    addService("MIDAS_TOUCH_CARD", MidasTouchCmd::MIDAS_TOUCH_CARD, &MidasTouchModel::onClaimed, claiming);
}

void MidasTouchModel::onElixir(const Ref<MidasTouchReply>& reply) {
    _elixir = reply->midasTouchVO;
    std::int32_t place = 0;
    for (const Ref<MidasTouchAward>& award : _elixir->awardList)
        award->id = place++;
    dispatchEventWith("openMidasTouchResult", _elixir);
}

void MidasTouchModel::onCollected(const Ref<ActionResult>& reply) {
    // The view reads this same record, so its updateButton now leaves the collect button disabled.
    // An earlier "openMidasTouch" must have filled _elixir.
    _elixir->award_type = 0;
    dispatchEventWith("awardMidasTouchResult", std::abs(reply->gold));
}

void MidasTouchModel::onClaimed(const Ref<ActionResult>& reply) {
    showMessage(*reply);
    request("openMidasTouch");
}

}
