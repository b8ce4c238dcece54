/*
 * Turns the server's messages into changes of the player's record and of the navigation bar's
 * entries, and supplies the tables from which the city is drawn. Values go straight to
 * DataManager::userData, while news of something waiting goes through setFlag() into an entry that
 * the bar's list shares. The handlers are reached through the services that initialize()
 * registers, so it has to run before the server's news can take effect. The entries live as long
 * as the model, whereas buildings() makes new objects at each call.
 */
#include "modules/scene/SceneModel.h"

#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/FeatureLevels.h"
#include "server/MessageTypes.h"

namespace game {

namespace {

// The three points count from the corner of the city's picture; buildings() turns plate and open
// into offsets from place.
struct BuildInfo {
    const char* name;
    const char* res;
    int openLV;
    Point place;
    Point plate;
    Point open;
};
constexpr BuildInfo buildInfo[] = {
    {CityKeys::dungeons, "fuben", FeatureLevels::dungeons, {457, 213}, {461, 265}, {461, 265}},
    {CityKeys::arena, "jingji", FeatureLevels::arena, {315, 422}, {345, 445}, {320, 445}},
    {CityKeys::smithy, "tiejiangpu", FeatureLevels::smithy, {181, 331}, {180, 347}, {160, 347}},
    {CityKeys::alchemy, "lianjin", FeatureLevels::alchemy, {696, 343}, {700, 382}, {675, 382}},
    {CityKeys::legion, "juntuan", FeatureLevels::guild, {563, 86}, {555, 124}, {555, 124}},
};

/// Key and picture of each entry, in the order of the bar.
constexpr std::pair<const char*, const char*> navition[] = {
    {CityKeys::hero, "role"},        {CityKeys::cards, "card"},        {CityKeys::tasks, "task"},
    {CityKeys::pets, "pet"},         {CityKeys::map, "map"},           {CityKeys::mail, "mail"},
    {CityKeys::album, "cardset"},    {CityKeys::leaderboards, "rank"}, {CityKeys::friends, "friend"},
    {CityKeys::settings, "setting"},
};

/// The entry that each kind of news belongs to.
constexpr std::pair<int, const char*> newsEntries[] = {
    {NavitionData::CLAIM, CityKeys::tasks}, {NavitionData::MAIL, CityKeys::mail},
    {NavitionData::TASK, CityKeys::tasks},  {NavitionData::FRIEND, CityKeys::friends},
    {NavitionData::CARD, CityKeys::cards},  {NavitionData::ROLE, CityKeys::hero},
};

// One icon name gives both skins: "role" becomes "role-navition-up-skin" and
// "role-navition-down-skin", so a new entry needs textures under both names.
std::vector<Value> navitionEntries() {
    std::vector<Value> entries;
    for (const auto& [name, icon] : navition) {
        const auto entry = make<NavitionData>();
        entry->name = name;
        entry->upSkin = std::string(icon) + "-navition-up-skin";
        entry->downSkin = std::string(icon) + "-navition-down-skin";
        entries.emplace_back(entry);
    }
    return entries;
}

}

SceneModel::SceneModel() : _navitionListCollection(make<Collection>(navitionEntries())) {}

void SceneModel::initialize() {
    addService("updateUserInfo", SceneCmd::UPDATE_USER_INFO, &SceneModel::updateUserInfo, {.waiting = Waiting::Hidden});
    addService("newNotification", SceneCmd::NEW_NOTIFICATION, &SceneModel::newNotification,
               {.waiting = Waiting::Hidden});
    addService("addUserInfo", SceneCmd::ADD_USER_INFO, &SceneModel::addUserInfo, {.waiting = Waiting::Hidden});
    addService("onlineActivityFlag", SceneCmd::ONLINE_ACTIVITY_FLAG, &SceneModel::onlineActivityFlag,
               {.waiting = Waiting::Hidden});
    addService("updateOrder", MapCmd::UPDATE_ORDER, &SceneModel::updateOrder, {.waiting = Waiting::Hidden});
}

// The plate and open points are handed out relative to the building, so that they follow when it
// is moved: for the dungeons 461 - 457 and 265 - 213 give a name offset of (4, 52). An offset may
// be negative, like the smithy's -1 in nameX. Callers may shift the results, since each call makes
// its own.
std::vector<Ref<SceneBuildData>> SceneModel::buildings() {
    std::vector<Ref<SceneBuildData>> buildings;
    for (const BuildInfo& info : buildInfo) {
        const auto building = make<SceneBuildData>();
        building->name = info.name;
        building->res = info.res;
        building->openLV = info.openLV;
        building->x = info.place.x;
        building->y = info.place.y;
        building->nameX = info.plate.x - info.place.x;
        building->nameY = info.plate.y - info.place.y;
        building->openX = info.open.x - info.place.x;
        building->openY = info.open.y - info.place.y;
        buildings.push_back(building);
    }
    return buildings;
}

// Compares the keys one after another; null means that no entry has this key, and callers have to
// check for it.
Ref<NavitionData> SceneModel::getNavitionDataByName(const std::string& name) const {
    for (const Value& item : _navitionListCollection->items())
        if (const Ref<NavitionData> entry = item.as<NavitionData>(); entry->name == name)
            return entry;
    return nullptr;
}

void SceneModel::setFlag(const std::string& name, int flag) {
    const Ref<NavitionData> entry = getNavitionDataByName(name);
    if (!entry)
        return log("Missing navigation entry " + name);
    // The entry is changed in place, which the collection cannot notice by itself; updateItem()
    // makes the bar draw the new badge.
    entry->flag = flag;
    _navitionListCollection->updateItem(entry);
}

void SceneModel::updateUserInfo(const Value& news) {
    const Value& changes = news["list"];
    // The server's way to say what is missing; it is no field of the player.
    if (changes[0]["type"].toText() == "notgold")
        dispatchEventWith("LackOfGold");
    for (std::size_t i = 0; i < changes.size(); ++i)
        DataManager::userData->updateValue(changes[i]["type"].toText(), changes[i]["value"].toInt());
}

void SceneModel::addUserInfo(const Value& news) {
    const Value& changes = news["list"];
    for (std::size_t i = 0; i < changes.size(); ++i)
        DataManager::userData->addValue(changes[i]["type"].toText(), changes[i]["value"].toInt());
}

// The kind itself becomes the entry's flag, so the bar can choose the badge by it. CLAIM and TASK
// share the tasks entry, where the later one replaces the earlier. A kind that is not in the table
// changes nothing.
void SceneModel::newNotification(const Value& news) {
    const int type = news["type"].toInt();
    for (const auto& [flag, name] : newsEntries)
        if (flag == type)
            setFlag(name, flag);
}

// Reads only the first change of the list. Type 1 is kept only with the value 1001: type 1 with 5
// is dropped, while type 2 with 5 is stored.
void SceneModel::onlineActivityFlag(const Value& news) {
    constexpr int announcement = 1;
    constexpr int announcedActivity = 1001;
    if (news["list"].size() == 0)
        return;
    const Value& change = news["list"][0];
    const int value = change["value"].toInt();
    if (change["type"].toInt() != announcement || value == announcedActivity)
        DataManager::userData->updateValue("online_activity_flag", value);
}

// A failed reply leaves the last known value in the record.
void SceneModel::updateOrder(const Value& reply) {
    if (ActionResult::headOf(reply)->isSuccess())
        DataManager::userData->updateValue("order", reply["orders"].toInt());
}

}
