/*
 * Keeps the war decks as the server last sent them and loads one into a separate deck model for
 * editing. edit() only notes which deck is wanted; the next answer with decks brings both up to
 * date, loads that one and then tells the listeners.
 */
#include "modules/armyGroupWar/signUp/CorpsKitModel.h"

#include "server/MessageTypes.h"

#include <map>

namespace game {

void CorpsKitModel::initialize() {
    addPart(_cardSet);
    addService("open_family_kit", CardSetCmd::OPEN_FAMILY_KIT, &CorpsKitModel::onKits);
}

void CorpsKitModel::edit(std::int32_t kid) {
    // Saving goes first, so that the decks asked for below already include the last changes.
    _cardSet->save();
    _wantedKit = kid;
    request("open_family_kit");
}

void CorpsKitModel::onKits(const Ref<CorpsKitReply>& reply) {
    if (reply->familyKitInfoVO.empty())
        return;
    _kits->setItems(reply->familyKitInfoVO);
    // The wish is used up here. Otherwise each later answer would load the deck again over what
    // the player is editing.
    const std::int32_t wanted = std::exchange(_wantedKit, 0);
    for (const Value& item : _kits->items())
        if (const auto kit = item.as<CorpsCardSetKitInfoData>(); kit->tid == wanted)
            load(*kit);
    dispatchEventWith("openFamilyKitResult");
}

void CorpsKitModel::load(const CorpsCardSetKitInfoData& wanted) {
    // Copies are added up over both decks: two in the main and one in the backup deck make 3.
    std::map<std::int32_t, std::int32_t> copies;
    std::vector<Ref<CardSetKitInfoData>> rows;
    for (const Value& item : _kits->items()) {
        const auto kit = item.as<CorpsCardSetKitInfoData>();
        // Only the editor needs to know which one it has.
        kit->is_on = kit->tid == wanted.tid ? 1 : 0;
        rows.push_back(kit);
        for (const Ref<CardSetKitCardData>& card : kit->inner_list)
            copies[card->cid] += card->num;
    }
    std::vector<Ref<CardItemData>> cards;
    for (const auto& [id, count] : copies) {
        // Cards that the player has spent bind nothing any more.
        const Ref<CardItemData> owned = _cardSet->getPickItemDataByID(id);
        if (!owned)
            continue;
        // A clone takes the new count, so the record of the owned card keeps its own.
        cards.push_back(clone(owned));
        cards.back()->num = count;
    }
    _cardSet->editCorpsKits(rows, cards, wanted.max_num);
    _cardSet->request("changeKit", Value::dictionary({{"kid", wanted.tid}}));
}

}
