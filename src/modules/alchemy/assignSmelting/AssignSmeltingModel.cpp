/*
 * Keeps the player's materials as last sent and builds the list of cards to forge. Both replies
 * replace the whole material list before their event goes out, so listeners already read the new
 * counts. The card list comes from the local tables and the player's level.
 */
#include "modules/alchemy/assignSmelting/AssignSmeltingModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/effects/EffectManager.h"

namespace game {

struct SmeltMaterialsReply : Record {
    std::vector<Ref<ItemMeltingVO>> itemMeltingVO;
};
BOOST_DESCRIBE_STRUCT(SmeltMaterialsReply, (Record), (itemMeltingVO))

void AssignSmeltingModel::initialize() {
    addService("openMeltAppoint", SmeltingCmd::GET_SPECIAL_MELTING_LIST, &AssignSmeltingModel::onMaterials);
    addService("smeltCard", SmeltingCmd::SPECIAL_MELTING_LIST, &AssignSmeltingModel::onForged,
               {.once = "openMeltAppoint"});
}

void AssignSmeltingModel::pickMeltCardSet(int career) {
    std::vector<Ref<CardSmeltItemData>> cards;
    for (const Ref<CardMeltData>& rule : DataManager::tables.cardMeltMap) {
        const Ref<CardData> known = DataManager::getCardByID(rule->id);
        // Skips a rule whose card is not known and, unless `career` is 0, a card of another
        // career.
        if (!known || (career != 0 && numberToInt(textToNumber(known->career)) != career))
            continue;
        const auto card = make<CardSmeltItemData>();
        // A copy, so that the level and the flag set below do not touch the shared card record.
        card->copy(*known);
        card->openLevel = rule->open_level;
        card->enabled = DataManager::userData->level >= rule->open_level;
        cards.push_back(card);
    }
    std::ranges::sort(cards, {}, [](const auto& card) { return card->id; });
    _pickCardMeltCollection->setItems(cards);
}

// A material that is not in the list counts as 0, and so does every material before the first
// reply.
int AssignSmeltingModel::existing(int itemId) const {
    const auto item = std::ranges::find(_materials, itemId, [](const auto& each) { return each->item_id; });
    return item == _materials.end() ? 0 : (*item)->cur_num;
}

void AssignSmeltingModel::onMaterials(const Ref<SmeltMaterialsReply>& reply) {
    _materials = reply->itemMeltingVO;
    dispatchEventWith("InitSmeltAppointData");
}

void AssignSmeltingModel::onForged(const Ref<SmeltMaterialsReply>& reply) {
    _materials = reply->itemMeltingVO;
    dispatchEventWith("SmeltCardSucc");
    // Above the line that names the card.
    EffectManager::showSuccessEffect("smelting-succ", 0, -120);
}

}
