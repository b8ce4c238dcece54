/*
 * Fills the data tables from XML, swaps in the player's record and answers the lookups that need a
 * fallback or a log line of their own. Reading goes through the table registry, which `tables`
 * fills as its members are constructed, so a new table needs no change here. `reset` empties the
 * tables but leaves them registered for another read.
 */
#include "data/DataManager.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "data/BattleInfoData.h"
#include "data/FeatureLinks.h"

namespace game {

DataTables DataManager::tables;
const Ref<SettingData> DataManager::settingData = make<SettingData>();

// The new record is in `userData` before it announces its changes, so a listener that looks there
// sees the new player. On the first entry there is no earlier record to compare with.
void DataManager::enterGame(const Value& reply) {
    const Ref<UserData> user = toRecord<UserData>(reply);
    const Ref<UserData> before = std::exchange(userData, user);
    if (!user || !before)
        return;
    user->takeListeners(*before);
    user->announceChanges(*before);
}

void DataManager::analysisAll() {
    const ResourceManager& assets = ResourceManager::instance();
    for (DataTableBase* table : DataTableBase::all())
        if (table->format().file && (GameConfig::isDebugger || !table->format().isDebugOnly))
            table->analysis(assets.getXml(table->format().file));
    analysisNewerTips(assets.getXml("newerTips"));
    getSettingData();
}

void DataManager::analysis(std::string_view file, const XmlElement& root) {
    // No stop at the first match, since tables can share a file: "copy" feeds three.
    for (DataTableBase* table : DataTableBase::all())
        if (table->format().file && table->format().file == file)
            table->analysis(root);
}

void DataManager::analysisTipXML(const XmlElement& root) {
    tipMap.clear();
    for (const XmlElement& item : root.children("item"))
        tipMap.push_back(item.attribute("value"));
}

void DataManager::analysisNewerTips(const XmlElement& root) {
    newerTips = {};
    for (const XmlElement& item : root.children("item")) {
        // A negative level turns into a huge unsigned number, so the one comparison below drops it
        // as well as 2 and above.
        const auto list = static_cast<std::size_t>(item.leadingInt("lv"));
        if (list < newerTips.size())
            newerTips[list].push_back(item.attribute("value"));
    }
}

void DataManager::reset() {
    userData = nullptr;
    account = {};
    reConectFight_flag = 0;
    isMultiuser = 0;
    ownedCards = {};
    tipMap.clear();
    newerTips = {};
    FeatureLinks::current() = {};
    BattleInfoData::current() = {};
    for (DataTableBase* table : DataTableBase::all())
        table->clear();
}

Ref<SkillData> DataManager::getSkillByID(const DataKey& id, bool isClone) {
    if (const Ref<SkillData> skill = tables.skillMap.get(id, isClone))
        return skill;
    // `get` has already logged the miss. The placeholder is not stored, so the next call makes
    // another.
    auto placeholder = make<SkillData>();
    placeholder->id = placeholder->name = id.text();
    return placeholder;
}

Ref<CardEvoGropressData> DataManager::getCardEvoGropressByID(const DataKey& cardId) {
    const Ref<CardEvoGropressData> progress = tables.cardEvoGropressMap.find(cardId);
    if (!progress)
        log("不存在的卡牌");
    return progress;
}

std::int32_t DataManager::getSlotByID(const DataKey& id) {
    const Ref<SlotData> slot = tables.slotMap.find(id);
    // Card 0 counts as no card, so a slot that holds it is logged like a missing one.
    if (slot && slot->cardId != 0)
        return slot->cardId;
    log("不存在的兑换卡牌");
    return 0;
}

std::string DataManager::getLinkByName(const DataKey& name) {
    const Ref<LinkData> link = tables.linkMap.find(name);
    if (link && !link->host.empty())
        return link->host;
    log("不存在的超链接:" + name.text());
    return {};
}

}
