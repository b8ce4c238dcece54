/*
 * Turns the server's reply into the hub's tabs, in a fixed order. Events come first, and only when
 * the head of the reply reports success; the VIP reward tab follows in either case, then the
 * operations that the table knows, then a single tab for all notices. The tables map a number from
 * the server to a picture and a feature, and what an event's page will need travels along in vo.
 */
#include "modules/activities/ActivityTabs.h"

#include "data/ActionResult.h"
#include "data/DataManager.h"
#include "modules/activities/ActivityRecords.h"

namespace game {

namespace {

struct Tab {
    /// What the server calls it.
    std::int32_t type;
    std::int32_t id;
    /// The feature that shows it; null for an event without a tab.
    const char* module;
};

/// Events. What is not here has no feature of its own: `generalTab` shows it.
constexpr Tab eventTabs[] = {
    {15, 3, "goddessRock"},
    {16, 4, "wishingWell"},
    {21, 8, "levyActivity"},
    {22, 6, "Explore"},
    {23, 7, "midasTouch"},
    {24, 27, "tradeConversion"},
    {25, 25, "miner"},
    {26, 26, "loveLetter"},
    {27, 0, nullptr},
    {28, 28, "undeadTearPackage"},
    {32, 0, nullptr},
    {34, 0, nullptr},
    {42, 31, "actCumulativeRecharge"},
};
// Type 8, for example, is not in the table of events, so its tab gets picture 18 and the page
// "activity".
constexpr Tab generalTab(std::int32_t type) {
    return {type, type + 10, "activity"};
}

/// What the operators run beside them.
constexpr Tab operationTabs[] = {
    {9, 30, "actDailyCopyPass"}, {2, 32, "serveGife"},  {41, 32, "dayPayGife"},    {23, 34, "firstPay"},
    {40, 33, "dayConsumeGife"},  {37, 35, "arenaGift"}, {29, 38, "rankArenaGift"}, {22, 36, "AmassConsumeTomorrow"},
    {20, 29, "AmassRecharge"},
};

// The 0 in this tab and the next is not looked up by anything: both go straight to makeTab, which
// does not read the type.
constexpr Tab vipRewardTab{0, 5, "vipDayReward"};
constexpr Tab noticesTab{0, 37, "actMiscellaneous"};

/// These are there before their marks are.
constexpr std::int32_t exchangeCode = 8;
constexpr std::int32_t caravanExchange = 24;

// Only 15 and 16 depend on the player's data. Every other type is open as soon as the server lists
// it.
bool isOpen(std::int32_t event) {
    const UserData& player = *DataManager::userData;
    if (event == 15)
        return player.nvshen_flag >= 1;
    return event != 16 || player.extFlag(UserData::WISHING_WELL) == 1;
}

Ref<ActivityTabData> makeTab(const Tab& tab, Value vo = {}) {
    auto data = make<ActivityTabData>();
    data->id = tab.id;
    data->module = tab.module;
    data->vo = std::move(vo);
    data->isNew = true;
    return data;
}

// Gives null for an event that gets no tab, either because its table row has no module, as with
// 27, or because it is not open to this player. The caller skips a null.
Ref<ActivityTabData> eventTab(const Ref<ActivityListData>& event) {
    const Tab* const own = std::ranges::find(eventTabs, event->type, &Tab::type);
    const Tab tab = own == std::end(eventTabs) ? generalTab(event->type) : *own;
    if (!tab.module || !isOpen(event->type))
        return nullptr;
    Ref<ActivityTabData> data = makeTab(tab, event);
    data->isNew = event->type != exchangeCode && event->type != caravanExchange;
    // The caravan exchange alone takes its mark from the event; the other events start at 0.
    data->getState = event->type == caravanExchange ? event->status : 0;
    return data;
}

}

std::vector<Ref<ActivityTabData>> activityTabs(const Value& reply) {
    std::vector<Ref<ActivityTabData>> tabs;
    if (ActionResult::headOf(reply)->isSuccess())
        for (const auto& event : toRecords<ActivityListData>(reply["listVO"]))
            if (Ref<ActivityTabData> tab = eventTab(event))
                tabs.push_back(std::move(tab));

    // Stands outside the check for success, so the result has at least this tab even after a
    // refusal.
    tabs.push_back(makeTab(vipRewardTab));
    tabs.back()->isNew = false;
    tabs.back()->getState = DataManager::userData->extFlag(UserData::VIP_REWARD);

    const Value& operations = reply["oplist"];
    for (std::size_t i = 0; i < operations.size(); ++i) {
        // Operations have numbers of their own: 22 means "AmassConsumeTomorrow" here but "Explore"
        // among the events, so the two tables must not be merged. An unknown number is skipped, as
        // there is no general tab for operations.
        const auto* const tab = std::ranges::find(operationTabs, operations[i]["oper_id"].toInt(), &Tab::type);
        if (tab != std::end(operationTabs))
            tabs.push_back(makeTab(*tab));
    }

    const auto notices = toRecords<ActMiscellaneousData>(reply["opdetail"]);
    if (!notices.empty())
        tabs.push_back(makeTab(noticesTab, Value::array({notices.begin(), notices.end()})));
    return tabs;
}

}
