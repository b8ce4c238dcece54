/*
 * Listens for updates of the player's values and passes the current amount to fadeLabel, with a
 * type of 1 only when it has grown.
 */
#include "ui/text/BalanceLabel.h"

#include "data/DataManager.h"

namespace game {

BalanceLabel::BalanceLabel(std::int32_t UserData::* currency, const AmountRule& rule)
    : _currency(currency), _rule(rule) {
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, &BalanceLabel::update);
    update();
}

void BalanceLabel::update() {
    const std::int32_t amount = (*DataManager::userData).*_currency;
    fadeLabel(amount, amount > oldData().toInt());
}

}
