/*
 * Completes records with what plain columns do not give: lists, dictionaries and records built
 * from numbered attributes or child elements. `analysis` calls a table's `complete` function after
 * a row's columns are filled and before the entry gets its key, so the function can use the fields
 * and even set them. Skill cards and pet skills also go into `skillMap` through
 * `DataManager::tables`, which makes the order of the tables matter; the other functions change
 * only their own entry.
 */
#include "data/DataTables.h"

#include "data/DataManager.h"
#include "engine/base/Strings.h"

namespace game {

template <class Entry>
DataTable<Entry>::DataTable(TableFormat format, Complete complete)
    : DataTableBase(std::move(format), &RecordType::of<Entry>), _complete(complete) {}

// Defaulted here and not in the header, because constructing the members needs the constructor
// template above.
DataTables::DataTables() = default;

namespace {

/// The name of an attribute that exists once for each number: "item1", "item2".
std::string numbered(std::string name, int number) {
    // Good for one digit only; the callers go up to 5.
    return name += static_cast<char>('0' + number);
}

// Without an amount `gold` is NaN, which tells it from an amount of 0. NaN equals nothing, itself
// included, so test it with `std::isnan`.
Ref<ItemMeltingVO> material(std::int32_t id, std::int32_t count, double gold = NAN) {
    auto material = make<ItemMeltingVO>();
    material->item_id = id;
    material->cur_num = count;
    material->gold = gold;
    return material;
}

/// "1,0|0,1" as two groups of two texts.
CorpsTechsData::Groups groups(const std::string& text) {
    CorpsTechsData::Groups groups;
    for (const std::string& group : split(text, "|"))
        groups.push_back(split(group, ","));
    return groups;
}

}

void DataTables::completeCard(CardData& card, const XmlElement& row) {
    // A `career` of 51 or more makes a skill card; 50 does not.
    constexpr int lastRaceAndFirstClass = 50;
    card.isSkill = row.wholeInt("career") > lastRaceAndFirstClass;
    card.provenance = split(row.attribute("output"), ",");
    if (card.isSkill) {
        auto skill = make<SkillData>();
        skill->id = std::to_string(card.id);
        skill->res = card.res;
        skill->name = card.name;
        skill->desc = card.desc;
        // Works only once the sub-careers are read; a missing one leaves the sound at its default.
        if (const Ref<SubCareerData> career = DataManager::tables.subCareerMap.find(card.sub_career))
            skill->sound = career->sound;
        // The card and `skillMap` share this one record, which replaces a skill of the same id
        // from the skill file.
        DataManager::tables.skillMap.set(card.id, skill);
        card.skills.push_back(skill);
    }
    for (const std::string& id : split(row.attribute("skills"), ","))
        if (!id.empty())
            card.skills.push_back(DataManager::getSkillByID(Value(id).toInt()));
}

void DataTables::completePetSkill(SkillData& skill, const XmlElement&) {
    // Both tables hold the same record, so a change through one shows in the other.
    DataManager::tables.skillMap.set(skill.id, Ref<SkillData>(&skill));
}

void DataTables::completeCopy(CopyData& copy, const XmlElement& row) {
    copy.rewardObj = make<Dictionary>();
    for (const char* reward : {"reward1", "reward2", "reward3", "reward4"})
        copy.rewardObj->set(reward, row.attribute(reward));
}

void DataTables::completeHang(HangData& hang, const XmlElement& row) {
    // Three points are added whatever the row holds, so index 0 is always the point of "pid1".
    for (int i = 1; i <= 3; ++i) {
        const auto text = [&](const char* name) { return row.attribute(numbered(name, i).c_str()); };
        const auto number = [&](const char* name) { return row.leadingInt(numbered(name, i).c_str()); };
        auto point = make<ItemPointVO>();
        point->item_id = number("pid");
        point->name = text("name");
        point->res = number("res");
        point->desc = text("desc");
        point->time = text("time");
        // The one attribute without a number: all three points share it.
        point->reward = row.attribute("reward");
        point->intro = text("intro");
        point->exp = text("exp");
        point->silver = text("silver");
        hang.item_Arr.push_back(point);
    }
}

void DataTables::completeStrengthen(StrengthenData& chances, const XmlElement& row) {
    constexpr std::pair<const char*, const char*> stones[] = {{"1111057", "oneStone"},
                                                              {"1111058", "twoStone"},
                                                              {"1111059", "threeStone"},
                                                              {"1111060", "fourStone"},
                                                              {"1111080", "fiveStone"}};
    chances.stoneObj = make<Dictionary>();
    for (const auto& [item, attribute] : stones)
        chances.stoneObj->set(item, row.attribute(attribute));
}

void DataTables::completeCardMelt(CardMeltData& card, const XmlElement& row) {
    for (int i = 1; i <= 5; ++i)
        if (const std::int32_t count = row.leadingInt(numbered("itemNum", i).c_str()))
            card.item_Arr.push_back(material(row.leadingInt(numbered("item", i).c_str()), count));
}

void DataTables::completeMeltingCard(MeltingCardData& card, const XmlElement& row) {
    // A `std::string` and not a `const char*`, so that `+` can join the names: "low" leads to
    // "low_num", "low_id" and "low_value".
    for (const std::string kind : {"low", "mid", "high"})
        if (const std::int32_t count = row.leadingInt((kind + "_num").c_str()))
            card.item_Arr.push_back(
                material(row.leadingInt((kind + "_id").c_str()), count, row.real((kind + "_value").c_str())));
}

void DataTables::completeNpcAward(NpcAwardData& stage, const XmlElement& row) {
    for (int difficulty = 1; difficulty <= 3; ++difficulty) {
        const std::string prefix = numbered("lv", difficulty) + '_';
        // Added even when no award follows, so that the index is the difficulty less 1.
        auto& awards = stage.AwardArr.emplace_back();
        const auto number = [&](const char* name, int i) { return row.leadingInt(numbered(prefix + name, i).c_str()); };
        const auto add = [&](std::string type, std::int32_t id, std::int32_t count) {
            auto award = make<BaseNpcAwardData>();
            award->type = std::move(type);
            award->id = id;
            award->num = count;
            awards.push_back(award);
        };
        // A resource is known by its type alone, which is the attribute's text; its id stays 0.
        for (int i = 1; i <= 2; ++i)
            if (const std::int32_t count = number("resourcenum", i))
                add(row.attribute(numbered(prefix + "resource", i).c_str()), 0, count);
        // `type` is both the award's type and the name of the id's attribute: for difficulty 2,
        // "card" reads "lv2_card1". An id or a count of 0 drops the award.
        const auto addThings = [&](const char* type, const char* countName, int most) {
            for (int i = 1; i <= most; ++i)
                if (const std::int32_t id = number(type, i))
                    if (const std::int32_t count = number(countName, i))
                        add(type, id, count);
        };
        addThings("card", "cardnum", 3);
        addThings("item", "itemnum", 5);
    }
}

void DataTables::completeNpcInfo(NpcInfoData& stage, const XmlElement& row) {
    for (int difficulty = 1; difficulty <= 3; ++difficulty) {
        stage.infoArr.push_back(row.attribute(numbered("info", difficulty).c_str()));
        stage.typeLevelArr.push_back(row.leadingInt(numbered("tepylevel_", difficulty).c_str()));
    }
}

void DataTables::completeTowerReward(TowerRewardData& step, const XmlElement& row) {
    // Going through a number normalises the text: "12" stays, "2W" becomes "0".
    step.firstTxt = std::to_string(row.wholeInt("firstTxt"));
    step.secondTxt = std::to_string(row.wholeInt("secondTxt"));
}

void DataTables::completeCombineCost(CombineCardCost& cost, const XmlElement& row) {
    // Quality and number are joined as text, not added: "3" and "2" give 32.
    cost.id = numberToInt(leadingInteger(row.attribute("card_quality") + row.attribute("num")));
}

void DataTables::completeVipAward(VipAwardData& level, const XmlElement& row) {
    for (int i = 1; i <= 4; ++i) {
        // Only the id decides here; a count of 0 still makes an award, unlike in
        // `completeCardMelt`.
        const std::int32_t id = row.leadingInt(numbered("item", i).c_str());
        if (id == 0)
            continue;
        auto award = make<BaseAwardData>();
        award->type = row.attribute(numbered("itemType", i).c_str());
        award->id = id;
        award->num = row.leadingInt(numbered("itemNum", i).c_str());
        level.item_Arr.push_back(award);
    }
}

void DataTables::completeBattleStory(BattleStoryData& story, const XmlElement& row) {
    for (const XmlElement& line : row.children("story")) {
        auto talk = make<BattleTalkData>();
        talk->flag = line.leadingInt("flag");
        talk->round = line.leadingInt("round");
        talk->talk = line.attribute("talk");
        story.talks.push_back(talk);
    }
}

void DataTables::completeCorpsTechs(CorpsTechsData& techs, const XmlElement& row) {
    techs.quartermaster = groups(row.attribute("quartermaster"));
    techs.emblem = groups(row.attribute("emblem"));
    techs.attack = groups(row.attribute("attack"));
    techs.defense = groups(row.attribute("defense"));
    techs.silver = groups(row.attribute("silver"));
    techs.experience = groups(row.attribute("experience"));
}

}
