/*
 * Puts copies of the player's cards into a fixed row of slots, sums what they would give, and asks
 * the server to dissolve them. A slot holds a clone whose `num` is the number of copies placed,
 * and `copiesInUse` reads it back so that the base class can tell whether copies are left. A
 * change goes through `setSlot`, then the card marks are brought up to date, then
 * "UpdateCountFillExp" is sent. The reply to a dissolving empties the slots and leads to a new
 * request for the pool.
 */
#include "modules/alchemy/decompose/DecomposeModel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

struct CardExpDispelReply : Record {
    std::int32_t exp_value;
};
BOOST_DESCRIBE_STRUCT(CardExpDispelReply, (Record), (exp_value))

namespace {

// The highest `lv` that `autoOneSetCard` looks for; cards above it are passed over. It equals
// `maxMaterial` but counts stars, not slots.
constexpr int mostStars = 6;

}

void DecomposeModel::initialize() {
    OwnedCardsModel::initialize();
    addService("openDecompose", SmeltingCmd::OPEN_DECOMPOSITE_LIST, &DecomposeModel::onPool);
    addService("cardExpDispel", CardSetCmd::CARD_EXP_DISPEL, &DecomposeModel::onDissolved,
               {.success = Success::AnyResult, .once = "openDecompose"});
    // The cards may be gone, and are offered if not.
    addEventListener(REQUEST_FAILED, this, [this](RequestEnd& end) {
        if (end.service == "cardExpDispel" && !end.isAnswered)
            cleanAllMaterialCards();
    });
    // The slots exist from the start and stay; filling or emptying one changes its `cardData`, so
    // indexes remain valid.
    for (int i = 0; i < maxMaterial; ++i)
        _allItemCollection->push(make<EvolutionCardVO>());
}

void DecomposeModel::onPool(const Value& reply) {
    // Without a value the last known pool stays, and no event is sent.
    if (reply["exp_value"].isNull())
        return;
    _nowEvoExp = reply["exp_value"].toInt();
    dispatchEventWith("openDecomposeResult", *_nowEvoExp);
}

void DecomposeModel::onDissolved(const Ref<CardExpDispelReply>& reply) {
    cleanAllMaterialCards();
    dispatchEventWith("CardExpDispelResult", reply->exp_value);
    request("openDecompose");
}

std::vector<Ref<CardItemData>> DecomposeModel::filledSlots() const {
    std::vector<Ref<CardItemData>> cards;
    for (const Value& slot : _allItemCollection->items())
        if (const Ref<CardItemData>& card = slot.as<EvolutionCardVO>()->cardData)
            cards.push_back(card);
    return cards;
}

int DecomposeModel::hasCardCount() const {
    return static_cast<int>(filledSlots().size());
}

int DecomposeModel::countFillExp() const {
    int sum = 0;
    // A card without a row adds nothing. Three copies at 50 and one at 20 give 3 * 50 + 20 = 170.
    for (const Ref<CardItemData>& card : filledSlots())
        if (const Ref<CardEvoGropressData> row = DataManager::getCardEvoGropressByID(card->id))
            sum += row->add_exp * card->num;
    return sum;
}

// The id must be a card's own: 0 would match an empty slot, which has no `cardData` to read.
int DecomposeModel::copiesInUse(int id) const {
    const int slot = slotOf(id);
    return slot < 0 ? 0 : _allItemCollection->get(slot).as<EvolutionCardVO>()->cardData->num;
}

/// 0 finds the first empty slot.
int DecomposeModel::slotOf(int cardId) const {
    const std::vector<Value>& slots = _allItemCollection->items();
    const auto slot = std::ranges::find(slots, cardId, [](const Value& each) {
        const Ref<CardItemData>& card = each.as<EvolutionCardVO>()->cardData;
        return card ? card->id : 0;
    });
    return slot == slots.end() ? -1 : static_cast<int>(slot - slots.begin());
}

void DecomposeModel::setSlot(int index, const Ref<CardItemData>& card) {
    _allItemCollection->get(index).as<EvolutionCardVO>()->cardData = card;
    _allItemCollection->updateItemAt(index);
}

void DecomposeModel::addCardToDecompose(const Ref<CardItemData>& card, bool isBatch) {
    if (hasCardCount() >= maxMaterial) {
        CustomAlert::show(text("smelt_fenjiecaoyiman"));
        return;
    }
    dispatchEventWith("ShowMoveCardShadow");
    const int used = copiesInUse(card->id);
    const Ref<CardItemData> added = clone(card);
    // With 5 owned and 2 in the slot, batch mode sets 5 and a single tap 3; the old count is
    // replaced, not added to.
    added->num = isBatch ? card->num : used + 1;
    // One kind takes one slot. The check above leaves an empty one for a new kind, so the index is
    // not -1.
    setSlot(slotOf(used > 0 ? card->id : 0), added);
    setCardEnable(card->id);
    dispatchEventWith("UpdateCountFillExp");
}

void DecomposeModel::removeMaterialCard(int index) {
    const auto slot = _allItemCollection->get(index).as<EvolutionCardVO>();
    if (!slot || !slot->cardData)
        return;
    // Read before `setSlot` clears `cardData`.
    const int id = slot->cardData->id;
    setSlot(index, nullptr);
    setCardEnable(id);
    dispatchEventWith("UpdateCountFillExp");
}

void DecomposeModel::cleanAllMaterialCards() {
    for (int i = 0; i < maxMaterial; ++i)
        setSlot(i, nullptr);
    // The marks are taken off without counting copies, which holds because the slots are empty by
    // now.
    resetPickCard();
    dispatchEventWith("UpdateCountFillExp");
}

void DecomposeModel::autoOneSetCard() {
    for (const bool isExpTurn : {true, false})
        for (int stars = 1; stars <= mostStars; ++stars)
            for (const Ref<CardItemData>& card : allCard()) {
                const bool isExpCard = card->id >= FIRST_EXP_CARD;
                if (isExpCard != isExpTurn || card->lv != stars || !card->enabled)
                    continue;
                // Such cards are for the player alone to give away.
                if (!isExpCard && card->hero_type <= 0)
                    continue;
                // Checked here so that full slots end the filling without the alert of
                // `addCardToDecompose`.
                if (hasCardCount() >= maxMaterial)
                    return;
                addCardToDecompose(card, true);
            }
}

bool DecomposeModel::getMateralHasHighQuality() const {
    // Five stars or more count, unless it is an EXP card.
    return std::ranges::any_of(filledSlots(),
                               [](const auto& card) { return card->lv > 4 && card->id < FIRST_EXP_CARD; });
}

std::string DecomposeModel::getMateralString() const {
    std::string text;
    for (const Ref<CardItemData>& card : filledSlots())
        text += (text.empty() ? "" : "|") + std::to_string(card->id) + ',' + std::to_string(card->num);
    return text;
}

}
