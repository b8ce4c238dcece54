#include "ui/rewards/Currency.h"

namespace game {

std::span<const Currency> Currency::all() {
    using Amounts = CurrencyAmounts;
    static const Currency currencies[] = {
        {"2222223", &Amounts::huizhang, {"M", "m", "H", "h", "medal"}},
        {"2222222", &Amounts::blueDiamond, {"B", "b"}},
        {"1111119", &Amounts::redDiamond, {"G", "g", "gold"}},
        {"3333333", &Amounts::jingli, {}},
        {"1111122", &Amounts::jingji, {}},
        {"1111121", &Amounts::rongyu, {}},
        {"1111120", &Amounts::exp, {"E", "e"}},
        {"1111118", &Amounts::silver, {"S", "s"}},
        {"2222224", &Amounts::jixing, {"STAR", "star"}},
    };
    return currencies;
}

const Currency* Currency::byType(std::string_view type) {
    for (const Currency& currency : all())
        if (std::ranges::find(currency.types, type) != currency.types.end())
            return &currency;
    return nullptr;
}

Ref<ItemData> Currency::createItem(std::int32_t CurrencyAmounts::*kind, std::int32_t amount) {
    const auto item = make<ItemData>();
    item->item_img = std::ranges::find(all(), kind, &Currency::amount)->icon;
    item->item_num = amount;
    return item;
}

bool CurrencyAmounts::add(const BaseAwardData& award) {
    const Currency* const currency = Currency::byType(award.type);
    if (!currency)
        return false;
    this->*currency->amount += award.num;
    return true;
}

}
