/*
 * Declares the static tables, each with the place of its entries in the XML and the exceptions to
 * the plain reading of fields. Constructing a member registers it, and `DataManager::analysisAll`
 * reads the tables in that order, so moving a declaration changes when it is read. Several tables
 * can read one file, each from its own section. A format names the fields of its record by text,
 * which is checked on the table's first read and not by the compiler. Rows that hold more than
 * plain columns have a function to complete them.
 */
#pragma once

#include "data/DataTable.h"
#include "data/records/Battle.h"
#include "data/records/Cards.h"
#include "data/records/Economy.h"
#include "data/records/Guild.h"
#include "data/records/Items.h"
#include "data/records/Pets.h"
#include "data/records/Social.h"
#include "data/records/World.h"

namespace game {

/// All static data tables, in the order in which they are read: cards need skills and sub-careers, and pet skills join
/// the other skills.
struct DataTables {
    DataTables();

    // `getRecord` appends the key to the `missing` text, so the text ends where an id can follow:
    // a vain search for 12 logs a line that ends in "ID:12".
    DataTable<ActiveSkillData> activeSkillMap{
        {.file = "active_skill", .element = "skill", .missing = "active_skill.xml 不存在的主动技能 ID:"}};
    // `lessRound` keeps the record's default on reading. `getBuffByID` hands out copies, so a
    // change to it there does not touch the table.
    DataTable<BuffData> buffMap{
        {.file = "buff", .element = "buff", .unread = {"lessRound"}, .missing = "buff.xml 不存在的状态ID："}};
    // Stands before `cardMap`, whose completion looks up the sound here. Without a `missing` text
    // a vain search is silent.
    DataTable<SubCareerData> subCareerMap{{.file = "sub_career", .element = "SubCareer"}};
    /// Also holds the skill cards and the pet skills.
    DataTable<SkillData> skillMap{
        {.file = "skill", .element = "skill", .unread = {"icon"}, .missing = "skill.xml 不存在的技能ID："}};
    // Must follow `skillMap`: reading that table clears it, and with it the skill cards that
    // `completeCard` has put there. The skills that a card lists would also come out as
    // placeholders.
    DataTable<CardData> cardMap{
        {.file = "card", .element = "card", .whole = {"set_type", "hero_type"}, .missing = "card.xml 不存在的卡牌ID："},
        completeCard};
    DataTable<ComposeData> composeMap{{.file = "compose", .element = "compose", .missing = "不存在的卡牌种类"}};
    DataTable<DecomposeData> decomposeMap{{.file = "decompose", .element = "decompose", .missing = "不存在的卡牌种类"}};
    // One file feeds this table and the next two, each from its own child of the root.
    DataTable<CopyData> copyMap{{.file = "copy", .element = "copy", .section = "Copy", .missing = "不存在的副本ID："},
                                completeCopy};
    // The same record type as `copyMap` but without completion, so reading does not fill
    // `rewardObj`, and the fields under `unread` stay at their defaults.
    DataTable<CopyData> treasureMap{{.file = "copy",
                                     .element = "treasure",
                                     .section = "Treasure",
                                     .unread = {"bgIcon", "hard", "hardId", "level", "npcId", "needNum", "desc"}}};
    // A pair in `renamed` is the field first, then the attribute: `randPos` is read from "pos".
    DataTable<LuckyDrawOddsVO> luckyDrawOddsMap{{.file = "copy",
                                                 .element = "item",
                                                 .section = "LuckyDraw",
                                                 .renamed = {{"randPos", "pos"}},
                                                 .missing = "不存在的翻牌随机位置："}};
    DataTable<HangData> hangMap{
        {.file = "hang", .element = "hang", .renamed = {{"openLv", "open_level"}}, .missing = "不存在的挂机地图ID："},
        completeHang};
    DataTable<ItemData> itemMap{{.file = "item",
                                 .element = "equip",
                                 .renamed = {{"durable", "naijiu"}},
                                 .unread = {"item_num"},
                                 .missing = "不存在的道具ID:"}};
    // This table and the next both read elements called "Intensify", so only the section keeps
    // them apart. With `level` under `whole`, "3x" gives 0 and not 3.
    DataTable<StrengthenData> smithyMaterialMap{{.file = "smithy",
                                                 .element = "Intensify",
                                                 .section = "Material",
                                                 .whole = {"level"},
                                                 .missing = "不存在的强化材料等级："},
                                                completeStrengthen};
    DataTable<StrengthenGoldData> smithyGoldMap{
        {.file = "smithy", .element = "Intensify", .section = "Gold", .whole = {"level", "gold"}}};
    DataTable<CompositeData> smithyCompositeMap{{.file = "smithy",
                                                 .element = "Data",
                                                 .section = "Composite",
                                                 .whole = {"level", "percent", "gold", "materialGold"}}};
    DataTable<CardMeltData> cardMeltMap{{.file = "specialMeltingCard",
                                         .element = "equip",
                                         .renamed = {{"id", "cid"}, {"lv", "level"}},
                                         .missing = "不存在的熔炼卡牌ID："},
                                        completeCardMelt};
    DataTable<WorldMapData> worldMap{
        {.file = "worldMap", .element = "worldMap", .unread = {"open_type"}, .missing = "不存在的世界地图ID："}};
    // Keyed by `item_id`, so an item has one entry: a second row for it replaces the first.
    DataTable<TowerShopData> towerShopItemMap{
        {.file = "towerShopItem", .element = "equip", .key = "item_id", .missing = "不存在的通天塔商店物品"}};
    // The lambda sets `discount` after the columns, from the number that the attribute begins
    // with: "85%" gives 85. The four fields under `unread` keep their defaults.
    DataTable<TearPackageData> tearPackageMap{
        {.file = "tearPackageItem",
         .element = "item",
         .key = "package_id",
         .unread = {"isYetTear", "first", "tearTenPrice", "isShowTearTen"},
         .missing = "不存在的撕包物品"},
        [](TearPackageData& pack, const XmlElement& row) { pack.discount = row.leadingInt("discount"); }};
    DataTable<CareerData> careerMap{
        {.file = "career", .element = "data", .unread = {"sub"}, .missing = "不存在的职业或种族："}};
    DataTable<NpcAwardData> npcAwardMap{{.file = "mapAwardList",
                                         .element = "NpcAward",
                                         .renamed = {{"id", "npc_id"}},
                                         .missing = "不存在的推图NPC奖励ID："},
                                        completeNpcAward};
    DataTable<NpcInfoData> npcInfoMap{{.file = "npcInfo", .element = "npcInfo", .missing = "不存在NPC信息"},
                                      completeNpcInfo};
    // The odd spelling `enemy_guoup_id` has to match the record's field; `findColumns` throws if
    // the two differ.
    DataTable<TowerMainEnemyData> towerMainEnemyMap{{.file = "towerMainEnemy",
                                                     .element = "enemy",
                                                     .renamed = {{"enemy_guoup_id", "enemy_id"},
                                                                 {"enemy_first_id", "card1"},
                                                                 {"enemy_second_id", "card2"},
                                                                 {"enemy_third_id", "card3"}},
                                                     .missing = "不存在的通天塔敌军"}};
    DataTable<TowerRewardData> towerRewardMap{{.file = "tower",
                                               .element = "reward",
                                               .whole = {"id", "firstId", "secondId", "thirdId"},
                                               .missing = "不存在奖励层数："},
                                              completeTowerReward};
    DataTable<ReputationLevelExpData> collectionReputationMap{
        {.file = "prestigeExp", .element = "HeroLevelExp", .missing = "不存在的等级："}};
    // `goto` is a C++ keyword, so the field cannot carry the attribute's name. `task_status` keeps
    // its default on reading.
    DataTable<TaskData> taskMap{{.file = "task",
                                 .element = "MainTask",
                                 .renamed = {{"task_goto", "goto"}},
                                 .whole = {"task_type"},
                                 .unread = {"task_status"},
                                 .missing = "不存在的任务："}};
    DataTable<MeltingCardData> meltingCardMap{{.file = "meltingCard",
                                               .element = "MeltingCard",
                                               .renamed = {{"id", "cid"}},
                                               .missing = "不存在的此卡牌材料："},
                                              completeMeltingCard};
    DataTable<TowerResetGoldData> towerResetGoldMap{
        {.file = "resetFloorGold", .element = "Tower", .missing = "不存在的通天塔层数"}};
    DataTable<MailTypeData> mailMap{{.file = "mail", .element = "mail", .missing = "不存在的邮件类型"}};
    DataTable<MineNumData> mineMap{{.file = "mine_vip", .element = "mineVip", .missing = "不存在的开采VIP次数"}};
    DataTable<AssetConfig> battleAssetConfig{{.file = "battleAssetConfig", .element = "item"}};
    DataTable<LevelData> levelConfig{
        {.file = "levelConfig", .element = "level", .missing = "levelConfig.xml 不存在的数据."}};
    // `id` is not read because `completeCombineCost` makes it from "card_quality" and "num"; an
    // attribute "id" would have no effect. "card_quality" thus serves twice, as `quality` and as a
    // part of `id`.
    DataTable<CombineCardCost> combineCardCostMap{{.file = "combine_card",
                                                   .element = "combine_card",
                                                   .renamed = {{"quality", "card_quality"}, {"cost", "consume_silver"}},
                                                   .unread = {"id"},
                                                   .missing = "不存在的卡牌品质"},
                                                  completeCombineCost};
    DataTable<VipData> vipInfoMap{
        {.file = "vip", .element = "Intensify", .section = "VipInfo", .missing = "vip.xml 不存在的VIP等级："}};
    DataTable<BuyOrderData> buyOrderMap{
        {.file = "buyOrder", .element = "buyOrder", .missing = "不存在的购买精力次数："}};
    // The awards of a row go to `item_Arr` through `completeVipAward`, so the record's single
    // `type`, `id` and `num` keep their defaults.
    DataTable<VipAwardData> vipAwardMap{{.file = "vipReward",
                                         .element = "vipReward",
                                         .section = "vipReward",
                                         .key = "vip_level",
                                         .unread = {"type", "id", "num"},
                                         .missing = "vipReward.xml 不存在的VIP ID："},
                                        completeVipAward};
    // From the same file as `vipAwardMap`, with the same record and completion but other elements.
    // `getVipCardById` searches this table, `getVipRewardById` the one above.
    DataTable<VipAwardData> vipCardMap{{.file = "vipReward",
                                        .element = "vipCard",
                                        .section = "vipCard",
                                        .key = "vip_level",
                                        .unread = {"type", "id", "num"},
                                        .missing = "vip.xml 不存在的VIP ID："},
                                       completeVipAward};
    // Rows are numbered from 0, so the third has the key 2, and two rewards with the same `id`
    // both stay. A row added in the middle shifts the keys after it.
    DataTable<BaseAwardData> firstPayRewardMap{
        {.file = "firstPayReward", .element = "firstPayReward", .key = TableFormat::byPosition}};
    DataTable<RoleExpandBagData> expandBagMap{
        {.file = "expandBag", .element = "expandBag", .missing = "expandBag.xml 不存在的背包数量 ID："}};
    DataTable<ActivityData> activityMap{{.file = "activity",
                                         .element = "activity",
                                         .renamed = {{"activity_id", "id"},
                                                     {"activity_name", "name"},
                                                     {"activity_res", "res"},
                                                     {"activity_panel", "panel"}},
                                         .missing = "不存在的活动 ID："}};
    // `getCardEvoGropressByID` searches with `find`, which never logs, and writes the line itself.
    DataTable<CardEvoGropressData> cardEvoGropressMap{
        {.file = "cardEvoGropress", .element = "card", .renamed = {{"id", "cid"}}}};
    // `getSlotByID` does its own logging, as it also rejects a slot whose card is 0, which a
    // `missing` text would not report.
    DataTable<SlotData> slotMap{{.file = "slot", .element = "slot"}};
    DataTable<CardSchoolData> cardSchoolMap{{.file = "cardSchool", .element = "card"}};
    DataTable<ProvenanceData> provenanceMap{{.file = "provenance", .element = "output"}};
    // An entry can hold several "story" elements, which `completeBattleStory` gathers in the order
    // of the file.
    DataTable<BattleStoryData> battleStroyMap{{.file = "battleStory", .element = "map"}, completeBattleStory};
    DataTable<MidasTouchData> midasTouchMap{
        {.file = "midasTouch", .element = "midasTouch", .renamed = {{"gold_num", "gold"}}, .unread = {"type"}}};
    DataTable<AchievementData> achievementMap{
        {.file = "achievement", .element = "achievement", .missing = "不存在的成就 ID："}};
    DataTable<AddImageLabelData> addImageLabelMap{
        {.file = "addImageLabel", .element = "addImageLabel", .missing = "不存在的addImageLabelXML type："}};
    DataTable<FishOffsetData> allFishOffsetMap{
        {.file = "fishOffset", .element = "fishOffset", .missing = "不存在的鱼仔偏移"}};
    // As with the slots, `getLinkByName` does the logging, since an entry with an empty host
    // counts as missing too.
    DataTable<LinkData> linkMap{{.file = "hyperlink", .element = "link"}};
    // Holds the groups that `completeCorpsTechs` splits, and leaves `name`, `desc` and `assets` to
    // the next table, which takes its rows from another section of the file.
    DataTable<CorpsTechsData> corpsTechsMap{
        {.file = "corpsTechs", .element = "corpsTechs", .section = "corpsTechs", .unread = {"name", "desc", "assets"}},
        completeCorpsTechs};
    // The counterpart of the table above: `level` stays at its default here, and without
    // completion the six lists of groups are not filled.
    DataTable<CorpsTechsData> corpsTechsNameMap{
        {.file = "corpsTechs", .element = "corpsTechsId", .section = "corpsTechsId", .unread = {"level"}}};
    // Declared after `skillMap` and `cardMap`, because `completePetSkill` adds to `skillMap`,
    // which must not be cleared afterwards. Where ids clash the pet skill wins there, being the
    // last to be set.
    DataTable<SkillData> petSkillMap{{.file = "petSkill", .element = "skill", .unread = {"sound"}}, completePetSkill};
    DataTable<FamilyCityData> familyCitiesMap{{.file = "familyCities",
                                               .element = "familyCities",
                                               .whole = {"id"},
                                               .missing = "familyCities.xml 不存在的据点 ID："}};
    DataTable<PetData> petMap{{.file = "pet", .element = "pet", .missing = "不存在的宠物ID:"}};
    DataTable<ShareData> shareMap{{.file = "facebookShare", .element = "share", .missing = "不存在的分享数据："}};
    /// In players' builds the channel's product list fills it.
    DataTable<PayData> payMap{{.file = "pay",
                               .element = "pay",
                               .key = "pay_id",
                               .renamed = {{"pay_desc", "desc"}},
                               .unread = {"pay_first", "pay_usd"},
                               .missing = "不存在的充值信息  ID：",
                               .isDebugOnly = true}};
    /// Filled by the aquarium.
    DataTable<BaseFishInfoVO> allBaseFishMap{{.missing = "不存在的鱼仔id:"}};

private:
    // What the rows of some tables hold besides plain attributes.
    static void completeCard(CardData& card, const XmlElement& row);
    // The row goes unused: the columns have filled the record, and only sharing it remains.
    static void completePetSkill(SkillData& skill, const XmlElement& row);
    static void completeCopy(CopyData& copy, const XmlElement& row);
    static void completeHang(HangData& hang, const XmlElement& row);
    static void completeStrengthen(StrengthenData& chances, const XmlElement& row);
    static void completeCardMelt(CardMeltData& card, const XmlElement& row);
    static void completeMeltingCard(MeltingCardData& card, const XmlElement& row);
    // The awards of one difficulty come in the order resources, cards, items, and are ten at most.
    static void completeNpcAward(NpcAwardData& stage, const XmlElement& row);
    // Both lists get three entries in step, so one index, the difficulty less 1, serves both.
    static void completeNpcInfo(NpcInfoData& stage, const XmlElement& row);
    static void completeTowerReward(TowerRewardData& step, const XmlElement& row);
    static void completeCombineCost(CombineCardCost& cost, const XmlElement& row);
    // Serves both VIP tables, whose rows number their awards from "item1" to "item4".
    static void completeVipAward(VipAwardData& level, const XmlElement& row);
    static void completeBattleStory(BattleStoryData& story, const XmlElement& row);
    // Splits six attributes at "|" and then at ","; the pieces stay texts.
    static void completeCorpsTechs(CorpsTechsData& techs, const XmlElement& row);
};

}
