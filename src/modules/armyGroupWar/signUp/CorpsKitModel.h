#pragma once

#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "modules/cardSet/CardSetModel.h"

namespace game {

/// The player's two war decks. They are edited in a deck model of their own, so that no other screen ever shows them.
///
/// Service: "open_family_kit". Event: "openFamilyKitResult" when the decks are there.
class CorpsKitModel : public ServerModel {
public:
    void initialize() override;

    /// The main deck and the backup deck, as `CorpsCardSetKitInfoData`. Empty until they were asked for.
    const Ref<Collection>& vecKitInfo() const { return _kits; }
    /// One of them; null while it is not known.
    Ref<CorpsCardSetKitInfoData> kit(CorpsCardSetKitInfoData::Place place) const {
        return _kits->get(place).as<CorpsCardSetKitInfoData>();
    }

    CardSetModel& cardSetModel() const { return *_cardSet; }
    /// Saves the deck in the editor and loads another one, with all that the server knows of both by then.
    void edit(std::int32_t kid);

private:
    void onKits(const Ref<CorpsKitReply>& reply);
    void load(const CorpsCardSetKitInfoData& kit);

    const Ref<CardSetModel> _cardSet = make<CardSetModel>();
    const Ref<Collection> _kits = make<Collection>();
    /// The deck that is to be edited once both are known; 0 for none.
    std::int32_t _wantedKit = 0;
};

}
