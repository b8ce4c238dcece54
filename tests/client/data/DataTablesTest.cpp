/*
 * Feeds XML rows to DataManager and checks the records, links and messages that come out. One test
 * loads the shipped files through ResourceManager; the others parse short rows in place, under the
 * name of the file they stand for. The tables are static and records refer to each other, so
 * skills are read before the cards that list them, and the fixture resets the tables afterwards.
 * Log lines are collected as well, which lets a test check that nothing was logged.
 */
#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "data/PickLists.h"
#include "engine/base/Log.h"
#include "support/BuiltFiles.h"
#include "support/Player.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

struct DataTablesTest : testing::Test {
    DataTablesTest() {
        setLogSink([this](std::string_view line) { logged += std::string(line) + '\n'; });
    }
    ~DataTablesTest() override {
        setLogSink(nullptr);
        DataManager::reset();
        ResourceManager::reset();
        GameConfig::isDebugger = false;
    }

    static void read(const char* file, const std::string& rows) {
        DataManager::analysis(file, XmlElement::parse("<Data>" + rows + "</Data>"));
    }

    std::string logged;
};

TEST_F(DataTablesTest, ReadsEveryShippedFile) {
    const auto application = make<Application>(Application::Settings{.title = "Test", .isDriven = true});
    Player player(*application);
    const auto load = [&] {
        bool isLoaded = false;
        ResourceManager::instance().enqueueFile(builtApplication() / "assets/dataXML");
        ResourceManager::instance().loadQueue(Callback<double>([&](double ratio) { isLoaded = ratio == 1; }));
        while (!isLoaded)
            player.wait(0.02);
        DataManager::analysisAll();
    };
    load();
    for (const DataTableBase* table : DataTableBase::all()) {
        // A table without a file, or one marked for debugging, must stay empty in this first load;
        // the rest must have rows.
        const bool isReadNow = table->format().file && !table->format().isDebugOnly;
        EXPECT_EQ(table->empty(), !isReadNow) << table->format().element;
    }
    EXPECT_EQ(logged, "");
    EXPECT_FALSE(DataManager::newerTips[0].empty() || DataManager::newerTips[1].empty());

    GameConfig::isDebugger = true;
    load();
    EXPECT_EQ(DataManager::getPayDataById("3")->pay_value, 680);
}

TEST_F(DataTablesTest, CardsGetTheirSkills) {
    read("sub_career", "<SubCareer id='7' name='Fire' sound='fire'/>");
    // Skill 51 comes twice, and the later row, Found, is the one kept.
    read("skill", "<skill id='37' name='Bite' icon='x' sound='bite'/><skill id='51' name='Lost'/>"
                  "<skill id='51' name='Found'/>");
    // The empty entry in 37,,51,88 is skipped, which leaves three skills. 2W is no number, so
    // hero_type becomes 0.
    read("card", "<card id='9' name='Wolf' lv='2' career='3' skills='37,,51,88' hero_type='2W' output='1,4'/>"
                 "<card id='51' name='Flame' career='52' sub_career='7' skills=''/>");
    read("petSkill", "<skill id='70' name='Hug' icon='30101' sound='never'/>");

    const Ref<CardData> wolf = DataManager::getCardByID(9);
    ASSERT_EQ(wolf->skills.size(), 3u);
    EXPECT_EQ(wolf->skills[0], DataManager::getSkillByID("37"));
    // The icon attribute is not taken over, neither x here nor 30101 of the pet skill.
    EXPECT_EQ(wolf->skills[0]->icon, "");
    EXPECT_EQ(wolf->skills[1]->name, "Found");
    // An unknown skill is shown by its number.
    EXPECT_EQ(wolf->skills[2]->name, "88");
    EXPECT_EQ(logged, "skill.xml 不存在的技能ID：88\n");
    EXPECT_EQ(wolf->hero_type, 0);
    EXPECT_EQ(wolf->provenance, (std::vector<std::string>{"1", "4"}));

    const Ref<CardData> flame = DataManager::getCardByID("51");
    // Flame lists no skills but gets the one with its own id, 51, and that shared record takes the
    // sound of sub-career 7.
    ASSERT_EQ(flame->skills.size(), 1u);
    EXPECT_EQ(flame->skills[0], DataManager::getSkillByID(51));
    EXPECT_EQ(flame->skills[0]->sound, "fire");
    EXPECT_TRUE(flame->isSkill);

    // Skill 70 exists among the pet skills alone, so getSkillByID falls back to them; the id may
    // be given as number or text.
    EXPECT_EQ(DataManager::getSkillByID(70), DataManager::getPetSkillByID("70"));
    EXPECT_EQ(DataManager::getSkillByID(70)->sound, "");
    EXPECT_EQ(DataManager::getSkillByID(70, true)->icon, "");
    // Reading a file again replaces its table: skills 37 and 51 go and one row is left.
    read("skill", "<skill id='1'/>");
    EXPECT_EQ(DataManager::tables.skillMap.size(), 1u);

    const Ref<CardData> copy = DataManager::getCardByID(9, true);
    // The copy is a card of its own that lists the same skills.
    EXPECT_NE(copy, wolf);
    EXPECT_EQ(copy->skills, wolf->skills);
}

TEST_F(DataTablesTest, ReadsRewardsThatAreReallyThere) {
    // Resource 2 has no number and item 3 no id, so neither gives an award. No space parts
    // lv1_itemnum3 from lv1_item1, and the parser must still see two attributes for item 7 to
    // appear.
    read("mapAwardList",
         "<NpcAward npc_id='5' lv1_resource1='E' lv1_resourcenum1='20' lv1_resourcenum2='' "
         "lv1_card2='31' lv1_cardnum2='1' lv1_item3='' lv1_itemnum3='1'lv1_item1='7' lv1_itemnum1='2'/>");
    const Ref<NpcAwardData> stage = DataManager::getNpcAwardMapByID(5);
    std::string awards;
    for (const auto& difficulty : stage->AwardArr) {
        for (const Ref<BaseNpcAwardData>& award : difficulty)
            awards += award->type + ' ' + std::to_string(award->id) + " x" + std::to_string(award->num) + ", ";
        awards += "; ";
    }
    // A semicolon ends each difficulty: the first has three awards, the other two none. E is kept
    // as the type, with an id of 0.
    EXPECT_EQ(awards, "E 0 x20, card 31 x1, item 7 x2, ; ; ; ");

    read("vipReward", "<vipReward><vipReward vip_level='1' itemType1='3' item1='11' itemNum1='9' itemType2='S' "
                      "item2='12' itemNum2='2W' itemType3='' item3=''/></vipReward>"
                      "<vipCard><vipCard vip_level='1' itemType1='2' item1='13' itemNum1='1'/></vipCard>");
    ASSERT_EQ(DataManager::getVipAwardById(1)->item_Arr.size(), 2u);
    // Here 2W counts as 2, while hero_type of a card turns the same text into 0.
    EXPECT_EQ(DataManager::getVipAwardById(1)->item_Arr[1]->num, 2);
    EXPECT_EQ(DataManager::getVipCardById(1)->item_Arr.front()->id, 13);

    read("meltingCard", "<MeltingCard cid='3' low_num='' low_value='0.1' mid_id='62' mid_num='2' mid_value='3.5'/>");
    const auto materials = DataManager::getMeltingCardById(3)->item_Arr;
    // The low material has an empty amount and is left out; for the mid one, mid_value becomes
    // gold.
    ASSERT_EQ(materials.size(), 1u);
    EXPECT_EQ(materials[0]->item_id, 62);
    EXPECT_EQ(materials[0]->gold, 3.5);
}

TEST_F(DataTablesTest, ConvertsAttributesAsEachFileNeedsIt) {
    read("pet", "<pet pet_id='1' zs2_3='2.4' zs5_6='0.1' zspet='1004,1005'/>");
    const Ref<PetData> pet = DataManager::getPetByID(1);
    // These fields hold whole numbers and keep what stands before the point or comma: 2.4 gives 2,
    // 0.1 gives 0 and 1004,1005 gives 1004.
    EXPECT_EQ(pet->zs2_3, 2);
    EXPECT_EQ(pet->zs5_6, 0);
    EXPECT_EQ(pet->zspet, 1004);

    read("combine_card", "<combine_card card_quality='1' num='12' rate='40.5'/>"
                         "<combine_card card_quality='11' num='2' consume_silver='9'/>");
    // Quality and number set side by side give 112 for both rows, 1 with 12 and 11 with 2. The
    // later row is found, so cost is 9, and rate is NaN because that row has none.
    EXPECT_EQ(DataManager::getCombineaCard(112)->cost, 9);
    EXPECT_TRUE(std::isnan(DataManager::getCombineaCard(112)->rate));

    read("smithy", "<Material><Intensify level='3' oneStone='0' twoStone='33.3'/></Material>"
                   "<Gold><Intensify level='3' gold='8'/></Gold>");
    EXPECT_EQ(DataManager::getSmithyMaterialByLevel(3)->stoneObj->get("1111057"), Value("0"));
    EXPECT_EQ(DataManager::tables.smithyGoldMap.find(3)->gold, 8);

    read("corpsTechs", "<corpsTechs><corpsTechs id='2' quartermaster='0' attack='1,0|0,1'/></corpsTechs>"
                       "<corpsTechsId><corpsTechsId id='101' name='Drill'/></corpsTechsId>");
    const Ref<CorpsTechsData> techs = DataManager::tables.corpsTechsMap.find(2);
    // A bar parts groups and a comma parts entries; a lone 0 is one group with one entry, not an
    // empty list.
    EXPECT_EQ(techs->quartermaster, (CorpsTechsData::Groups{{"0"}}));
    EXPECT_EQ(techs->attack, (CorpsTechsData::Groups{{"1", "0"}, {"0", "1"}}));
    EXPECT_EQ(DataManager::tables.corpsTechsNameMap.find("101")->name, "Drill");

    read("tearPackageItem", "<item package_id='4' discount='0.8' isYetTear='0'/>");
    EXPECT_EQ(DataManager::getTearPackageItemByID(4)->discount, 0);
    // isYetTear is 1 although the row says 0.
    EXPECT_EQ(DataManager::getTearPackageItemByID(4)->isYetTear, 1);

    DataManager::analysisNewerTips(XmlElement::parse("<data><item lv='1' value='b'/><item lv='2' value='x'/>"
                                                     "<item lv='-1' value='x'/><item lv='0' value='a'/></data>"));
    // Level 0 fills the first list and level 1 the second; levels 2 and -1 are dropped.
    EXPECT_EQ(DataManager::newerTips, (std::array<std::vector<std::string>, 2>{{{"a"}, {"b"}}}));
}

TEST_F(DataTablesTest, WhatIsMissingIsLoggedAndNull) {
    EXPECT_EQ(DataManager::getAddImageLabelDataByID("g"), nullptr);
    EXPECT_EQ(DataManager::getPetSkillByID(5), nullptr);
    // These two lookups log nothing while their tables are unread, whereas getBuffByID further
    // down logs even so.
    EXPECT_EQ(logged, "");

    read("addImageLabel", "<addImageLabel type='g' res='red-diamond'/>");
    EXPECT_EQ(DataManager::getAddImageLabelDataByID("g")->res, "red-diamond");
    EXPECT_EQ(DataManager::getAddImageLabelDataByID("G"), nullptr);
    EXPECT_EQ(DataManager::getBuffByID(12), nullptr);
    read("hyperlink", "<link name='forum' host='http://a.example'/><link name='none' host=''/>");
    EXPECT_EQ(DataManager::getLinkByName("forum"), "http://a.example");
    EXPECT_EQ(DataManager::getLinkByName("none"), "");
    read("slot", "<slot id='1' cardId='845'/><slot id='2' cardId='0'/>");
    // The lookup gives the card id of the slot; a 0 there is returned, but logged as missing.
    EXPECT_EQ(DataManager::getSlotByID(1), 845);
    EXPECT_EQ(DataManager::getSlotByID(2), 0);
    EXPECT_EQ(logged, "不存在的addImageLabelXML type：G\nbuff.xml 不存在的状态ID：12\n不存在的超链接:none\n"
                      "不存在的兑换卡牌\n");
}

TEST_F(DataTablesTest, FiltersAreNamedAfterTheCareers) {
    read("career", "<data id='1' name='Human'/><data id='8' name='Dragon'/><data id='51' name='Mage'/>");
    ASSERT_EQ(PickLists::qualityPickData()->items.size(), 7u);
    // The lists have these lengths although just three careers were read; the names checked below
    // belong to careers 8 and 51.
    ASSERT_EQ(PickLists::armyCareerPickData()->items.size(), 8u);
    ASSERT_EQ(PickLists::expCareerPickData()->items.size(), 9u);
    ASSERT_EQ(PickLists::skillCareerPickData()->items.size(), 5u);
    EXPECT_EQ(PickLists::expCareerPickData()->items[8]["text"], Value("Dragon"));
    EXPECT_EQ(PickLists::skillCareerPickData()->items[1]["text"], Value("Mage"));
    EXPECT_EQ(PickLists::skillCareerPickData()->items[1]["career"], Value(51));
}

}
