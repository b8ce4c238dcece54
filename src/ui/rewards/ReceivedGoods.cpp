#include "ui/rewards/ReceivedGoods.h"

#include "data/DataManager.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

namespace {

constexpr std::pair<std::string_view, std::int32_t CurrencyAmounts::*> currencies[] = {
    {"g", &CurrencyAmounts::redDiamond}, {"s", &CurrencyAmounts::silver},  {"e", &CurrencyAmounts::exp},
    {"vp", &CurrencyAmounts::jingji},    {"rp", &CurrencyAmounts::rongyu}, {"j", &CurrencyAmounts::jingli},
    {"m", &CurrencyAmounts::huizhang}};
constexpr std::int32_t guildContribution = 2222228;
constexpr std::int32_t stars = 2222224;

}

void ReceivedGoods::add(const BaseAwardData& award) {
    const auto currency = std::ranges::find(currencies, award.type, [](const auto& one) { return one.first; });
    if (currency != std::end(currencies))
        amounts.*currency->second += award.num;
    else if (award.type == "card")
        addCard(award.id);
    else if (award.type == "item")
        addItem(award.id, award.num);
    else if (award.type == "gong")
        addItem(guildContribution, award.num);
    else if (award.type == "start")
        addItem(stars, award.num);
    else if (const Ref<PetData> pet = award.type == "pet1" ? DataManager::getPetByID(award.id) : nullptr)
        goods.emplace_back(pet);
}

void ReceivedGoods::addCard(std::int32_t id, std::int32_t copies) {
    if (const Ref<CardData> card = DataManager::getCardByID(id))
        goods.insert(goods.end(), static_cast<std::size_t>(std::max(0, copies)), card);
}

void ReceivedGoods::addItem(std::int32_t id, std::int32_t count) {
    const Ref<ItemData> item = DataManager::getItemByID(id, true);
    if (!item)
        return;
    item->item_num = count;
    goods.emplace_back(item);
}

void ReceivedGoods::show() const {
    RewardListTip::show(goods, amounts);
}

}
