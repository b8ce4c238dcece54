#pragma once

/// What the city leads to: by these keys its buttons, buildings and entries are found, opened and marked. They are
/// known outside of this folder, too, so their values stay.
namespace game::CityKeys {

// The navigation bar
inline constexpr const char* hero = "人物";
inline constexpr const char* cards = "卡牌";
inline constexpr const char* tasks = "任务";
inline constexpr const char* pets = "宠物";
inline constexpr const char* map = "地图";
inline constexpr const char* mail = "邮件";
inline constexpr const char* album = "图鉴";
inline constexpr const char* leaderboards = "排行榜";
inline constexpr const char* friends = "好友";
inline constexpr const char* settings = "设置";

// Buildings
inline constexpr const char* dungeons = "副本";
inline constexpr const char* arena = "竞技场";
inline constexpr const char* smithy = "铁匠铺";
inline constexpr const char* alchemy = "炼金房";
inline constexpr const char* legion = "军团";

// Around them
inline constexpr const char* shop = "商城";
inline constexpr const char* campaign = "征战";
inline constexpr const char* adventures = "冒险";
inline constexpr const char* activities = "活动";
inline constexpr const char* silverMine = "征收";
inline constexpr const char* luckyDraw = "抽奖";
inline constexpr const char* noticeBoard = "公告";
inline constexpr const char* loginRewards = "每日登录";
inline constexpr const char* sharing = "脸书";
inline constexpr const char* achievements = "成就";
inline constexpr const char* vip = "VIP";
inline constexpr const char* recharge = "PAY";
inline constexpr const char* rechargeGift = "首充奖励";
inline constexpr const char* legionWar = "军团战";
inline constexpr const char* chat = "聊天";

// Reached from other windows
inline constexpr const char* academy = "卡牌学院";
inline constexpr const char* sapphireWars = "在线活动";
inline constexpr const char* skyCity = "天空之城";
inline constexpr const char* astrals = "占星";
inline constexpr const char* caravans = "贸易车队";
inline constexpr const char* aquarium = "水族箱";

// The level that opens these two does so by another key than their button's.
inline constexpr const char* caravansGate = "行商";
inline constexpr const char* aquariumGate = "养鱼";
// Tabs of the alchemy, which levels open, too
inline constexpr const char* luckShop = "神秘商店";
inline constexpr const char* awakening = "觉醒";

}
