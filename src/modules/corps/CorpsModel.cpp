/*
 * Declares the services of the guild pages and turns their replies into events for the controller
 * and the views. Services that need no more than that name their event directly; the others have a
 * handler that updates the shared state first, such as the applicants, the shop or the inspected
 * player. After many changes the handler asks for the affected list again instead of altering it
 * here. Failures of all services meet in one listener, which tells a refusal from a missing
 * answer.
 */
#include "modules/corps/CorpsModel.h"

#include "core/ResourceManager.h"
#include "modules/friendShip/FriendShipRecords.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void CorpsModel::initialize() {
    addListServices();
    addMemberServices();
    addSupplyServices();
    addEventListener(REQUEST_FAILED, this, [this](RequestEnd& end) {
        // Without an answer nobody has said no.
        if (!end.isAnswered)
            return;
        // Whoever was expelled learns it this way.
        for (const char* membersOnly : {"open_user_family", "family_get_techs", "family_get_days", "open_family_shop"})
            if (end.service == membersOnly)
                dispatchEventWith("getOutFamilyResult");
        // Another officer may have been faster.
        if (end.service == "agree_apply" || end.service == "refuse_apply")
            request("get_apply_list");
    });
}

// The list of guilds, and the way into one

void CorpsModel::addListServices() {
    using namespace CorpsCmd;
    addService("open_corps_rank", OPEN_CORPS_RANK, &CorpsModel::onRank,
               {.refusal = Refusal::Logged, .once = ChangesNothing});
    addService("create_corps", CREATE_CORPS, &CorpsModel::onCreated, {.once = "open_corps_rank"});
    addService("create_corps_badge", CREATE_CORPS_BADGE, "createCorpsBadgeResult", {.once = "open_corps_rank"});
    addService("apply_family", APPLY_FAMILY, &CorpsModel::onApplied, {.onceEach = "open_corps_rank"});
    addService("cancel_apply", CANCEL_APPLY, &CorpsModel::onWithdrawn, {.onceEach = "open_corps_rank"});
}

// The rank is the position in the reply, counted from 1: the third guild gets 3. It therefore
// depends on the order in which the server sends them.
void CorpsModel::onRank(const Ref<CorpsRankReply>& reply) {
    std::int32_t rank = 0;
    for (const Ref<CorpsFamilyVO>& family : reply->listVO)
        family->rank = ++rank;
    dispatchEventWith("openCorpsRankResult", reply);
}

// The name is taken from the request, and the controller needs it to ask for the emblem.
void CorpsModel::onCreated(const Ref<ActionResult>&, const Value& sent) {
    dispatchEventWith("createCorpsResult", sent["family_name"]);
}

// The event carries the guild's id from the request, so that the pages know which entry has
// changed.
void CorpsModel::onApplied(const Ref<ActionResult>& reply, const Value& sent) {
    showMessage(*reply);
    dispatchEventWith("applyFamilyResult", sent["family_id"]);
}

void CorpsModel::onWithdrawn(const Ref<ActionResult>& reply, const Value& sent) {
    showMessage(*reply);
    dispatchEventWith("cancelApplyResult", sent["family_id"]);
}

// The player's own guild

void CorpsModel::addMemberServices() {
    using namespace CorpsCmd;
    addService<CorpsUserReply>("open_user_family", OPEN_USER_FAMILY, "openUserFamilyResult",
                               {.refusal = Refusal::Logged});
    addService("get_out_family", GET_OUT_FAMILY, "getOutFamilyResult", {.once = "open_user_family"});
    addService("up_family_place", UP_FAMILY_PLACE, &CorpsModel::onRaised, {.once = "open_user_family"});
    addService("update_desc_inner", UPDATE_DESC_INNER, &CorpsModel::onNoticesChanged, {.once = "open_user_family"});
    addService("check_family_user", CHECK_FAMILY_USER, &CorpsModel::onInspected);
    // A change of leader and an expulsion go straight to showMembers(), which other handlers call
    // after their own work.
    addService("change_leader", CHANGE_LEADER, &CorpsModel::showMembers, {.once = "open_user_family"});
    addService("force_out_family", FORCE_OUT_FAMILY, &CorpsModel::showMembers, {.once = "open_user_family"});
    addService("get_apply_list", GET_APPLY_LIST, &CorpsModel::onApplicants);
    addService("agree_apply", AGREE_APPLY, &CorpsModel::onAgreed, {.onceEach = "get_apply_list"});
    addService("refuse_apply", REFUSE_APPLY, &CorpsModel::onRefused, {.onceEach = "get_apply_list"});
    addService("invite_user", INVITE_USER, &CorpsModel::onInvited, {.onceEach = SafeToRepeat});
    addService<CorpsBadgeReply>("open_hui_list", OPEN_HUI_LIST, "openHuiListResult", {.refusal = Refusal::Logged});
    addService("build_newhui", BUILD_NEWHUI, &CorpsModel::onForged, {.once = "open_hui_list"});
}

void CorpsModel::onRaised(const Ref<ActionResult>& reply) {
    showMessage(*reply);
    showMembers();
}

void CorpsModel::onNoticesChanged(const Ref<ActionResult>&) {
    dispatchEventWith("updateDescInnerResult");
    showMembers();
}

void CorpsModel::onInspected(const Ref<RoleReply>& reply) {
    // Without a player nothing is touched: the one inspected before stays, and no event is sent.
    if (!reply->userInfo)
        return;
    _userData = reply->userInfo;
    // Slots that the new player leaves empty would otherwise keep the items of the one before.
    _equipment.clear();
    for (const Ref<RoleItemData>& item : reply->itemInfoArray) {
        if (!item || item->is_on != 1)
            continue;
        // The item is completed before its equip_type is read, because that decides its slot.
        EquipSlots::complete(*item);
        // The item is copied into the slot that is already there. An item whose type has no slot
        // is left out.
        if (const Ref<RoleItemData> slot = _equipment.find(item->equip_type))
            slot->copy(*item);
    }
    dispatchEventWith("checkFamilyUserResult");
}

void CorpsModel::onApplicants(const Value& reply) {
    if (!isAgreed(reply))
        return;
    auto applicants = toRecords<FriendShipFriendVO>(reply["listInfo"]);
    // The reply calls these two fields "nickname" and "state", unlike the record, so they are
    // carried over by hand. This relies on the records standing in the order of the entries.
    for (std::size_t i = 0; i < applicants.size(); ++i) {
        applicants[i]->nick_name = reply["listInfo"][i]["nickname"].toText();
        applicants[i]->online_state = reply["listInfo"][i]["state"].toInt();
    }
    _applicants->setItems(applicants);
    dispatchEventWith("getApplyListResult");
}

void CorpsModel::onAgreed(const Ref<ActionResult>& reply, const Value& sent) {
    // Not words, but whether it was one applicant or all.
    const bool isOne = reply->msg == "1";
    // Here "1" means one applicant and "10" all of them; after another message the list stays as
    // it is and no event is sent.
    if (!isOne && reply->msg != "10")
        return;
    // Counted before the removal: with five applicants and "10" the event carries 5, while
    // afterwards the collection could already be empty.
    dispatchEventWith("agreeApply", isOne ? 1 : _applicants->length());
    removeApplicants(sent);
}

// Unlike an agreement, a refusal brings a message that can be shown, and the applicants are
// removed whatever it says.
void CorpsModel::onRefused(const Ref<ActionResult>& reply, const Value& sent) {
    showMessage(*reply);
    removeApplicants(sent);
}

// The request tells whom to remove: everybody if is_batch is 1, otherwise those whose user_id
// equals apply_id. An id that is no longer in the list changes nothing.
void CorpsModel::removeApplicants(const Value& sent) {
    if (sent["is_batch"].toInt() == 1)
        return _applicants->removeAll();
    // Goes through a copy, since removing from the collection would disturb a loop over its own
    // items.
    for (const Value& applicant : std::vector(_applicants->items()))
        if (applicant.as<FriendShipFriendVO>()->user_id == sent["apply_id"].toInt())
            _applicants->remove(applicant);
}

// A new badge changes both the list of badges and what the members' page shows, so both are
// brought up to date.
void CorpsModel::onForged(const Ref<ActionResult>&) {
    request("open_hui_list");
    showMembers();
}

// What members get from one another

void CorpsModel::addSupplyServices() {
    using namespace CorpsCmd;
    // With the type of the reply given, the record itself goes out with the event, and nothing of
    // it is kept here.
    addService<CorpsTechsReply>("family_get_techs", FAMILY_GET_TECHS, "familyGetTechsResult");
    addService("family_devote_tech", FAMILY_DEVOTE_TECH, &CorpsModel::onDonated, {.once = "family_get_techs"});
    addService<CorpsDiscReply>("family_get_days", FAMILY_GET_DAYS, "familyGetDaysResult");
    addService<CorpsDrawReply>("family_day_choose", FAMILY_DAY_CHOOSE, "familyDayChooseResult",
                               {.once = "family_get_days"});
    addService("open_family_shop", FAMILY_SHOP, &CorpsModel::onShop);
    addService("buy_family_shop", FAMILY_BUY_SHOP, &CorpsModel::onBought, {.once = "open_family_shop"});
    addService<CorpsDepotReply>("family_depot", FAMILY_DEPOT, "familyDepotResult");
    addService("give_item_player", GIVE_ITEM_PLAYER, &CorpsModel::onGiven, {.once = "family_depot"});
    addService<CorpsDepotLogReply>("get_give_data", GET_GIVE_DATA, "getGiveDataResult", {.refusal = Refusal::Logged});
}

// The event goes out at once, while the new state of the techs follows with the reply to the
// request.
void CorpsModel::onDonated(const Ref<ActionResult>&) {
    CustomAlert::show(text("corps_juanxianchenggong"));
    dispatchEventWith("familyDevoteTechResult");
    request("family_get_techs");
}

void CorpsModel::onShop(const Ref<CorpsShopReply>& reply) {
    // The balance is taken over even if the reply has no list of goods; the shop then keeps its
    // items and no event is sent.
    _valor = reply->cur;
    if (!reply->shopListVO.asArray())
        return;
    _shop->fill(reply->shopListVO, _valor);
    dispatchEventWith("openCorpsShopResult");
}

void CorpsModel::onBought(const Ref<ActionResult>& reply) {
    showMessage(*reply);
    // A purchase changes the balance and perhaps the goods, and onShop() takes both from a fresh
    // reply.
    request("open_family_shop");
}

void CorpsModel::onGiven(const Ref<ActionResult>& reply) {
    // The depot is fetched again after a gift, so the view gets its contents from the server and
    // not from a count kept here.
    request("family_depot");
    showMessage(*reply);
}

}
