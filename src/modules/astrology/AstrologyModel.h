#pragma once

#include "engine/lists/Collection.h"
#include "modules/astrology/AstrologyRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The stars, and the player's chips.
///
/// Services: "OPEN_DIVINE_LIST"; "DIVINE_DEAL" divines; "UP_TOP" lights the top star; "GET_DIVINE_AWARD" collects.
/// "GET_SKILL_STORE" opens the chip shop, "BUY_STORE_SKILL" buys {cid, num} there.
///
/// Events: "openDivineListResult" and, after each divination, "divineDealResult" with a `DivineData`;
/// "getSkillStoreResult" when the shop and the chips are known anew.
class AstrologyModel : public ServerModel {
public:
    void initialize() override;

    /// How many divinations of the series under way are still to come.
    std::int32_t divineFlag() const { return _divineFlag; }
    void setDivineFlag(std::int32_t count) { _divineFlag = count; }
    /// The chips as last told.
    const DivinePieceData& pieces() const { return *_pieces; }
    /// `AstrologyItemData`, what the chip shop sells.
    const Ref<Collection>& allShopItemCollection() const { return _offers; }

private:
    void takePieces(const DivineData& stars);
    void onOpened(const Ref<DivineData>& stars);
    void onDivined(const Ref<DivineData>& result);
    void onTopStar(const Ref<DivineData>& stars);
    void onCollected(const Value& reply);
    void onShop(const Value& reply);
    void onBought(const Ref<ActionResult>& reply);

    std::int32_t _divineFlag = 0;
    Ref<DivinePieceData> _pieces = make<DivinePieceData>();
    const Ref<Collection> _offers = make<Collection>();
};

}
