#pragma once

#include "data/DataTables.h"
#include "data/OwnedCards.h"
#include "data/SettingData.h"
#include "data/UserData.h"

#include <algorithm>
#include <array>

namespace game {

/// What the client knows: the static data tables, the player, the settings, and a few flags that features share.
///
/// A lookup hands out the table's own record, whose changes everybody sees, or a copy where `isClone` asks for one. The
/// lookups without that choice that say "a copy" always give one. A key that is missing gives null and a line in the
/// log.
class DataManager {
public:
    /// The signed-in player; null before the game is entered.
    static inline Ref<UserData> userData;
    /// The data with which the game was entered, to enter it again after a reconnection.
    static inline Value account;
    /// 1 when the line was lost during a battle that is to be resumed.
    static inline int reConectFight_flag = 0;
    /// The chosen server's flag of this name.
    static inline int isMultiuser = 0;
    static inline OwnedCards ownedCards;
    /// One record for the whole run.
    static const Ref<SettingData> settingData;

    /// Colours by quality; see `qualityColor`.
    static constexpr std::array<std::uint32_t, 7> CARD_COLOR = {0xFFFFFF, 0xFFFFFF, 0x8AFF00, 0x00C6FF,
                                                                0xFF00D2, 0xFFA800, 0xFF0000};
    /// The colour for the stars of a card or the quality of an item, 1 to 6. 0 is white, and what is beyond has the
    /// colour of the end.
    static constexpr std::uint32_t qualityColor(std::int32_t quality) {
        return CARD_COLOR[static_cast<std::size_t>(std::clamp(quality, 0, 6))];
    }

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
    static void analysisPayXML(const XmlElement& root) { tables.payMap.analysis(root); }
    static void getSettingData() { settingData->load(); }
    /// Forgets the player and all tables at the end of the program.
    static void reset();

    static DataTables tables;

    // Cards and battle.
    static Ref<CardData> getCardByID(const DataKey& id, bool isClone = false) {
        return tables.cardMap.get(id, isClone);
    }
    /// A missing skill gives one that is named by the id.
    static Ref<SkillData> getSkillByID(const DataKey& id, bool isClone = false);
    static Ref<SkillData> getPetSkillByID(const DataKey& id, bool isClone = false) {
        return tables.petSkillMap.get(id, isClone);
    }
    /// A copy.
    static Ref<BuffData> getBuffByID(const DataKey& id) { return tables.buffMap.get(id, true); }
    static Ref<ActiveSkillData> getActiveSkillDataByID(const DataKey& id) { return tables.activeSkillMap.get(id); }
    /// A copy.
    static Ref<CardMeltData> getCardMeltByID(const DataKey& id) { return tables.cardMeltMap.get(id, true); }
    static Ref<MeltingCardData> getMeltingCardById(const DataKey& id) { return tables.meltingCardMap.get(id); }
    static Ref<CardEvoGropressData> getCardEvoGropressByID(const DataKey& cardId);
    static Ref<ComposeData> getComposeByID(const DataKey& id) { return tables.composeMap.get(id); }
    static Ref<DecomposeData> getDecomposeByID(const DataKey& id) { return tables.decomposeMap.get(id); }
    static Ref<CombineCardCost> getCombineaCard(const DataKey& id) { return tables.combineCardCostMap.get(id); }
    static Ref<CareerData> getProfessionDataById(const DataKey& id) { return tables.careerMap.get(id); }
    static Ref<ReputationLevelExpData> getReputationDataByLevel(const DataKey& level) {
        return tables.collectionReputationMap.get(level);
    }
    static Ref<LevelData> getLevelDataByID(const DataKey& level) { return tables.levelConfig.get(level); }
    /// The card of an exchange slot; 0 for none.
    static std::int32_t getSlotByID(const DataKey& id);

    // Items and pets.
    static Ref<ItemData> getItemByID(const DataKey& id, bool isClone = false) {
        return tables.itemMap.get(id, isClone);
    }
    static Ref<StrengthenData> getSmithyMaterialByLevel(const DataKey& level) {
        return tables.smithyMaterialMap.get(level);
    }
    static Ref<RoleExpandBagData> getExpandBagByNum(const DataKey& num) { return tables.expandBagMap.get(num); }
    static Ref<PetData> getPetByID(const DataKey& id, bool isClone = false) { return tables.petMap.get(id, isClone); }
    static Ref<BaseFishInfoVO> getBaseFishByID(const DataKey& id) { return tables.allBaseFishMap.get(id); }
    static Ref<FishOffsetData> getFishOffsetByID(const DataKey& id) { return tables.allFishOffsetMap.get(id); }

    // Campaign, dungeons and tower.
    /// A copy.
    static Ref<CopyData> getCopyByID(const DataKey& id) { return tables.copyMap.get(id, true); }
    static Ref<LuckyDrawOddsVO> getLuckyDrawOddsById(const DataKey& id) { return tables.luckyDrawOddsMap.get(id); }
    /// A copy.
    static Ref<WorldMapData> getWorldMapByID(const DataKey& id) { return tables.worldMap.get(id, true); }
    /// A copy, whose rewards are the table's own.
    static Ref<NpcAwardData> getNpcAwardMapByID(const DataKey& id) { return tables.npcAwardMap.get(id, true); }
    static Ref<NpcInfoData> getNpcInfoByID(const DataKey& id) { return tables.npcInfoMap.get(id); }
    /// A copy.
    static Ref<HangData> getHangByID(const DataKey& id) { return tables.hangMap.get(id, true); }
    static Ref<TowerMainEnemyData> getTowerMainEnemyByID(const DataKey& id) { return tables.towerMainEnemyMap.get(id); }
    static Ref<TowerRewardData> getTowerRewardDataByID(const DataKey& id) { return tables.towerRewardMap.get(id); }
    static Ref<TowerResetGoldData> getResetFloorGold(const DataKey& floor) {
        return tables.towerResetGoldMap.get(floor);
    }
    /// A copy.
    static Ref<TowerShopData> getTowerShopItemByID(const DataKey& id) { return tables.towerShopItemMap.get(id, true); }

    // Guild.
    static Ref<FamilyCityData> getFamilyCityDataById(const DataKey& id) { return tables.familyCitiesMap.get(id); }

    // Economy.
    /// A copy.
    static Ref<TearPackageData> getTearPackageItemByID(const DataKey& id) {
        return tables.tearPackageMap.get(id, true);
    }
    static Ref<MineNumData> getMine(const DataKey& vipLevel) { return tables.mineMap.get(vipLevel); }
    static Ref<VipData> getVipById(const DataKey& level) { return tables.vipInfoMap.get(level); }
    static Ref<VipAwardData> getVipAwardById(const DataKey& level) { return tables.vipAwardMap.get(level); }
    static Ref<VipAwardData> getVipRewardById(const DataKey& level) { return tables.vipAwardMap.get(level); }
    static Ref<VipAwardData> getVipCardById(const DataKey& level) { return tables.vipCardMap.get(level); }
    static Ref<BuyOrderData> getBuyOrderById(const DataKey& purchases) { return tables.buyOrderMap.get(purchases); }
    static Ref<ActivityData> getActivityDataByID(const DataKey& id) { return tables.activityMap.get(id); }
    static Ref<PayData> getPayDataById(const DataKey& id) { return tables.payMap.get(id); }

    // Tasks, texts and links.
    static Ref<TaskData> getTaskByID(const DataKey& id, bool isClone = false) {
        return tables.taskMap.get(id, isClone);
    }
    static Ref<AchievementData> getAchievementDataByID(const DataKey& id) { return tables.achievementMap.get(id); }
    static Ref<MailTypeData> getMail(const DataKey& id) { return tables.mailMap.get(id); }
    static Ref<ShareData> getShareDataById(const DataKey& id) { return tables.shareMap.get(id); }
    /// May be asked before the tables are read, since texts with icons are shown earlier; it then gives null silently.
    static Ref<AddImageLabelData> getAddImageLabelDataByID(const DataKey& type) {
        return tables.addImageLabelMap.empty() ? nullptr : tables.addImageLabelMap.get(type);
    }
    /// The address of a web page; empty for none.
    static std::string getLinkByName(const DataKey& name);
};

}
