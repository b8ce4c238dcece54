/*
 * Builds the gift from the configured table once, at the start, in two forms: items and cards for
 * the view, and the goods shown after taking it. The state and the garnets come from the server.
 */
#include "modules/payReward/PayRewardModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"

namespace game {

void PayRewardModel::initialize() {
    addService("openFirstPay", VipCmd::FIRST_PAY, &PayRewardModel::onState);
    addService("getFirstPay", VipCmd::GET_FIRST_PAY, &PayRewardModel::onTaken,
               {.success = Success::AnyResult, .once = "openFirstPay"});
    for (const Ref<BaseAwardData> award : DataManager::tables.firstPayRewardMap) {
        if (award->type == "item") {
            const Ref<ItemData> item = DataManager::getItemByID(award->id);
            // An unknown item is left out of `_rewards` too, while an unknown card is missing only
            // from `_cards`.
            if (!item)
                continue;
            // The count is set on a copy, so the item found by id keeps its own.
            const auto shown = make<RoleItemData>();
            shown->copy(*item);
            shown->num = award->num;
            _items->push(shown);
        } else if (award->type == "card") {
            if (const Ref<CardData> card = DataManager::getCardByID(award->id))
                _cards.push_back(card);
        }
        _rewards.add(*award);
    }
}

void PayRewardModel::onState(const Value& reply) {
    // A reply without a readable state keeps the last one, so `_state` is never null.
    if (const auto state = toRecord<FirstPayVO>(reply["firstPayVO"]))
        _state = state;
    if (_state->flag == FirstPayVO::TAKEN)
        dispatchEventWith("hideFirstPayRewardView");
}

void PayRewardModel::onTaken(const Ref<ActionResult>&) {
    dispatchEventWith("hideFirstPayRewardView");
    _rewards.amounts.garnets = _state->num;
    _rewards.show();
}

}
