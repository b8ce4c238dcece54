#pragma once

#include "data/UserData.h"
#include "ui/text/Amount.h"
#include "ui/text/StyleLabel.h"

namespace game {

/// How much the player has of a currency, always up to date: `make<BalanceLabel>(&UserData::gold)`. It pulses green for
/// more and red for less.
class BalanceLabel : public StyleLabel {
public:
    explicit BalanceLabel(std::int32_t UserData::* currency, const AmountRule& rule = wholeAmount);

protected:
    std::string textOf(const Value& value) const override { return formatAmount(value.toInt(), _rule); }

private:
    void update();

    std::int32_t UserData::* const _currency;
    const AmountRule _rule;
};

}
