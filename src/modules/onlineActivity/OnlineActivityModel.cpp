/*
 * Turns the server's replies into what the window shows, and keeps `online_activity_flag` in the
 * user data in step with them. A reply that there is something else to see changes the flag and
 * sends no event; the other kind is dispatched as a record. The two reply handlers share
 * `_isRaceOver`: `onRace` sets it, `onNotice` obeys it and `trustNotice` clears it.
 */
#include "modules/onlineActivity/OnlineActivityModel.h"

#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "server/MessageTypes.h"

namespace game {

namespace {

constexpr std::int32_t sapphires = 2222222;
constexpr std::int32_t silver = 1111118;
constexpr std::int32_t garnets = 1111119;

// An item that the item table doesn't know is left out without a word, so the list may be shorter
// than the description.
void addAward(std::vector<Value>& awards, std::int32_t item, std::int32_t num = 0) {
    const Ref<ItemData> known = DataManager::getItemByID(item);
    if (!known)
        return;
    const auto award = make<RoleItemData>();
    award->num = num;
    award->copy(*known);
    awards.emplace_back(award);
}

void addAwards(std::vector<Value>& awards, const Value& description) {
    if (description["awardB"].toBool())
        addAward(awards, sapphires);
    if (description["awardE"].toBool())
        addAward(awards, silver, description["awardE"].toInt());
    if (description["awardG"].toBool())
        addAward(awards, garnets, description["awardG"].toInt());
    // Holds item ids parted by commas: "12,34" adds two awards, both with the default `num` of 0.
    if (description["award_right"].toBool())
        for (const std::string& item : split(description["award_right"].toText(), ","))
            addAward(awards, Value(item).toInt());
}

}

std::int32_t OnlineActivityModel::flag() {
    return DataManager::userData->online_activity_flag;
}

void OnlineActivityModel::initialize() {
    constexpr Rules digging{.success = Success::AnyResult, .refusal = Refusal::OfFight, .once = "openBlueRaceRequest"};
    addService("openOnlineActRequest", OnlineActivityCmd::OPEN_ONLINE_ACTIVITY, &OnlineActivityModel::onNotice);
    addService("openBlueRaceRequest", OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE, &OnlineActivityModel::onRace,
               {.success = Success::AnyValue});
    // The server knows whether somebody digs, and does the other thing.
    addService("digRequest", OnlineActivityCmd::BEGAN_TO_DIG, &OnlineActivityModel::onDig, digging);
    // Sends the same message as "digRequest"; the handler alone differs, so that the reply is
    // announced as "cancelDigResult".
    addService("cancelDigRequest", OnlineActivityCmd::BEGAN_TO_DIG, &OnlineActivityModel::onDigCancelled, digging);
}

void OnlineActivityModel::onNotice(const Value& reply) {
    if (!isAgreed(reply, Success::AnyResult))
        return;
    const Value& running = reply["activityVO"];
    // Once `onRace` has found the race over, a reply that still reports it running falls through
    // to the notice below.
    if (running["flag"].toBool() && !_isRaceOver)
        return DataManager::userData->updateValue("online_activity_flag", running["type"].toInt());
    const Value& next = reply["listVO"][0];
    const Value& descriptions = next["reward_desc"];
    const auto notice = make<OnlineActNotice>();
    notice->left_time = next["left_time"].toInt();
    // The time is taken from the first description alone, while the awards of all of them are
    // joined in one list, duplicates included.
    notice->time = descriptions[0]["time_str1"].toText();
    for (std::size_t i = 0; i < descriptions.size(); ++i)
        addAwards(notice->award, descriptions[i]);
    dispatchEventWith("openOnlineActResult", notice);
}

void OnlineActivityModel::onRace(const Ref<BlueViewData>& race) {
    if (!race->isOver())
        return dispatchEventWith("openBlueRaceResult", race);
    // Set before the flag, so that whatever reacts to the flag already finds the race marked as
    // over.
    _isRaceOver = true;
    DataManager::userData->updateValue("online_activity_flag", Notice);
}

void OnlineActivityModel::onDig(const Ref<ActionResult>& reply) {
    showMessage(*reply);
    dispatchEventWith("digResult");
}

void OnlineActivityModel::onDigCancelled(const Ref<ActionResult>& reply) {
    showMessage(*reply);
    dispatchEventWith("cancelDigResult");
}

}
