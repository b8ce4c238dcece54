/*
 * Builds the table that leads from a module's name to the function that creates it, and hands it
 * to the `ModuleManager`. The table is worked out from one list of classes, so a name and its
 * factory cannot drift apart. Only function addresses are collected here; no module is created.
 * The caller gets back the names in the table. A new module needs its include and its place in the
 * list, and nothing else in this code.
 */
#include "modules/Modules.h"

#include "core/ModuleManager.h"
#include "modules/achievement/AchievementModule.h"
#include "modules/actMiscellaneous/ActMiscellaneousModule.h"
#include "modules/activities/ActivitiesModule.h"
#include "modules/activity/ActivityModule.h"
#include "modules/adventure/AdventureModule.h"
#include "modules/alchemy/AlchemyModule.h"
#include "modules/alchemy/cardProtect/CardProtectModule.h"
#include "modules/amining/AminingModule.h"
#include "modules/arena/ArenaModule.h"
#include "modules/arenaInfo/ArenaInfoModule.h"
#include "modules/armyGroupWar/ArmyGroupWarModule.h"
#include "modules/astrology/AstrologyModule.h"
#include "modules/battle/BattleModule.h"
#include "modules/cardSchool/CardSchoolModule.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/cards/CardModule.h"
#include "modules/cardsManual/CardsManualModule.h"
#include "modules/chat/ChatModule.h"
#include "modules/copy/CopyModule.h"
#include "modules/corps/CorpsModule.h"
#include "modules/createCharacter/CreateCharacterModule.h"
#include "modules/downloadRes/DownloadResModule.h"
#include "modules/explore/ExploreModule.h"
#include "modules/facebookShare/FacebookShareModule.h"
#include "modules/fish/FishModule.h"
#include "modules/friendShip/FriendShipModule.h"
#include "modules/goddessRock/GoddessRockModule.h"
#include "modules/levyActivity/LevyActivityModule.h"
#include "modules/logger/LoggerModule.h"
#include "modules/login/LoginModule.h"
#include "modules/loginRaward/LoginRawardModule.h"
#include "modules/loveLetter/LoveLetterModule.h"
#include "modules/luckyDraw/LuckyDrawModule.h"
#include "modules/mail/MailModule.h"
#include "modules/map/MapModule.h"
#include "modules/midasTouch/MidasTouchModule.h"
#include "modules/miner/MinerModule.h"
#include "modules/newGuide/NewGuideModule.h"
#include "modules/noticeBoard/NoticeBoardModule.h"
#include "modules/onlineActivity/OnlineActivityModule.h"
#include "modules/operatingActivities/OperatingActivities.h"
#include "modules/pay/PayModule.h"
#include "modules/payReward/PayRewardModule.h"
#include "modules/pet/PetModule.h"
#include "modules/rank/RankModule.h"
#include "modules/rankArena/RankArenaModule.h"
#include "modules/role/RoleModule.h"
#include "modules/scene/SceneModule.h"
#include "modules/setting/SettingModule.h"
#include "modules/shop/ShopModule.h"
#include "modules/skyCity/SkyCityModule.h"
#include "modules/smithy/SmithyModule.h"
#include "modules/task/TaskModule.h"
#include "modules/tower/TowerModule.h"
#include "modules/trade/TradeModule.h"
#include "modules/tradeConversion/TradeConversionModule.h"
#include "modules/undeadTearPackage/UndeadTearPackageModule.h"
#include "modules/vip/VipModule.h"
#include "modules/vipDayReward/VipDayRewardModule.h"
#include "modules/vipReward/VipRewardModule.h"
#include "modules/wishingWell/WishingWellModule.h"

namespace game {

namespace {

// The classes are given as template arguments only, as there is no parameter to deduce them from.
// Each must be fully declared at the call and offer a static `NAME` that can become a string, so a
// class without one fails to compile rather than going missing at run time.
template <class... Kinds>
std::map<std::string, ModuleManager::Factory> factories() {
    // The pack unfolds into one pair per class: for `MailModule` it is `MailModule::NAME` with the
    // address of `ModuleManager::create<MailModule>`. A map keeps one entry per key, so two
    // classes with the same `NAME` would silently leave only one of them registered; names must
    // differ.
    return {{Kinds::NAME, &ModuleManager::create<Kinds>}...};
}

}

// The order of the classes in the list has no effect, because the map sorts by `NAME`; the
// alphabet only helps to find them. Some of them, such as `FirstPayModule`, have no include of the
// same name above and are declared through one of the others, so an include that seems to match no
// class may still be needed.
std::vector<std::string> registerModules() {
    // clang-format off
    const std::map<std::string, ModuleManager::Factory> all = factories<
        AchievementModule,
        ActCumulativeRechargeModule,
        ActDailyCopyPassModule,
        ActMiscellaneousModule,
        ActivitiesModule,
        ActivityModule,
        AdventureModule,
        AlchemyModule,
        AmassConsumeTomorrowModule,
        AmassRechargeModule,
        AminingModule,
        ArenaGiftModule,
        ArenaInfoModule,
        ArenaModule,
        AstrologyModule,
        ArmyGroupWarModule,
        BattleModule,
        CardModule,
        CardProtectModule,
        CardSchoolModule,
        CardSetModule,
        CardsManualModule,
        ChatModule,
        CopyModule,
        CorpsModule,
        CreateCharacterModule,
        DayConsumeGiftModule,
        DayPayGiftModule,
        DownloadResModule,
        ExploreModule,
        FacebookShareModule,
        FirstPayModule,
        FishModule,
        FriendShipModule,
        GoddessRockModule,
        LevyActivityModule,
        LoggerModule,
        LoginModule,
        LoginRawardModule,
        LoveLetterModule,
        LuckyDrawModule,
        MailModule,
        MapModule,
        MidasTouchModule,
        MinerModule,
        NewGuideModule,
        NoticeBoardModule,
        OnlineActivityModule,
        PayModule,
        PayRewardModule,
        PetModule,
        RankArenaGiftModule,
        RankArenaModule,
        RankModule,
        RoleModule,
        SceneModule,
        ServeGiftModule,
        SettingModule,
        ShopModule,
        SkyCityModule,
        SmithyModule,
        TaskModule,
        TowerModule,
        TradeConversionModule,
        TradeModule,
        UndeadTearPackageModule,
        VipDayRewardModule,
        VipModule,
        VipRewardModule,
        WishingWellModule>();
    // clang-format on
    ModuleManager::setFactories(all);
    // Taken from the map and not from the list of classes, so the names match exactly what was
    // registered. They come out in the byte order of `std::string`, in which capital letters stand
    // before small ones, and not in the order of the list. Code that needs modules in a certain
    // order must not rely on this one.
    std::vector<std::string> names;
    for (const auto& [name, factory] : all)
        names.push_back(name);
    return names;
}

}
