/*
 * Holds the categories of the card manual and the rows of the one that is shown. `onCards`
 * replaces the rows, the percentage and the first card together, then announces them. `category`
 * works back from that first card to the category's id, which the controller requests when the
 * manual opens again.
 */
#include "modules/cardsManual/CardsManualModel.h"

#include "core/ResourceManager.h"
#include "data/CardItems.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"

namespace game {

namespace {

struct Category {
    std::int32_t id;
    // Has to equal the first card id in the server's reply for this category, and to differ from
    // the other entries, because `category` searches by it.
    std::int32_t firstCard;
    /// Races and classes have their names from the data.
    const char* text = nullptr;
};
constexpr Category armies[] = {{1, 1},
                               {2, 208},
                               {3, 415},
                               {4, 622},
                               {5, 829},
                               {6, 886},
                               {7, 955},
                               {27, 1067, "cardSet_teshu"},
                               {29, 17041, "cardSet_juexingjingying"},
                               {30, 17001, "cardSet_juexingyingxiong"}};
constexpr Category skills[] = {{51, 11001}, {52, 12001}, {53, 13001}, {54, 14009}};

Ref<Collection> choices(std::span<const Category> categories) {
    std::vector<Value> entries;
    for (const Category& category : categories) {
        const Ref<CareerData> career = category.text ? nullptr : DataManager::getProfessionDataById(category.id);
        const std::string name = category.text ? text(category.text) : "";
        // An id that has no profession data gets an empty name, but can still be chosen.
        entries.push_back(Value::dictionary({{"text", career ? career->name : name}, {"rid", category.id}}));
    }
    return make<Collection>(std::move(entries));
}

Value toRow(const Value& entries) {
    std::vector<Value> cards;
    for (std::size_t i = 0; i < entries.size(); ++i)
        if (const Ref<CardItemData> card = createCardItem(entries[i]["cid"].toInt())) {
            card->enabled = entries[i]["flag"].toInt() == 1;
            cards.push_back(card);
        }
    return Value::array(std::move(cards));
}

}

void CardsManualModel::initialize() {
    addService("open_collection_card", CardSetCmd::OPEN_COLLECTION_CARD, &CardsManualModel::onCards);
}

Ref<Collection> CardsManualModel::armyCategories() const {
    return choices(armies);
}

Ref<Collection> CardsManualModel::skillCategories() const {
    return choices(skills);
}

std::int32_t CardsManualModel::category() const {
    for (const std::span<const Category> group : {std::span<const Category>(armies), std::span<const Category>(skills)})
        for (const Category& category : group)
            if (category.firstCard == _firstCard)
                return category.id;
    // Reached before the first reply, when `_firstCard` is 0. A reply that starts with card 415 is
    // found above as category 3.
    return armies[0].id;
}

void CardsManualModel::onCards(const Value& reply, const Value& sent) {
    if (!isAgreed(reply, Success::AnyResult, Refusal::Logged))
        return fail("open_collection_card");
    const Value& list = reply["cardListVO"];
    std::vector<Value> rows;
    for (std::size_t i = 0; i < list.size(); ++i)
        rows.push_back(toRow(list[i]));
    // Read from the reply and not from the rows, since a row may have dropped its first card.
    _firstCard = list[0][0]["cid"].toInt();
    _total = reply["total"].toText();
    _rows->setItems(std::move(rows));
    // Comes last because the view reads `total` while handling it. The id is the one sent with
    // this request, which need not be the latest choice.
    dispatchEventWith("openCollectionCardResult", sent["rid"]);
}

}
