#pragma once

#include "data/DataTable.h"
#include "data/SettingData.h"
#include "data/UserData.h"
#include "data/records/Battle.h"
#include "data/records/Cards.h"
#include "data/records/Economy.h"
#include "data/records/Guild.h"
#include "data/records/Items.h"
#include "data/records/Pets.h"
#include "data/records/Social.h"
#include "data/records/World.h"

#include <array>

namespace game {

/// What the client knows: the static data tables, the player, the settings, and a few flags that features share.
///
/// A lookup hands out the table's own record, whose changes everybody sees, or a copy where `isClone` asks for one. The
/// lookups without that choice that say "a copy" always give one. A key that is missing gives null and a line in the
/// log.
class DataManager {
    // What the rows of some tables hold besides plain attributes.
    static void completeCard(CardData& card, const XmlElement& row);
    static void completePetSkill(SkillData& skill, const XmlElement& row);
    static void completeCopy(CopyData& copy, const XmlElement& row);
    static void completeHang(HangData& hang, const XmlElement& row);
    static void completeStrengthen(StrengthenData& chances, const XmlElement& row);
    static void completeCardMelt(CardMeltData& card, const XmlElement& row);
    static void completeMeltingCard(MeltingCardData& card, const XmlElement& row);
    static void completeNpcAward(NpcAwardData& stage, const XmlElement& row);
    static void completeNpcInfo(NpcInfoData& stage, const XmlElement& row);
    static void completeTowerReward(TowerRewardData& step, const XmlElement& row);
    static void completeCombineCost(CombineCardCost& cost, const XmlElement& row);
    static void completeVipAward(VipAwardData& level, const XmlElement& row);
    static void completeBattleStory(BattleStoryData& story, const XmlElement& row);
    static void completeCorpsTechs(CorpsTechsData& techs, const XmlElement& row);

public:
    /// The signed-in player; null before the game is entered.
    static inline Ref<UserData> userData;
    /// The data with which the game was entered, to enter it again after a reconnection.
    static inline Value account;
    /// 1 when the line was lost during a battle that is to be resumed.
    static inline int reConectFight_flag = 0;
    /// The chosen server's flag of this name.
    static inline int isMultiuser = 0;
    /// Rooms can have a password.
    static inline int hasPassward = 0;
    /// A card has come that the player has not seen in the deck editor.
    static inline bool isHasNewCard = false;
    /// One record for the whole run.
    static inline const Ref<SettingData> settingData = make<SettingData>();

    /// Colours by the stars of a card or the quality of an item, 1 to 6. 0 is white.
    static constexpr std::array<std::uint32_t, 7> CARD_COLOR = {0xFFFFFF, 0xFFFFFF, 0x8AFF00, 0x00C6FF,
                                                                0xFF00D2, 0xFFA800, 0xFF0000};
    /// The same for the markup of texts.
    static constexpr std::array<const char*, 7> CARD_COLOR2 = {"#FFFFFF", "#FFFFFF", "#8AFF00", "#00C6FF",
                                                               "#FF00D2", "#FFA800", "#FF0000"};

    /// What loading screens tell. `newerTips` has a list for the first chapter and one for the second.
    static inline std::vector<std::string> tipMap;
    static inline std::array<std::vector<std::string>, 2> newerTips;

    /// Makes the enter-game reply the player's record. Whoever listened to the last one listens to this one.
    static void enterGame(const Value& reply);

    /// Reads every data file that the asset store holds, and the settings. A missing file gives empty tables.
    static void analysisAll();
    /// Reads the tables of one data file, by its name without extension.
    static void analysis(std::string_view file, const XmlElement& root);
    static void analysisTipXML(const XmlElement& root);
    static void analysisNewerTips(const XmlElement& root);
    static void analysisPayXML(const XmlElement& root) { payMap.analysis(root); }
    static void getSettingData() { settingData->load(); }
    /// Forgets the player and all tables at the end of the program.
    static void reset();

    // The tables, in the order in which they are read: cards need skills and sub-careers, and pet skills join the
    // others.
    static inline DataTable<ActiveSkillData> activeSkillMap{
        {.file = "active_skill", .element = "skill", .missing = "active_skill.xml 不存在的主动技能 ID:"}};
    static inline DataTable<BuffData> buffMap{
        {.file = "buff", .element = "buff", .unread = {"lessRound"}, .missing = "buff.xml 不存在的状态ID："}};
    static inline DataTable<SubCareerData> subCareerMap{{.file = "sub_career", .element = "SubCareer"}};
    /// Also holds the skill cards and the pet skills.
    static inline DataTable<SkillData> skillMap{
        {.file = "skill", .element = "skill", .unread = {"icon"}, .missing = "skill.xml 不存在的技能ID："}};
    static inline DataTable<CardData> cardMap{
        {.file = "card", .element = "card", .whole = {"set_type", "hero_type"}, .missing = "card.xml 不存在的卡牌ID："},
        completeCard};
    static inline DataTable<ComposeData> composeMap{
        {.file = "compose", .element = "compose", .missing = "不存在的卡牌种类"}};
    static inline DataTable<DecomposeData> decomposeMap{
        {.file = "decompose", .element = "decompose", .missing = "不存在的卡牌种类"}};
    static inline DataTable<CopyData> copyMap{
        {.file = "copy", .element = "copy", .section = "Copy", .missing = "不存在的副本ID："}, completeCopy};
    static inline DataTable<CopyData> treasureMap{
        {.file = "copy",
         .element = "treasure",
         .section = "Treasure",
         .unread = {"bgIcon", "hard", "hardId", "level", "npcId", "needNum", "desc"}}};
    static inline DataTable<LuckyDrawOddsVO> luckyDrawOddsMap{{.file = "copy",
                                                               .element = "item",
                                                               .section = "LuckyDraw",
                                                               .renamed = {{"randPos", "pos"}},
                                                               .missing = "不存在的翻牌随机位置："}};
    static inline DataTable<HangData> hangMap{
        {.file = "hang", .element = "hang", .renamed = {{"openLv", "open_level"}}, .missing = "不存在的挂机地图ID："},
        completeHang};
    static inline DataTable<ItemData> itemMap{{.file = "item",
                                               .element = "equip",
                                               .renamed = {{"durable", "naijiu"}},
                                               .unread = {"item_num"},
                                               .missing = "不存在的道具ID:"}};
    static inline DataTable<StrengthenData> smithyMaterialMap{{.file = "smithy",
                                                               .element = "Intensify",
                                                               .section = "Material",
                                                               .whole = {"level"},
                                                               .missing = "不存在的强化材料等级："},
                                                              completeStrengthen};
    static inline DataTable<StrengthenGoldData> smithyGoldMap{
        {.file = "smithy", .element = "Intensify", .section = "Gold", .whole = {"level", "gold"}}};
    static inline DataTable<CompositeData> smithyCompositeMap{{.file = "smithy",
                                                               .element = "Data",
                                                               .section = "Composite",
                                                               .whole = {"level", "percent", "gold", "materialGold"}}};
    static inline DataTable<CardMeltData> cardMeltMap{{.file = "specialMeltingCard",
                                                       .element = "equip",
                                                       .renamed = {{"id", "cid"}, {"lv", "level"}},
                                                       .missing = "不存在的熔炼卡牌ID："},
                                                      completeCardMelt};
    static inline DataTable<WorldMapData> worldMap{
        {.file = "worldMap", .element = "worldMap", .unread = {"open_type"}, .missing = "不存在的世界地图ID："}};
    static inline DataTable<TowerShopData> towerShopItemMap{
        {.file = "towerShopItem", .element = "equip", .key = "item_id", .missing = "不存在的通天塔商店物品"}};
    static inline DataTable<TearPackageData> tearPackageMap{
        {.file = "tearPackageItem",
         .element = "item",
         .key = "package_id",
         .unread = {"isYetTear", "first", "tearTenPrice", "isShowTearTen"},
         .missing = "不存在的撕包物品"},
        [](TearPackageData& pack, const XmlElement& row) { pack.discount = row.leadingInt("discount"); }};
    static inline DataTable<CareerData> careerMap{
        {.file = "career", .element = "data", .unread = {"sub"}, .missing = "不存在的职业或种族："}};
    static inline DataTable<NpcAwardData> npcAwardMap{{.file = "mapAwardList",
                                                       .element = "NpcAward",
                                                       .renamed = {{"id", "npc_id"}},
                                                       .missing = "不存在的推图NPC奖励ID："},
                                                      completeNpcAward};
    static inline DataTable<NpcInfoData> npcInfoMap{
        {.file = "npcInfo", .element = "npcInfo", .missing = "不存在NPC信息"}, completeNpcInfo};
    static inline DataTable<TowerMainEnemyData> towerMainEnemyMap{{.file = "towerMainEnemy",
                                                                   .element = "enemy",
                                                                   .renamed = {{"enemy_guoup_id", "enemy_id"},
                                                                               {"enemy_first_id", "card1"},
                                                                               {"enemy_second_id", "card2"},
                                                                               {"enemy_third_id", "card3"}},
                                                                   .missing = "不存在的通天塔敌军"}};
    static inline DataTable<TowerRewardData> towerRewardMap{{.file = "tower",
                                                             .element = "reward",
                                                             .whole = {"id", "firstId", "secondId", "thirdId"},
                                                             .missing = "不存在奖励层数："},
                                                            completeTowerReward};
    static inline DataTable<ReputationLevelExpData> collectionReputationMap{
        {.file = "prestigeExp", .element = "HeroLevelExp", .missing = "不存在的等级："}};
    static inline DataTable<TaskData> taskMap{{.file = "task",
                                               .element = "MainTask",
                                               .renamed = {{"task_goto", "goto"}},
                                               .whole = {"task_type"},
                                               .unread = {"task_status"},
                                               .missing = "不存在的任务："}};
    static inline DataTable<MeltingCardData> meltingCardMap{{.file = "meltingCard",
                                                             .element = "MeltingCard",
                                                             .renamed = {{"id", "cid"}},
                                                             .missing = "不存在的此卡牌材料："},
                                                            completeMeltingCard};
    static inline DataTable<TowerResetGoldData> towerResetGoldMap{
        {.file = "resetFloorGold", .element = "Tower", .missing = "不存在的通天塔层数"}};
    static inline DataTable<MailTypeData> mailMap{{.file = "mail", .element = "mail", .missing = "不存在的邮件类型"}};
    static inline DataTable<MineNumData> mineMap{
        {.file = "mine_vip", .element = "mineVip", .missing = "不存在的开采VIP次数"}};
    static inline DataTable<AssetConfig> battleAssetConfig{{.file = "battleAssetConfig", .element = "item"}};
    static inline DataTable<LevelData> levelConfig{
        {.file = "levelConfig", .element = "level", .missing = "levelConfig.xml 不存在的数据."}};
    static inline DataTable<CombineCardCost> combineCardCostMap{
        {.file = "combine_card",
         .element = "combine_card",
         .renamed = {{"quality", "card_quality"}, {"cost", "consume_silver"}},
         .unread = {"id"},
         .missing = "不存在的卡牌品质"},
        completeCombineCost};
    static inline DataTable<VipData> vipInfoMap{
        {.file = "vip", .element = "Intensify", .section = "VipInfo", .missing = "vip.xml 不存在的VIP等级："}};
    static inline DataTable<BuyOrderData> buyOrderMap{
        {.file = "buyOrder", .element = "buyOrder", .missing = "不存在的购买精力次数："}};
    static inline DataTable<VipAwardData> vipAwardMap{{.file = "vipReward",
                                                       .element = "vipReward",
                                                       .section = "vipReward",
                                                       .key = "vip_level",
                                                       .unread = {"type", "id", "num"},
                                                       .missing = "vipReward.xml 不存在的VIP ID："},
                                                      completeVipAward};
    static inline DataTable<VipAwardData> vipCardMap{{.file = "vipReward",
                                                      .element = "vipCard",
                                                      .section = "vipCard",
                                                      .key = "vip_level",
                                                      .unread = {"type", "id", "num"},
                                                      .missing = "vip.xml 不存在的VIP ID："},
                                                     completeVipAward};
    static inline DataTable<BaseAwardData> firstPayRewardMap{
        {.file = "firstPayReward", .element = "firstPayReward", .key = TableFormat::byPosition}};
    static inline DataTable<RoleExpandBagData> expandBagMap{
        {.file = "expandBag", .element = "expandBag", .missing = "expandBag.xml 不存在的背包数量 ID："}};
    static inline DataTable<ActivityData> activityMap{{.file = "activity",
                                                       .element = "activity",
                                                       .renamed = {{"activity_id", "id"},
                                                                   {"activity_name", "name"},
                                                                   {"activity_res", "res"},
                                                                   {"activity_panel", "panel"}},
                                                       .missing = "不存在的活动 ID："}};
    static inline DataTable<CardEvoGropressData> cardEvoGropressMap{
        {.file = "cardEvoGropress", .element = "card", .renamed = {{"id", "cid"}}}};
    static inline DataTable<SlotData> slotMap{{.file = "slot", .element = "slot"}};
    static inline DataTable<CardSchoolData> cardSchoolMap{{.file = "cardSchool", .element = "card"}};
    static inline DataTable<ProvenanceData> provenanceMap{{.file = "provenance", .element = "output"}};
    static inline DataTable<BattleStoryData> battleStroyMap{{.file = "battleStory", .element = "map"},
                                                            completeBattleStory};
    static inline DataTable<MidasTouchData> midasTouchMap{
        {.file = "midasTouch", .element = "midasTouch", .renamed = {{"gold_num", "gold"}}, .unread = {"type"}}};
    static inline DataTable<AchievementData> achievementMap{
        {.file = "achievement", .element = "achievement", .missing = "不存在的成就 ID："}};
    static inline DataTable<AddImageLabelData> addImageLabelMap{
        {.file = "addImageLabel", .element = "addImageLabel", .missing = "不存在的addImageLabelXML type："}};
    static inline DataTable<FishOffsetData> allFishOffsetMap{
        {.file = "fishOffset", .element = "fishOffset", .missing = "不存在的鱼仔偏移"}};
    static inline DataTable<LinkData> linkMap{{.file = "hyperlink", .element = "link"}};
    static inline DataTable<CorpsTechsData> corpsTechsMap{
        {.file = "corpsTechs", .element = "corpsTechs", .section = "corpsTechs", .unread = {"name", "desc", "assets"}},
        completeCorpsTechs};
    static inline DataTable<CorpsTechsData> corpsTechsNameMap{
        {.file = "corpsTechs", .element = "corpsTechsId", .section = "corpsTechsId", .unread = {"level"}}};
    static inline DataTable<SkillData> petSkillMap{{.file = "petSkill", .element = "skill", .unread = {"sound"}},
                                                   completePetSkill};
    static inline DataTable<FamilyCityData> familyCitiesMap{{.file = "familyCities",
                                                             .element = "familyCities",
                                                             .whole = {"id"},
                                                             .missing = "familyCities.xml 不存在的据点 ID："}};
    static inline DataTable<PetData> petMap{{.file = "pet", .element = "pet", .missing = "不存在的宠物ID:"}};
    static inline DataTable<ShareData> shareMap{
        {.file = "facebookShare", .element = "share", .missing = "不存在的分享数据："}};
    /// In players' builds the channel's product list fills it.
    static inline DataTable<PayData> payMap{{.file = "pay",
                                             .element = "pay",
                                             .key = "pay_id",
                                             .renamed = {{"pay_desc", "desc"}},
                                             .unread = {"pay_first", "pay_usd"},
                                             .missing = "不存在的充值信息  ID：",
                                             .isDebugOnly = true}};
    /// Filled by the aquarium.
    static inline DataTable<BaseFishInfoVO> allBaseFishMap{{.missing = "不存在的鱼仔id:"}};

    // Cards and battle.
    static Ref<CardData> getCardByID(const DataKey& id, bool isClone = false) { return cardMap.get(id, isClone); }
    /// A missing skill gives one that is named by the id.
    static Ref<SkillData> getSkillByID(const DataKey& id, bool isClone = false);
    static Ref<SkillData> getPetSkillByID(const DataKey& id, bool isClone = false) {
        return petSkillMap.get(id, isClone);
    }
    /// A copy.
    static Ref<BuffData> getBuffByID(const DataKey& id) { return buffMap.get(id, true); }
    static Ref<ActiveSkillData> getActiveSkillDataByID(const DataKey& id) { return activeSkillMap.get(id); }
    /// A copy.
    static Ref<CardMeltData> getCardMeltByID(const DataKey& id) { return cardMeltMap.get(id, true); }
    static Ref<MeltingCardData> getMeltingCardById(const DataKey& id) { return meltingCardMap.get(id); }
    static Ref<CardEvoGropressData> getCardEvoGropressByID(const DataKey& cardId);
    static Ref<ComposeData> getComposeByID(const DataKey& id) { return composeMap.get(id); }
    static Ref<DecomposeData> getDecomposeByID(const DataKey& id) { return decomposeMap.get(id); }
    static Ref<CombineCardCost> getCombineaCard(const DataKey& id) { return combineCardCostMap.get(id); }
    static Ref<CareerData> getProfessionDataById(const DataKey& id) { return careerMap.get(id); }
    static Ref<ReputationLevelExpData> getReputationDataByLevel(const DataKey& level) {
        return collectionReputationMap.get(level);
    }
    static Ref<LevelData> getLevelDataByID(const DataKey& level) { return levelConfig.get(level); }
    /// The card of an exchange slot; 0 for none.
    static std::int32_t getSlotByID(const DataKey& id);

    // Items and pets.
    static Ref<ItemData> getItemByID(const DataKey& id, bool isClone = false) { return itemMap.get(id, isClone); }
    static Ref<StrengthenData> getSmithyMaterialByLevel(const DataKey& level) { return smithyMaterialMap.get(level); }
    static Ref<RoleExpandBagData> getExpandBagByNum(const DataKey& num) { return expandBagMap.get(num); }
    static Ref<PetData> getPetByID(const DataKey& id, bool isClone = false) { return petMap.get(id, isClone); }
    static Ref<BaseFishInfoVO> getBaseFishByID(const DataKey& id) { return allBaseFishMap.get(id); }
    static Ref<FishOffsetData> getFishOffsetByID(const DataKey& id) { return allFishOffsetMap.get(id); }

    // Campaign, dungeons and tower.
    /// A copy.
    static Ref<CopyData> getCopyByID(const DataKey& id) { return copyMap.get(id, true); }
    static Ref<LuckyDrawOddsVO> getLuckyDrawOddsById(const DataKey& id) { return luckyDrawOddsMap.get(id); }
    /// A copy.
    static Ref<WorldMapData> getWorldMapByID(const DataKey& id) { return worldMap.get(id, true); }
    /// A copy, whose rewards are the table's own.
    static Ref<NpcAwardData> getNpcAwardMapByID(const DataKey& id) { return npcAwardMap.get(id, true); }
    static Ref<NpcInfoData> getNpcInfoByID(const DataKey& id) { return npcInfoMap.get(id); }
    /// A copy.
    static Ref<HangData> getHangByID(const DataKey& id) { return hangMap.get(id, true); }
    static Ref<TowerMainEnemyData> getTowerMainEnemyByID(const DataKey& id) { return towerMainEnemyMap.get(id); }
    static Ref<TowerRewardData> getTowerRewardDataByID(const DataKey& id) { return towerRewardMap.get(id); }
    static Ref<TowerResetGoldData> getResetFloorGold(const DataKey& floor) { return towerResetGoldMap.get(floor); }
    /// A copy.
    static Ref<TowerShopData> getTowerShopItemByID(const DataKey& id) { return towerShopItemMap.get(id, true); }

    // Guild.
    static Ref<FamilyCityData> getFamilyCityDataById(const DataKey& id) { return familyCitiesMap.get(id); }

    // Economy.
    /// A copy.
    static Ref<TearPackageData> getTearPackageItemByID(const DataKey& id) { return tearPackageMap.get(id, true); }
    static Ref<MineNumData> getMine(const DataKey& vipLevel) { return mineMap.get(vipLevel); }
    static Ref<VipData> getVipById(const DataKey& level) { return vipInfoMap.get(level); }
    static Ref<VipAwardData> getVipAwardById(const DataKey& level) { return vipAwardMap.get(level); }
    static Ref<VipAwardData> getVipRewardById(const DataKey& level) { return vipAwardMap.get(level); }
    static Ref<VipAwardData> getVipCardById(const DataKey& level) { return vipCardMap.get(level); }
    static Ref<BuyOrderData> getBuyOrderById(const DataKey& purchases) { return buyOrderMap.get(purchases); }
    static Ref<ActivityData> getActivityDataByID(const DataKey& id) { return activityMap.get(id); }
    static Ref<PayData> getPayDataById(const DataKey& id) { return payMap.get(id); }

    // Tasks, texts and links.
    static Ref<TaskData> getTaskByID(const DataKey& id, bool isClone = false) { return taskMap.get(id, isClone); }
    static Ref<AchievementData> getAchievementDataByID(const DataKey& id) { return achievementMap.get(id); }
    static Ref<MailTypeData> getMail(const DataKey& id) { return mailMap.get(id); }
    static Ref<ShareData> getShareDataById(const DataKey& id) { return shareMap.get(id); }
    /// May be asked before the tables are read, since texts with icons are shown earlier; it then gives null silently.
    static Ref<AddImageLabelData> getAddImageLabelDataByID(const DataKey& type) {
        return addImageLabelMap.empty() ? nullptr : addImageLabelMap.get(type);
    }
    /// The address of a web page; empty for none.
    static std::string getLinkByName(const DataKey& name);
};

}
