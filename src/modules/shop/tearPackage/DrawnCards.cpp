/*
 * Reads the server's card numbers into records and draws from them an order, a name worth telling
 * and a text to post. Only sort changes the list it is given.
 */
#include "modules/shop/tearPackage/DrawnCards.h"

#include "data/DataManager.h"
#include "engine/base/Strings.h"

namespace game {

drawnCards::Cards drawnCards::read(const std::string& ids) {
    Cards cards;
    // Empty pieces are skipped, so "17,,3" gives two cards at most.
    for (const std::string& id : split(ids, ","))
        if (!id.empty())
            if (Ref<CardData> card = DataManager::getCardByID(id, true))
                cards.push_back(std::move(card));
    return cards;
}

void drawnCards::sort(Cards& cards, bool isBestFirst) {
    // Pairs compare lv first: best first, (5, 2) comes before (5, 1), and that before (4, 3).
    // Equal cards keep their order.
    const auto worth = [](const Ref<CardData>& card) { return std::pair(card->lv, card->hero_type); };
    if (isBestFirst)
        std::ranges::stable_sort(cards, std::ranges::greater(), worth);
    else
        std::ranges::stable_sort(cards, std::ranges::less(), worth);
}

std::string drawnCards::rareName(const Cards& cards) {
    // An lv of 6 is enough alone, 5 needs a hero_type of 2 or more, and 4 never counts.
    const auto rare = std::ranges::find_if(
        cards, [](const Ref<CardData>& card) { return card->lv > 5 || (card->lv > 4 && card->hero_type > 1); });
    return rare == cards.end() ? std::string() : (*rare)->name;
}

std::string drawnCards::post(const Cards& cards) {
    std::string post;
    for (const Ref<CardData>& card : cards)
        post += (post.empty() ? "【" : "，【") + card->name + "】";
    return post;
}

}
