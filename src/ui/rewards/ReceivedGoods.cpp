/*
 * Sorts rewards into two stores: currencies are summed in `amounts`, while cards, items and pets
 * become entries in `goods`. Three entry points read different codes and share `addCard`,
 * `addItem` and `addPet`, which look the id up and skip it when there is no record. `show` passes
 * both stores on and leaves them filled.
 */
#include "ui/rewards/ReceivedGoods.h"

#include "data/DataManager.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

namespace {

constexpr std::int32_t guildContribution = 2222228;
constexpr std::int32_t stars = 2222224;

}

// Two silver rewards of 100 and 50 make 150. What is neither currency, card nor pet is taken for
// an item, whatever its type says.
void ReceivedGoods::add(const BaseAwardData& award) {
    if (const Currency* const currency = Currency::byType(award.type))
        amounts.*currency->amount += award.num;
    else if (award.type == "card")
        addCard(award.id);
    else if (award.isPet())
        addPet(award.id);
    else
        addItem(award.id, award.num);
}

// Unlike `add`, this ignores a code it does not know. `gong` and `start` become items under fixed
// ids and are not summed.
void ReceivedGoods::addGranted(const BaseAwardData& award) {
    if (const Currency* const currency = Currency::byGrantedType(award.type))
        amounts.*currency->amount += award.num;
    else if (award.type == "card")
        addCard(award.id);
    else if (award.type == "pet1")
        addPet(award.id);
    else if (award.type == "item")
        addItem(award.id, award.num);
    else if (award.type == "gong")
        addItem(guildContribution, award.num);
    else if (award.type == "start")
        addItem(stars, award.num);
}

void ReceivedGoods::add(RewardKind kind, std::int32_t id, std::int32_t count) {
    switch (kind) {
    case RewardKind::Silver:
        amounts.silver += count;
        break;
    case RewardKind::Card:
        addCard(id, count);
        break;
    case RewardKind::Item:
        addItem(id, count);
        break;
    case RewardKind::Medals:
        amounts.medals += count;
        break;
    }
}

void ReceivedGoods::addCard(std::int32_t id, std::int32_t copies) {
    // The same record goes in once per copy. A negative count must become 0 first, as the cast
    // would make it huge.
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

void ReceivedGoods::addPet(std::int32_t id) {
    if (const Ref<PetData> pet = DataManager::getPetByID(id))
        goods.emplace_back(pet);
}

void ReceivedGoods::show() const {
    RewardListTip::show(goods, amounts);
}

}
