/*
 * Keeps one table that ties each currency to its icon, price picture, amount field and codes; the
 * lookups walk it from the top. `byType` compares with a row's list of codes, `byGrantedType` with
 * its single one, both exactly, so letter case counts. A row without listed codes, such as
 * stamina, is not found by `byType`.
 */
#include "ui/rewards/Currency.h"

#include "core/ResourceManager.h"

namespace game {

std::span<const Currency> Currency::all() {
    using Amounts = CurrencyAmounts;
    // `createItem` finds its row by the amount field, so a field added to `CurrencyAmounts` needs
    // a row here.
    static const Currency currencies[] = {
        {"2222223", {"jingji/star-icon", "scene"}, &Amounts::medals, {"M", "m", "H", "h", "medal"}, "m"},
        {"2222222", {"blue-diamond", "scene"}, &Amounts::sapphires, {"B", "b"}, {}},
        {"1111119", {"red-diamond", "scene"}, &Amounts::garnets, {"G", "g", "gold"}, "g"},
        {"3333333", {}, &Amounts::stamina, {}, "j"},
        {"1111122", {}, &Amounts::arenaPoints, {}, "vp"},
        {"1111121", {"wakeup/ry-icon", "modulesUI3"}, &Amounts::honour, {"R"}, "rp"},
        {"1111120", {}, &Amounts::exp, {"E", "e"}, "e"},
        {"1111118", {"silver-icon", "scene"}, &Amounts::silver, {"S", "s"}, "s"},
        {"2222224", {"map/big-star", "modulesUI"}, &Amounts::stars, {"STAR", "star"}, {}},
    };
    return currencies;
}

const Currency* Currency::byType(std::string_view type) {
    for (const Currency& currency : all())
        if (std::ranges::find(currency.types, type) != currency.types.end())
            return &currency;
    return nullptr;
}

// Some rows have an empty granted code. Without the check an empty type would match sapphires, the
// first of these.
const Currency* Currency::byGrantedType(std::string_view type) {
    for (const Currency& currency : all())
        if (!type.empty() && currency.grantedType == type)
            return &currency;
    return nullptr;
}

Ref<Texture> Currency::priceIconOf(std::string_view type) {
    const Currency* const currency = byType(type);
    // A known currency may still lack a price picture, so the name is checked as well.
    return currency && currency->priceIcon.name ? getTexture(currency->priceIcon.name, currency->priceIcon.atlas)
                                                : nullptr;
}

Ref<ItemData> Currency::createItem(std::int32_t CurrencyAmounts::* kind, std::int32_t amount) {
    const auto item = make<ItemData>();
    item->item_img = std::ranges::find(all(), kind, &Currency::amount)->icon;
    item->item_num = amount;
    return item;
}

}
