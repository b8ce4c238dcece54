#pragma once

#include "data/records/Awards.h"
#include "data/records/Items.h"

#include <span>

namespace game {

/// Amounts of everything that is counted and not collected. Whoever gathers rewards adds to them, since two may be of
/// one kind.
struct CurrencyAmounts {
    std::int32_t silver = 0;
    std::int32_t exp = 0;
    std::int32_t garnets = 0;
    std::int32_t sapphires = 0;
    std::int32_t honour = 0;
    std::int32_t arenaPoints = 0;
    std::int32_t stamina = 0;
    std::int32_t medals = 0;
    std::int32_t stars = 0;
};

struct Currency {
    struct Picture {
        const char* name = nullptr;
        const char* atlas = nullptr;
    };
    /// Its picture among the items.
    const char* icon;
    /// The small one beside a price; none where nothing is sold for it.
    Picture priceIcon;
    std::int32_t CurrencyAmounts::* amount;
    /// The codes that rewards use for it.
    std::vector<std::string_view> types;
    /// The one code for what a used item or a quest has given. Large letters mean nothing there.
    std::string_view grantedType;

    /// In the order in which reward lists show them.
    static std::span<const Currency> all();
    /// Null for what is no currency.
    static const Currency* byType(std::string_view type);
    static const Currency* byGrantedType(std::string_view type);
    /// The picture beside a price of that type; null where there is none.
    static Ref<Texture> priceIconOf(std::string_view type);
    /// An amount as reward lists show it among the items.
    static Ref<ItemData> createItem(std::int32_t CurrencyAmounts::* kind, std::int32_t amount);
};

}
