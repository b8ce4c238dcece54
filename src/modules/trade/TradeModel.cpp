/*
 * Requests the caravan services and announces their results as events. Between a state and the
 * collecting of its awards, `_awards` remembers what the arrived caravans carry.
 */
#include "modules/trade/TradeModel.h"

#include "server/MessageTypes.h"

namespace game {

namespace {

/// The reply says no more than that all went well, and the next state may be there before it.
struct AwardRequest : Dictionary {
    std::vector<Value> awards;
};

}

void TradeModel::initialize() {
    constexpr Rules pays{.success = Success::AnyResult, .once = "OPEN_TRADE"};
    // Also asked before the player has thought of any caravan.
    addService("OPEN_TRADE", MotorcadeCmd::OPEN_TRADE, &TradeModel::onState,
               {.success = Success::AnyResult, .refusal = Refusal::Logged});
    addService("REFRESH_QUALITY", MotorcadeCmd::REFRESH_QUALITY, &TradeModel::onQuality, pays);
    addService("BEGIN_TRADE", MotorcadeCmd::BEGIN_TRADE, &TradeModel::onState, pays);
    addService("GET_AWARD", MotorcadeCmd::GET_AWARD, &TradeModel::onCollected, pays);
    addService("SPEED_UP", MotorcadeCmd::SPEED_UP, &TradeModel::onState, pays);
    addService("ADD_TRADE", MotorcadeCmd::ADD_TRADE, &TradeModel::onState, pays);
    addService("CALL_CAR", MotorcadeCmd::CALL_CAR, &TradeModel::onState, pays);
    addPush("PUSH_AWARD", MotorcadeCmd::PUSH_AWARD, &TradeModel::onAward);
}

// The list is built anew from each announced state, so awards are not counted twice. Caravans
// still on their way add nothing.
void TradeModel::announce(const char* event, const Ref<TradeStateData>& state) {
    _awards.clear();
    for (const Ref<TradeCarData>& car : state->car_list)
        if (car->status == TradeCarData::Arrived)
            _awards.insert(_awards.end(), car->award_list.begin(), car->award_list.end());
    dispatchEventWith(event, state);
}

void TradeModel::collectAwards() {
    const auto request = make<AwardRequest>();
    request->set("a1", "1");
    // The awards are copied into the request, since a newer state may clear `_awards` before the
    // reply comes.
    request->awards = _awards;
    Model::request("GET_AWARD", request);
}

void TradeModel::onCollected(const Ref<ActionResult>&, const Value& sent) {
    // What was sent comes back with the reply, and with it the awards that were asked for,
    // whatever `_awards` holds by now.
    const auto request = sent.as<AwardRequest>();
    dispatchEventWith("getAwardResult", Value::array(request->awards));
}

void TradeModel::onAward(const Ref<TradeAwardData>& award) {
    // Wrapped in an array because the listener reads a list of records, even for a single award.
    dispatchEventWith("pushAwardResult", Value::array({award}));
}

}
