/*
 * Forwards the view's requests to the server through a table and leads the player between the list
 * of guilds and his own. Founding takes two steps, the guild and then its emblem, and _isFounding
 * spans both. If the first step gets no answer, _unheardName keeps the name until the next list
 * shows whether the guild exists. Pages are changed only while the view is on stage, except after
 * leaving a guild or when the techs are asked for.
 */
#include "modules/corps/CorpsController.h"

#include "core/ResourceManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void CorpsController::initialize() {
    // Pairs of an event from the view and the service it calls. The names do not follow from one
    // another: "openCorpShopRequest" calls "open_family_shop".
    constexpr std::pair<const char*, const char*> requests[] = {
        {"openCorpsRankRequest", "open_corps_rank"},
        {"applyFamilyRequest", "apply_family"},
        {"cancelApplyRequest", "cancel_apply"},
        {"createCorpsRequest", "create_corps"},
        {"createCorpsBadgeRequest", "create_corps_badge"},
        {"openUserFamilyRequest", "open_user_family"},
        {"getOutFamilyRequest", "get_out_family"},
        {"upFamilyPlaceRequest", "up_family_place"},
        {"updateDescInnerRequest", "update_desc_inner"},
        {"checkFamilyUserRequest", "check_family_user"},
        {"changeLeaderRequest", "change_leader"},
        {"forceOutFamilyRequest", "force_out_family"},
        {"getApplyListRequest", "get_apply_list"},
        {"agreeApplyRequest", "agree_apply"},
        {"refuseApplyRequest", "refuse_apply"},
        {"inviteUserRequest", "invite_user"},
        {"openHuiListRequest", "open_hui_list"},
        {"buildNewhuiRequest", "build_newhui"},
        {"familyGetTechsRequest", "family_get_techs"},
        {"familyDevoteTechRequest", "family_devote_tech"},
        {"familyGetDaysRequest", "family_get_days"},
        {"familyDayChooseRequest", "family_day_choose"},
        {"openCorpShopRequest", "open_family_shop"},
        {"buyShopItem", "buy_family_shop"},
        {"familyDepotRequest", "family_depot"},
        {"getGiveDataRequest", "get_give_data"},
        {"giveItemPlayerRequest", "give_item_player"},
    };
    for (const auto& [event, service] : requests)
        forward(event, service);

    // A new attempt forgets the last name asked for, so that founding under the same name can lead
    // to the emblem again.
    view()->addEventListener("createCorpsRequest", this, [this] {
        _isFounding = true;
        _askedFor.clear();
    });
    // Going back to the list ends a founding that was left halfway, and changes of the guild are
    // followed again.
    view()->addEventListener("openCorpsRankRequest", this, [this] { _isFounding = false; });
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &CorpsController::onRequestFailed);
    view()->addEventListener("openTechsRequest", this, [this] { view()->setTabIndex(CorpsView::TECHS); });

    model()->addEventListener("openCorpsRankResult", this, &CorpsController::onList);
    model()->addEventListener("createCorpsResult", this, &CorpsController::askForEmblem);
    model()->addEventListener("createCorpsBadgeResult", this, &CorpsController::onFounded);
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, [this](const Value& change) {
        if (change["type"].text() == "family_id")
            onGuildChanged();
    });
    // The model also sends this when a service for members is refused, so an expelled player lands
    // at the list like one who left.
    model()->addEventListener("getOutFamilyResult", this, [this] { view()->setTabIndex(CorpsView::RANK); });
}

// A refusal settles the matter, so no name is kept. A missing answer leaves open whether the guild
// was founded.
void CorpsController::onRequestFailed(ServerModel::RequestEnd& end) {
    if (end.service != "create_corps")
        return;
    _isFounding = false;
    if (!end.isAnswered)
        _unheardName = end.sent["family_name"].toText();
}

void CorpsController::onList(const Ref<CorpsRankReply>& reply) {
    view()->corpsRankView->setData(reply);
    // Off stage the unheard name is kept, so that a later list can still settle it.
    if (!view()->isOnStage())
        return;
    // The guild stands all the same, and still needs its emblem.
    const std::string name = std::exchange(_unheardName, {});
    // If the player can still create a guild, the earlier request did not succeed: the name is
    // dropped and the tabs are set as usual.
    if (!name.empty() && reply->can_create != 1)
        askForEmblem(name);
    else
        view()->setTabBar(reply->can_create);
}

void CorpsController::askForEmblem(const std::string& name) {
    // The answer may still come after the list has told.
    if (view()->isOnStage() && std::exchange(_askedFor, name) != name)
        view()->corpsRankView->onOpenCorpsUpdataDesc(name);
}

void CorpsController::onGuildChanged() {
    // Whoever waits at the list is let in at once, unless he is just founding a guild of his own.
    const bool isAtList = view()->isOnStage() && view()->tabIndex() == CorpsView::RANK;
    if (isAtList && !_isFounding)
        model()->request("open_corps_rank");
}

// The founding ends here, with the emblem, and not with the reply that created the guild. The
// congratulation appears even if the player has left the view meanwhile.
void CorpsController::onFounded() {
    _isFounding = false;
    if (view()->isOnStage()) {
        view()->setTabBar(0);
        view()->setTabIndex(CorpsView::USER);
    }
    CustomAlert::show(text("corps_gongxi"));
}

}
