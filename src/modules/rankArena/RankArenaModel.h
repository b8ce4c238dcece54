#pragma once

#include "modules/rankArena/RankArenaRecords.h"
#include "modules/rankArena/backup/RankArenaBackupModel.h"
#include "modules/rankArena/defence/RankArenaDefendModel.h"
#include "modules/rankArena/reports/RankArenaReportModel.h"
#include "ui/shop/ShopOffers.h"

namespace game {

/// The ladder with its challenges, and the shop for honour.
///
/// Services: "openNormalArena" asks whether the encounter arena is open; "openRankArena" and "openRankArenaShop";
/// "athletics_see_card" with {userid} for the deck with which a player defends his place;
/// "goChallenge" with {defense_userid}, and {revenge: 1} from a report, asks whether the player may fight, and
/// "athletics_fight_notice" with the same begins the fight; "athletics_buy_vip_num" buys another challenge;
/// "buyShopItem" with {item_id, num, shop_type}.
///
/// Events: "openNormalArena" with the reply, an `ActionResult`; "setRankArenaData" when the ladder is known anew, and
/// "athleticsBuyVipNumResult" when only the player's challenges are; "athleticSeeCardResult" with the player's id and
/// his cards, {userid, kit_card}; "athleticsFightNoticeResult" with the challenge that the player may begin, or
/// "athleticsFightNoticeWarning" with {msg, challenge} when he should think twice; "closeComfirm" after every purchase
/// in the shop.
class RankArenaModel : public ServerModel {
public:
    void initialize() override;

    /// Null before the ladder has first opened.
    const Ref<AthleticsVO>& athleticsData() const { return _athletics; }
    /// `DefianterInfoVO`: the best, an empty record, those who can be challenged, and the player himself.
    const Ref<Collection>& defianterInfoCollection() const { return _ladder; }
    const Ref<ShopOffers>& allShopItemCollection() const { return _shop; }

    const Ref<RankArenaDefendModel> defence = make<RankArenaDefendModel>();
    const Ref<RankArenaBackupModel> backup = make<RankArenaBackupModel>();
    const Ref<RankArenaReportModel> reports = make<RankArenaReportModel>();

private:
    void onEncounterArena(const Value& reply);
    void onLadder(const Value& reply);
    void fillLadder(const Value& best, const Value& opponents);
    void onDeck(const Value& reply, const Value& sent);
    void onNotice(const Value& reply, const Value& challenge);
    /// The battle comes as news.
    void onFight(const Ref<ActionResult>&) {}
    void onChallengeBought(const Value& reply);
    void onShop(const Value& reply);
    void onItemBought(const Value& reply, const Value& purchase);

    Ref<AthleticsVO> _athletics;
    const Ref<Collection> _ladder = make<Collection>();
    const Ref<ShopOffers> _shop = make<ShopOffers>();
};

}
