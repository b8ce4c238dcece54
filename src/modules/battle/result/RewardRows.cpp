/*
 * Turns the reward record of a battle into tiles, trying one record type after another. Map and
 * sky city rewards have an overload of their own, in which experience and silver come first; the
 * arena records give one currency tile at most. Amounts of zero or less leave no tile, while an
 * unknown card or item still gets one.
 */
#include "modules/battle/result/RewardRows.h"

#include "data/CardItems.h"
#include "data/DataManager.h"
#include "ui/rewards/ReceivedGoods.h"

namespace game {

namespace {

// The member pointer picks the currency. Lost arena points are not positive, so they add nothing
// here and the panels write them as a line of text.
void addAmount(std::vector<Value>& rows, std::int32_t CurrencyAmounts::* kind, std::int32_t amount) {
    if (amount > 0)
        rows.emplace_back(Currency::createItem(kind, amount));
}

/// What the tables lack is an empty tile with its count.
Value createItemRow(std::int32_t id, std::int32_t count) {
    Ref<ItemData> item = DataManager::getItemByID(id, true);
    if (!item)
        item = make<ItemData>();
    item->item_num = count;
    return item;
}

Value createCardRow(std::int32_t id, std::int32_t count) {
    const Ref<CardItemData> card = createCardItem(id);
    // An unknown card goes on as item 0, which becomes an empty tile with the card's count unless
    // the tables hold such an item.
    if (!card)
        return createItemRow(0, count);
    card->num = count;
    return card;
}

std::vector<Value> rowsOf(const BattleMapRewardData& reward) {
    std::vector<Value> rows;
    addAmount(rows, &CurrencyAmounts::exp, reward.exp);
    addAmount(rows, &CurrencyAmounts::silver, reward.silver);
    addAmount(rows, &CurrencyAmounts::medals, reward.badge_num);
    std::ranges::copy(toCardRows(reward.card_info), std::back_inserter(rows));
    for (std::size_t i = 0; i < reward.item_info.size(); ++i)
        rows.push_back(createItemRow(reward.item_info[i]["equip_id"].toInt(), reward.item_info[i]["num"].toInt()));
    return rows;
}

std::vector<Value> rowsOf(const BattleSkyCityRewardData& reward) {
    std::vector<Value> rows;
    addAmount(rows, &CurrencyAmounts::exp, reward.exp_award);
    addAmount(rows, &CurrencyAmounts::silver, reward.silver_award);
    for (std::size_t i = 0; i < reward.ext_award.size(); ++i) {
        // Rows of other kinds are passed over.
        const auto kind = static_cast<RewardKind>(reward.ext_award[i]["award_type"].toInt());
        const std::int32_t id = reward.ext_award[i]["award_id"].toInt();
        if (kind == RewardKind::Card)
            rows.push_back(createCardRow(id, 1));
        else if (kind == RewardKind::Item)
            rows.push_back(createItemRow(id, 1));
        else if (kind == RewardKind::Medals)
            addAmount(rows, &CurrencyAmounts::medals, id);
    }
    return rows;
}

}

std::vector<Value> toRewardRows(const Record* reward) {
    // A null record fails each cast, so the result is an empty list.
    if (const auto* map = dynamic_cast<const BattleMapRewardData*>(reward))
        return rowsOf(*map);
    if (const auto* skyCity = dynamic_cast<const BattleSkyCityRewardData*>(reward))
        return rowsOf(*skyCity);
    std::vector<Value> rows;
    if (const auto* arena = dynamic_cast<const BattleArenaRewardData*>(reward))
        addAmount(rows, arena->battleType == 5 ? &CurrencyAmounts::sapphires : &CurrencyAmounts::arenaPoints,
                  arena->getPoint);
    else if (const auto* ladder = dynamic_cast<const BattleArenaRankRewardData*>(reward))
        addAmount(rows, &CurrencyAmounts::honour, ladder->score);
    return rows;
}

std::vector<Value> toCardRows(const Value& cards) {
    std::vector<Value> rows;
    // The order is kept, and a cid that occurs twice gives two tiles.
    for (std::size_t i = 0; i < cards.size(); ++i)
        rows.push_back(createCardRow(cards[i]["cid"].toInt(), cards[i]["num"].toInt()));
    return rows;
}

}
