#pragma once

#include "modules/corps/CorpsRecords.h"
#include "modules/role/EquipSlots.h"
#include "modules/role/RoleRecords.h"
#include "server/ServerModel.h"
#include "ui/shop/ShopOffers.h"

namespace game {

/// The guilds, and all that members of one can do.
///
/// Services for whoever is in none: "open_corps_rank"; "apply_family" and "cancel_apply" with {family_id};
/// "create_corps" with {family_name}, then "create_corps_badge" with {desc, hnum}. For members: "open_user_family",
/// "get_out_family", "up_family_place"; "update_desc_inner" with {desc, inner_desc}; "check_family_user",
/// "change_leader" and "force_out_family" with {member_id}; "get_apply_list"; "agree_apply" and "refuse_apply" with
/// {apply_id, is_batch}; "invite_user" with {nickname}; "open_hui_list" and "build_newhui" with {pos1 … pos4};
/// "family_get_techs" and "family_devote_tech" with {tid, type}; "family_get_days" and "family_day_choose" with
/// {choose_type}; "open_family_shop" and "buy_family_shop" with {item_id, num, shop_type}; "family_depot",
/// "get_give_data" and "give_item_player" with {to_userid, reward_str}.
///
/// Events with the reply's record: "openCorpsRankResult", "openUserFamilyResult", "openHuiListResult",
/// "familyGetTechsResult", "familyGetDaysResult", "familyDayChooseResult", "familyDepotResult", "getGiveDataResult".
/// Others, when the server has agreed: "createCorpsResult" with the name, "createCorpsBadgeResult"; "applyFamilyResult"
/// and "cancelApplyResult" with the guild's id; "updateDescInnerResult", "getApplyListResult", "checkFamilyUserResult",
/// "familyDevoteTechResult", "openCorpsShopResult"; "agreeApply" with the number of new members. "getOutFamilyResult"
/// when the player has left his guild, or is not shown what members see.
class CorpsModel : public ServerModel {
public:
    void initialize() override;

    /// The member who was looked at last, and what he wears.
    const Ref<RoleUserData>& userData() const { return _userData; }
    const EquipSlots& equipment() const { return _equipment; }
    /// Who wants to join, as `FriendShipFriendVO`.
    const Ref<Collection>& corpsApplyCollection() const { return _applicants; }
    const Ref<ShopOffers>& allShopItemCollection() const { return _shop; }
    /// The player's valor.
    std::int32_t itemPrice() const { return _valor; }

private:
    void addListServices();
    void addMemberServices();
    void addSupplyServices();

    void onRank(const Ref<CorpsRankReply>& reply);
    void onCreated(const Ref<ActionResult>& reply, const Value& sent);
    void onApplied(const Ref<ActionResult>& reply, const Value& sent);
    void onWithdrawn(const Ref<ActionResult>& reply, const Value& sent);

    void showMembers(const Ref<ActionResult>& = {}) { request("open_user_family"); }
    void onRaised(const Ref<ActionResult>& reply);
    void onNoticesChanged(const Ref<ActionResult>& reply);
    void onInspected(const Ref<RoleReply>& reply);
    void onApplicants(const Value& reply);
    void onAgreed(const Ref<ActionResult>& reply, const Value& sent);
    void onRefused(const Ref<ActionResult>& reply, const Value& sent);
    void removeApplicants(const Value& sent);
    /// The invited player decides.
    void onInvited(const Ref<ActionResult>&) {}
    void onForged(const Ref<ActionResult>& reply);

    void onDonated(const Ref<ActionResult>& reply);
    void onShop(const Ref<CorpsShopReply>& reply);
    void onBought(const Ref<ActionResult>& reply);
    void onGiven(const Ref<ActionResult>& reply);

    Ref<RoleUserData> _userData;
    const EquipSlots _equipment;
    const Ref<Collection> _applicants = make<Collection>();
    const Ref<ShopOffers> _shop = make<ShopOffers>();
    std::int32_t _valor = 0;
};

}
