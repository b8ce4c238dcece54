/*
 * Names the pairs of group and command that mark each message to and from the server, as constants
 * fixed at compile time. A request is made with one of them, as `ServerLine` does with
 * `LoginCmd::ENTER_GAME`, and its answer comes back under the same pair. The numbers are an
 * agreement with the server: changing one here alone asks for something else or leaves the reply
 * unrecognised. Namespaces and groups do not match one to one. A group may be spread over several
 * namespaces, and two names may hold the same pair.
 */
#pragma once

#include "server/MessageType.h"

namespace game {

namespace LoginCmd {
inline constexpr MessageType CREATE_CHARACTER{1, 1};
/* `ServerLine` sends this one at the first entry and again after a reconnection. It tells the two
   apart by whether the player's record is already there, not by the type. */
inline constexpr MessageType ENTER_GAME{1, 2};
inline constexpr MessageType LOGIN{1, 3};
inline constexpr MessageType SET_USER_STEP{1, 4};
/* Stands far from the run 1 to 4 of its group; the numbers between are not named in this table. */
inline constexpr MessageType HEARTBEAT{1, 99};
}

namespace BattleFinishCmd {
/* Group 100 is shared by eight namespaces of this table, from here to `PayCmd`, so a new number
   has to be checked against them all. Between 101 and 120 only 110, 111, 113 and 117 are unnamed. */
inline constexpr MessageType ARENA_FIGHT_FINISH{100, 102};
inline constexpr MessageType FIGHT_NPC_FINISH{100, 103};
inline constexpr MessageType ARENA_RANK_FINISH{100, 109};
inline constexpr MessageType SKY_CITY_FINISH{100, 115};
}

namespace BattleCmd {
/* Group 2 goes from 1 to 18 with 2 left out. The numbers are not positions in a list: closing the
   gap would turn every later command into its neighbour. */
inline constexpr MessageType MATCH{2, 1};
inline constexpr MessageType SEND_CARD{2, 3};
inline constexpr MessageType END_ROUND{2, 4};
inline constexpr MessageType SET_AUTO{2, 5};
inline constexpr MessageType SET_MANUAL{2, 6};
inline constexpr MessageType REMOVE_CARD{2, 7};
inline constexpr MessageType SURRENDER{2, 8};
inline constexpr MessageType COUNT_DOWN{2, 9};
inline constexpr MessageType AUTO_FIGHT{2, 10};
inline constexpr MessageType BEGIN_COUNT{2, 11};
inline constexpr MessageType OWN_ROUND{2, 12};
inline constexpr MessageType REPORT{2, 13};
inline constexpr MessageType USER_SHUFFLE{2, 14};
inline constexpr MessageType SHUFFLE_END{2, 15};
inline constexpr MessageType LOAD_END{2, 16};
inline constexpr MessageType RELOAD_INFO{2, 17};
inline constexpr MessageType GUIDE_BATTLE{2, 18};
}

namespace BattlePushCmd {
/* Numbers 21 to 30 of group 992 are complete only together with `ArenaCmd::ARENA_PUSH_FIGHT`,
   which is 26. Code that handles the group by this namespace alone misses that one. */
inline constexpr MessageType BATTLE_INIT{992, 21};
inline constexpr MessageType BATTLE_NEXT_ROUND{992, 22};
/* `FamilyCmd` has a constant of the same name with the value 99-15. Picking the wrong namespace
   still compiles, but then matches other messages. */
inline constexpr MessageType BATTLE_ACTION{992, 23};
inline constexpr MessageType BATTLE_FINISH{992, 24};
inline constexpr MessageType BATTLE_LIST{992, 25};
inline constexpr MessageType BATTLE_READY{992, 27};
inline constexpr MessageType BATTLE_SHUFFLE_CARD{992, 28};
inline constexpr MessageType BATTLE_END_SHUFFLE{992, 29};
inline constexpr MessageType BATTLE_SURRENDER{992, 30};
}

namespace CopyCmd {
/* Commands 1 to 12, 14 and 15 run parallel to those of `ArenaCmd`: COPY_JOIN_ROOM is 7-4 and
   ARENA_JOIN_ROOM is 3-4. Only the group tells them apart, so a comparison of `cmd` without `dest`
   confuses the two. */
inline constexpr MessageType COPY_OPEN_HALL{7, 1};
inline constexpr MessageType COPY_MAKE_ROOM{7, 2};
inline constexpr MessageType COPY_MATCH_ROOM{7, 3};
inline constexpr MessageType COPY_JOIN_ROOM{7, 4};
inline constexpr MessageType COPY_ROOM_READY{7, 5};
inline constexpr MessageType COPY_CANCEL_READY{7, 6};
inline constexpr MessageType COPY_CANCEL_MATCH{7, 7};
inline constexpr MessageType COPY_LEFT_ROOM{7, 8};
inline constexpr MessageType COPY_ROOM_OPEN_POS{7, 9};
inline constexpr MessageType COPY_ROOM_CLOSE_POS{7, 10};
inline constexpr MessageType COPY_ROOM_CHANGE_POS{7, 11};
inline constexpr MessageType COPY_ADD_PASS{7, 12};
inline constexpr MessageType COPY_INVITE_LIST{7, 14};
inline constexpr MessageType COPY_INVITE_USER{7, 15};
inline constexpr MessageType COPY_OPEN_FREE_CARD{7, 16};
inline constexpr MessageType COPY_OPEN_GOLD_CARD{7, 17};
inline constexpr MessageType OPEN_CARD_SEE{7, 19};
inline constexpr MessageType JOIN_CANGB{7, 20};
/* The group changes here to 107, and two lines below to 100; a test for group 7 does not find
   these. */
inline constexpr MessageType COPY_PUSH_ACTION{107, 400};
inline constexpr MessageType COPY_PUSH_ROOM_JOIN{107, 301};
/* The same pair as `ArenaCmd::INVITE_ACTION`. A message 100-101 matches both names, so its type
   cannot say which of the two is meant, and a map keyed by type has one entry for both. */
inline constexpr MessageType INVITE_ACTION{100, 101};
inline constexpr MessageType COPY_END_ACTION{100, 104};
inline constexpr MessageType CARD_ROLL_ACTION{100, 105};
}

namespace NoticeBoardCmd {
/* Group 15 belongs to this namespace alone, so 3 is the first number that the table leaves unused
   there. */
inline constexpr MessageType GET_NOTICE{15, 1};
inline constexpr MessageType GET_RANK_INFO{15, 2};
}

namespace CardSetCmd {
/* Group 4 is divided among this namespace, `SmeltingCmd` and `AstrologyCmd`. Together they use 1
   to 70 once each, so the jump from 7 to 16 here is no free space: 8 to 15 are in `SmeltingCmd`. */
inline constexpr MessageType OPEN_CARD{4, 1};
inline constexpr MessageType OPEN_KIT_LIST{4, 2};
inline constexpr MessageType CREATE_NEW_KIT{4, 3};
inline constexpr MessageType ADD_CARD_TO_KIT{4, 4};
inline constexpr MessageType CHANGE_KIT{4, 5};
inline constexpr MessageType MOVE_OUT_KIT{4, 6};
inline constexpr MessageType DELETE_KIT{4, 7};
inline constexpr MessageType INIT_CARD{4, 16};
inline constexpr MessageType AUTO_CHOOSE_CARD{4, 19};
inline constexpr MessageType TEAR_PACKAGE{4, 20};
inline constexpr MessageType OPEN_TEAR_PACKAGE{4, 21};
inline constexpr MessageType SET_STATUS{4, 22};
inline constexpr MessageType GET_LOTTERY_INFO{4, 23};
inline constexpr MessageType BEGIN_LOTTERY{4, 24};
inline constexpr MessageType LOTTERY_PROC{4, 25};
inline constexpr MessageType OPEN_COLLECTION_CARD{4, 26};
inline constexpr MessageType GET_CARD_EVOLUTION{4, 27};
inline constexpr MessageType CARD_EVOLUTION{4, 28};
inline constexpr MessageType BLUE_OPEN_SHOP{4, 29};
inline constexpr MessageType BLUE_BUY_SHOP{4, 30};
inline constexpr MessageType TEAR_TEN_PACKAGE{4, 31};
inline constexpr MessageType ACTIVITY_CARD_SHOP{4, 32};
inline constexpr MessageType ACTIVITY_CARD_BUY{4, 33};
inline constexpr MessageType GET_CARD_COLLEGE{4, 34};
inline constexpr MessageType GET_SER_LIST{4, 35};
inline constexpr MessageType PUT_CARD_IN{4, 36};
inline constexpr MessageType GET_COLLEGE_AWARD_INFO{4, 37};
inline constexpr MessageType GET_COLLEGE_AWARD{4, 38};
inline constexpr MessageType BUILD_SET_AND_PUT{4, 39};
/* 44 stands before 40 to 43. The place of a line has no meaning, since each constant carries its
   own number. */
inline constexpr MessageType NEW_CARD_SET_UP{4, 44};
inline constexpr MessageType CHANGE_CARD_LIST{4, 40};
/* `MapCmd::CHANGE_CARD` has the same name but is 6-10, so the qualifier decides which command is
   sent. */
inline constexpr MessageType CHANGE_CARD{4, 41};
inline constexpr MessageType GET_LOCK_CARD{4, 42};
inline constexpr MessageType LOCK_CARD{4, 43};
inline constexpr MessageType GET_CARD_WAKE{4, 45};
inline constexpr MessageType CARD_WAKE{4, 46};
inline constexpr MessageType CARD_REDUCTION{4, 47};
inline constexpr MessageType CARD_REDUCTION_PRO{4, 48};
inline constexpr MessageType OPEN_DEFEND_KIT{4, 49};
inline constexpr MessageType OPEN_DEFEND_LIST{4, 50};
inline constexpr MessageType ADD_BUFF_TIME{4, 51};
inline constexpr MessageType OPEN_SOLDIER_LIST{4, 52};
inline constexpr MessageType ADD_SOLDIER_POS{4, 53};
inline constexpr MessageType GET_SOLDIER_DATA{4, 54};
inline constexpr MessageType UP_HIRE_SOLDIER{4, 55};
inline constexpr MessageType SAVE_BATTLE_SOLDIER{4, 56};
inline constexpr MessageType GET_HIRE_CONSUME{4, 57};
inline constexpr MessageType CARD_EXP_DISPEL{4, 58};
/* The numbers 59 to 63, passed over here, and 68 further down are in `AstrologyCmd`. */
inline constexpr MessageType UNDEAD_EXCHANGES{4, 64};
inline constexpr MessageType UNDEAD_TEAR_PACKAGE{4, 66};
/* Cannot be derived from the constants without the prefix: there TEAR_PACKAGE, 20, comes before
   OPEN_TEAR_PACKAGE, 21, while here the opening has the lower number, 65, and the tearing 66. */
inline constexpr MessageType UNDEAD_OPEN_TEAR_PACKAGE{4, 65};
inline constexpr MessageType UNDEAD_TEAR_TEN_PACKAGE{4, 67};
inline constexpr MessageType OPEN_FAMILY_KIT{4, 69};
inline constexpr MessageType ADD_CARD_TO_FAMILY{4, 70};
}

namespace CorpsCmd {
/* Group 25 runs from 1 to 35 without a gap, in this namespace alone. Names that speak of a family
   occur here as well as in `FamilyCmd`, which is group 99: APPLY_FAMILY is 25-4, but JOIN_FAMILY
   is 99-2. */
inline constexpr MessageType OPEN_CORPS_RANK{25, 1};
inline constexpr MessageType CREATE_CORPS{25, 2};
inline constexpr MessageType CREATE_CORPS_BADGE{25, 3};
inline constexpr MessageType APPLY_FAMILY{25, 4};
inline constexpr MessageType FORCE_OUT_FAMILY{25, 5};
inline constexpr MessageType GET_OUT_FAMILY{25, 6};
inline constexpr MessageType AGREE_APPLY{25, 7};
inline constexpr MessageType REFUSE_APPLY{25, 8};
inline constexpr MessageType CANCEL_APPLY{25, 9};
inline constexpr MessageType OPEN_USER_FAMILY{25, 10};
inline constexpr MessageType UPDATE_DESC_INNER{25, 11};
inline constexpr MessageType GET_APPLY_LIST{25, 12};
inline constexpr MessageType CHECK_FAMILY_USER{25, 13};
inline constexpr MessageType CHANGE_LEADER{25, 14};
inline constexpr MessageType INVITE_USER{25, 15};
inline constexpr MessageType ASSENT_INVITE{25, 16};
inline constexpr MessageType UP_FAMILY_PLACE{25, 17};
inline constexpr MessageType OPEN_HUI_LIST{25, 18};
inline constexpr MessageType BUILD_NEWHUI{25, 19};
inline constexpr MessageType FAMILY_GET_TECHS{25, 20};
inline constexpr MessageType FAMILY_DEVOTE_TECH{25, 21};
inline constexpr MessageType FAMILY_GET_DAYS{25, 22};
inline constexpr MessageType FAMILY_DAY_CHOOSE{25, 23};
inline constexpr MessageType FAMILY_SHOP{25, 24};
inline constexpr MessageType FAMILY_BUY_SHOP{25, 25};
inline constexpr MessageType FAMILY_DEPOT{25, 26};
inline constexpr MessageType GIVE_ITEM_PLAYER{25, 27};
inline constexpr MessageType GET_GIVE_DATA{25, 28};
inline constexpr MessageType GET_FAMILY_FUNS{25, 29};
inline constexpr MessageType FAMILY_FUN_ATTACK{25, 30};
inline constexpr MessageType GET_FAMILY_FUN_AWARD{25, 31};
inline constexpr MessageType GET_FAMILY_FUN_RANK{25, 32};
inline constexpr MessageType GET_FAMILY_FUN_CARD{25, 33};
inline constexpr MessageType FAMILY_FUN_INSPIRE{25, 34};
inline constexpr MessageType REPLACE_CARD{25, 35};
}

namespace FriendShipCmd {
/* Single and batch commands have separate numbers, 20-3 for ADD_FRIEND and 20-7 for BATCH_ADD, and
   as replies keep the type of the request, each needs its own handler. */
inline constexpr MessageType GET_INFO{20, 1};
inline constexpr MessageType FRIEND_PROC{20, 2};
inline constexpr MessageType ADD_FRIEND{20, 3};
inline constexpr MessageType REFRESH_FRIEND{20, 4};
inline constexpr MessageType BATCH_ACCEPT{20, 5};
inline constexpr MessageType BATCH_REJECT{20, 6};
inline constexpr MessageType BATCH_ADD{20, 7};
inline constexpr MessageType DEL_FRIEND{20, 8};
}

namespace SettingCmd {
/* Group 19 goes on in two other places: 2 is `ActivityCmd::OPEN_ACTIVITY`, and 3 is
   `OnlineActivityCmd::OPEN_ONLINE_ACTIVITY`. Neither is free for a new setting. */
inline constexpr MessageType SERVICE{19, 1};
inline constexpr MessageType GET_INVITE_INFO{19, 4};
inline constexpr MessageType SET_INVITE{19, 5};
}

namespace MapCmd {
/* Group 6 is whole here, from 1 to 11. Each constant that begins with PRE_ is one below its
   partner, 5 before 6 and 7 before 8; the two are distinct types, and a reply to 6-5 does not
   arrive as 6-6. */
inline constexpr MessageType OPEN_WORLD_MAP{6, 1};
inline constexpr MessageType OPEN_MAP{6, 2};
inline constexpr MessageType OPEN_AWARD_LIST{6, 3};
inline constexpr MessageType FIGHT_NPC{6, 4};
inline constexpr MessageType PRE_BUY_ORDERS{6, 5};
inline constexpr MessageType BUY_ORESERS{6, 6};
inline constexpr MessageType PRE_FAST_BATTLE{6, 7};
inline constexpr MessageType FAST_BATTLE{6, 8};
inline constexpr MessageType OPEN_STAR{6, 9};
inline constexpr MessageType CHANGE_CARD{6, 10};
inline constexpr MessageType UPDATE_ORDER{6, 11};
}

namespace CardPushCmd {
/* The group is 104, not the 4 of `CardSetCmd`. Equality looks at both numbers, so a handler for a
   type of group 4 does not receive this. */
inline constexpr MessageType UPDATE_CARD{104, 100};
}

namespace WeiboCmd {
inline constexpr MessageType WEIBO_CONFIRM{22, 1};
inline constexpr MessageType WEIBO_SHARE{22, 2};
inline constexpr MessageType WEIBO_CANCEL{22, 3};
inline constexpr MessageType FACK_BOOK_SHARE{22, 4};
inline constexpr MessageType FACK_BOOK_REWARD{22, 5};
/* Comes under group 100 rather than 22, so a filter on group 22 finds only the five constants
   above. */
inline constexpr MessageType BINDING_MICROBLOG{100, 116};
}

namespace FamilyCmd {
/* Group 99 has wide holes: 11, 12 and 14 are absent, and after 15 come only 88 and 99. A loop over
   a range of commands would meet numbers without a name. */
inline constexpr MessageType GET_AREAINFO{99, 1};
inline constexpr MessageType JOIN_FAMILY{99, 2};
inline constexpr MessageType CANCEL_FAMILY{99, 3};
inline constexpr MessageType ENTRY_AREA{99, 4};
inline constexpr MessageType BATTLE_RANK{99, 5};
inline constexpr MessageType BATTLE_AREA_ARMY{99, 6};
inline constexpr MessageType BATTLE_AREA_OCCUPY{99, 7};
inline constexpr MessageType BATTLE_MY_FAMILY_INFO{99, 8};
inline constexpr MessageType BATTLE_FACTION_INFO{99, 9};
inline constexpr MessageType CHANGE_NOTICE{99, 10};
inline constexpr MessageType BATTLE_REWARD{99, 13};
inline constexpr MessageType BATTLE_ACTION{99, 15};
inline constexpr MessageType FAMILY{99, 88};
/* Here 99 is the group as well as the command. `LoginCmd::HEARTBEAT` is 1-99, so a test of the
   command alone would take one for the other. */
inline constexpr MessageType TEN_SECONDS{99, 99};
}

namespace MotorcadeCmd {
/* Commands 1 to 9 of group 23 are all in this namespace, which makes 10 the first number unused in
   the table. */
inline constexpr MessageType OPEN_TRADE{23, 1};
inline constexpr MessageType REFRESH_QUALITY{23, 2};
inline constexpr MessageType BEGIN_TRADE{23, 3};
inline constexpr MessageType GET_AWARD{23, 4};
inline constexpr MessageType SPEED_UP{23, 5};
inline constexpr MessageType ADD_TRADE{23, 6};
inline constexpr MessageType OPEN_TRADECONVERSION{23, 7};
inline constexpr MessageType CALL_CAR{23, 8};
inline constexpr MessageType GET_POINT_AWARD{23, 9};
/* Sorts behind the commands of group 23, although its name stands among them: `<=>` compares
   `dest` first, and `cmd` only where the groups are equal. */
inline constexpr MessageType PUSH_AWARD{100, 118};
}

namespace SceneCmd {
/* Equal to `TaskChangeCmd::TASK_FINISH`, both being 100-106. Comparison sees numbers and not
   names, so a chain of branches that tests for both enters only the first. */
inline constexpr MessageType NEW_NOTIFICATION{100, 106};
inline constexpr MessageType UPDATE_USER_INFO{100, 107};
inline constexpr MessageType ADD_USER_INFO{100, 108};
inline constexpr MessageType ONLINE_ACTIVITY_FLAG{100, 114};
}

namespace RankArenaCmd {
/* Group 14, although `ArenaCmd`, with a similar name, is group 3. ATHLETICS_FIGHT is 14-2, and 3-2
   is ARENA_MAKE_ROOM. */
inline constexpr MessageType LOAD_DEFIANT{14, 1};
inline constexpr MessageType ATHLETICS_FIGHT{14, 2};
inline constexpr MessageType ATHLETICS_OPEN_SHOP{14, 3};
inline constexpr MessageType ATHLETICS_BUY_SHOP{14, 4};
inline constexpr MessageType ATHLETICS_BUY_VIP_NUM{14, 5};
inline constexpr MessageType ATHLETICS_SEE_CARD{14, 6};
inline constexpr MessageType BATTLEFIEID_SEE{14, 7};
inline constexpr MessageType READ_REPORT{14, 8};
inline constexpr MessageType ATHLETICS_FIGHT_NOTICE{14, 9};
}

namespace ArenaCmd {
/* Of the numbers missing from group 3 here, 13 is in `ArenaInfoCmd`, and 21 and 22 are in
   `OnlineActivityCmd`. The table has no name for 16, 17 and 19. */
inline constexpr MessageType ARENA_OPEN_HALL{3, 1};
inline constexpr MessageType ARENA_MAKE_ROOM{3, 2};
inline constexpr MessageType ARENA_MATCH_ROOM{3, 3};
inline constexpr MessageType ARENA_JOIN_ROOM{3, 4};
inline constexpr MessageType ARENA_ROOM_READY{3, 5};
inline constexpr MessageType ARENA_CANCEL_READY{3, 6};
inline constexpr MessageType ARENA_CANCEL_MATCH{3, 7};
inline constexpr MessageType ARENA_LEFT_ROOM{3, 8};
inline constexpr MessageType ARENA_ROOM_OPEN_POS{3, 9};
inline constexpr MessageType ARENA_ROOM_CLOSE_POS{3, 10};
inline constexpr MessageType ARENA_ROOM_CHANGE_POS{3, 11};
inline constexpr MessageType ARENA_ADD_PASS{3, 12};
inline constexpr MessageType ARENA_INVITE_LIST{3, 14};
inline constexpr MessageType ARENA_INVITE_USER{3, 15};
inline constexpr MessageType ARENA_RANK_SHOW{3, 18};
inline constexpr MessageType ARENA_NORMAL_ENTER{3, 20};
inline constexpr MessageType OPEN_MEDAL_SHOP{3, 24};
inline constexpr MessageType BUY_MEDAL_ITEM{3, 25};
inline constexpr MessageType GET_RANK_AWARD{3, 26};
inline constexpr MessageType SHADOW_BATTLE_START{3, 27};
/* 23 comes after 27 in the listing, so the last line of a group does not show its highest number. */
inline constexpr MessageType SPORT_AWARD{3, 23};
/* From here on the group is 103, 992 or 100 instead of 3. Code that wants everything in this
   namespace has to cover four groups. */
inline constexpr MessageType ARENA_PUSH_ACTION{103, 300};
inline constexpr MessageType ARENA_PUSH_ROOM_JOIN{103, 301};
inline constexpr MessageType ARENA_PUSH_FIGHT{992, 26};
inline constexpr MessageType INVITE_ACTION{100, 101};
inline constexpr MessageType SHADOW_BATTLE_OPEN{100, 119};
inline constexpr MessageType SHADOW_BATTLE_CLOSE{100, 120};
}

namespace ChatCmd {
inline constexpr MessageType TALKING{10, 1};
/* Has the same command as TALKING and differs only in the group, 110 against 10. */
inline constexpr MessageType PUSH_TALKING{110, 1};
/* Fits both ways of writing a type: each part is well within `std::int32_t`, and the text form
   takes up to nine digits, so "99999-99999" gives this same value. */
inline constexpr MessageType DISCONNECT_CMD{99999, 99999};
}

namespace MailCmd {
inline constexpr MessageType GET_MAIL_LIST{13, 1};
inline constexpr MessageType OPEN_MAIL{13, 2};
inline constexpr MessageType SEND_NEW_MAIL{13, 3};
/* Its text is "13-4", the example in `MessageType`. The dash is at index 2, so "13" becomes `dest`
   and "4" becomes `cmd`, and the result equals this constant. */
inline constexpr MessageType GET_MAIL_REWARD{13, 4};
inline constexpr MessageType DELETE_MAIL{13, 5};
}

namespace FishCmd {
/* Group 24 is spread over nine namespaces of this table, which use the numbers 1 to 40 once each,
   except 30. A number that is missing here may be taken elsewhere: 20 is
   `AdventureCmd::OPEN_LORD_MINE`. */
inline constexpr MessageType FISH_BOX_LIST{24, 15};
inline constexpr MessageType BUY_FISH{24, 16};
inline constexpr MessageType SELL_FISH{24, 17};
inline constexpr MessageType CHECK_FISH_OUT{24, 18};
inline constexpr MessageType FEED_SPEED_UP{24, 19};
inline constexpr MessageType ONE_KEY_MATURE{24, 26};
inline constexpr MessageType DAY_FISH_REWARD{24, 29};
}

namespace AstrologyCmd {
/* Fills the places in group 4 that `CardSetCmd` passes over. The next number, 64, is
   UNDEAD_EXCHANGES there, so this run cannot simply be continued. */
inline constexpr MessageType OPEN_DIVINE_LIST{4, 59};
inline constexpr MessageType DIVINE_DEAL{4, 60};
inline constexpr MessageType UP_TOP{4, 61};
inline constexpr MessageType GET_SKILL_STORE{4, 62};
inline constexpr MessageType BUY_STORE_SKILL{4, 63};
inline constexpr MessageType GET_DIVINE_AWARD{4, 68};
}

namespace AdventureCmd {
/* Has 7, 20 to 25, 34 and 40 of group 24; the stretches between them belong to other namespaces. */
inline constexpr MessageType GET_ADV_TYPE{24, 7};
inline constexpr MessageType OPEN_LORD_MINE{24, 20};
inline constexpr MessageType HIRE_LORD{24, 21};
inline constexpr MessageType GET_LORD_REWARD{24, 22};
inline constexpr MessageType SEE_LOVE_LETTER_GIRL{24, 23};
inline constexpr MessageType GIVE_LOVE_LETTER_GIRL{24, 24};
inline constexpr MessageType SHARE_COMMENT_REWARD{24, 25};
/* `OperatingActivitiesCmd::GET_OPEN_AC` is 24-31. Name and group agree, so in a log line only the
   command, 34 or 31, reveals a mix-up. */
inline constexpr MessageType GET_OPEN_AC{24, 34};
inline constexpr MessageType GET_DAY_FUBEN_PASS{24, 40};
}

namespace ActivityCmd {
/* The two constants here belong to different groups, 19 and 17, each shared with other namespaces. */
inline constexpr MessageType OPEN_ACTIVITY{19, 2};
inline constexpr MessageType EXCHANGE_ACTIVENUM{17, 5};
}

namespace AchievementCmd {
/* Continues group 8 where `TaskCmd` ends, at 4. */
inline constexpr MessageType GET_ACHIEVE_INFO{8, 5};
inline constexpr MessageType GET_ACHIEVE_REWARD{8, 6};
}

namespace WishingCmd {
/* Follows the four numbers of `GoddessRockCmd` in group 24; the next, 7, is in `AdventureCmd`. */
inline constexpr MessageType OPEN_WISH{24, 5};
inline constexpr MessageType BEGIN_WISH{24, 6};
}

namespace SmeltingCmd {
/* Has 8 to 15, 17 and 18 of group 4. The 16 between them is `CardSetCmd::INIT_CARD`, so a test for
   the range 8 to 18 would catch a command from elsewhere. */
inline constexpr MessageType GET_COMPISITE_LIST{4, 8};
inline constexpr MessageType COMPOSITE_NEW_CARD{4, 9};
inline constexpr MessageType OPEN_DECOMPOSITE_LIST{4, 10};
inline constexpr MessageType DECOMPOSITE_CARD{4, 11};
inline constexpr MessageType OPEN_MELTING_LIST{4, 12};
inline constexpr MessageType MELTING_CARD{4, 13};
inline constexpr MessageType MELTING_FORCE_REFLASH{4, 14};
inline constexpr MessageType MELTING_FLASH{4, 15};
inline constexpr MessageType GET_SPECIAL_MELTING_LIST{4, 17};
inline constexpr MessageType SPECIAL_MELTING_LIST{4, 18};
}

namespace LoginRawardCmd {
/* Group 16 has these two types only, and 16-1 and 16-2 are answered separately. */
inline constexpr MessageType LOGIN_AWARD_INFO{16, 1};
inline constexpr MessageType LOGIN_AWARD_GIVE{16, 2};
}

namespace LevyCmd {
/* Group 12 goes on in `SilverMinCmd`, with 3 to 5. */
inline constexpr MessageType COLLECTION_TYPE{12, 1};
inline constexpr MessageType COLLECTION{12, 2};
}

namespace SilverMinCmd {
/* Starts at 3 because 1 and 2 are in `LevyCmd`. Counting from 1 here would give MINE_COLLECTION
   the pair of the COLLECTION there, 12-2. */
inline constexpr MessageType GET_MINE_SILVER{12, 3};
inline constexpr MessageType MINE_COLLECTION{12, 4};
inline constexpr MessageType TEN_MINE_COLLECTION{12, 5};
}

namespace OnlineActivityCmd {
inline constexpr MessageType OPEN_ONLINE_ACTIVITY{19, 3};
/* Group 3 from here on, not 19: with 22 it fills a hole in the numbers of `ArenaCmd`. */
inline constexpr MessageType OPEN_BLUE_DIAMOND_RACE{3, 21};
inline constexpr MessageType BEGAN_TO_DIG{3, 22};
}

namespace GoddessRockCmd {
inline constexpr MessageType OPEN_GODDESS_ROCK{24, 1};
inline constexpr MessageType OPEN_RULE{24, 2};
inline constexpr MessageType CHECK_ORDER{24, 3};
/* `TaskCmd::GET_REWARD` is 8-4. Name and command agree, and only the group separates the two. */
inline constexpr MessageType GET_REWARD{24, 4};
}

namespace TaskCmd {
/* The first number unused in group 8 is 7, not 5, since `AchievementCmd` has 5 and 6. */
inline constexpr MessageType OPEN_MAIN_TASK{8, 1};
inline constexpr MessageType OPEN_DAILY_TASK{8, 2};
inline constexpr MessageType OPEN_ACTIVE_TASK{8, 3};
inline constexpr MessageType GET_REWARD{8, 4};
}

namespace PetCmd {
/* Group 27 runs from 1 to 19 without a gap. The table names no group 26, so the step from 25 in
   `CorpsCmd` is no slip to be closed. */
inline constexpr MessageType GET_PET_INFO{27, 1};
inline constexpr MessageType SET_PET_UP{27, 2};
inline constexpr MessageType GET_PET_FEED_INFO{27, 3};
inline constexpr MessageType PET_FEED{27, 4};
inline constexpr MessageType PET_INHERITANCE{27, 5};
inline constexpr MessageType PET_REINCARNATION{27, 6};
inline constexpr MessageType PET_SKILL_REPLACE{27, 7};
inline constexpr MessageType PET_SKILL_UP{27, 8};
inline constexpr MessageType PET_STORE_INFO{27, 9};
inline constexpr MessageType GET_PET{27, 10};
inline constexpr MessageType REFRESH_FOOD{27, 11};
inline constexpr MessageType GET_FOOD{27, 12};
inline constexpr MessageType ADD_FOOD_NUM{27, 13};
inline constexpr MessageType GET_PET_CHANGE{27, 14};
inline constexpr MessageType GET_PET_BOX{27, 15};
inline constexpr MessageType VIEW_PET_UP_DATA{27, 16};
inline constexpr MessageType GET_PET_SKILL_REBUILD{27, 17};
inline constexpr MessageType GET_SHRIMP{27, 18};
inline constexpr MessageType GET_ALL_FOOD{27, 19};
}

namespace RoleCmd {
/* Shares group 5 with `SmithyCmd`; the two use 1 to 20 once each. The listing begins with 6 and
   then goes back to 1, so look for a number by its value. */
inline constexpr MessageType OPEN_USER_BAG_ITEM{5, 6};
inline constexpr MessageType SET_UP_ITEM{5, 1};
inline constexpr MessageType SET_DOWN_ITEM{5, 2};
inline constexpr MessageType SELL_ONE_ITEM{5, 3};
inline constexpr MessageType BATCH_SELL_ITEM{5, 4};
inline constexpr MessageType SORT_OUT{5, 5};
inline constexpr MessageType EXPAND_BAG{5, 7};
inline constexpr MessageType PRE_CHANGE{5, 12};
inline constexpr MessageType CHANGE_CAREER{5, 13};
inline constexpr MessageType USED_ITEM{5, 14};
inline constexpr MessageType CHARGE_ITEM_TIME{5, 17};
inline constexpr MessageType AP_CARD_CHOOSE{5, 20};
}

namespace TaskChangeCmd {
/* Changing this number without `SceneCmd::NEW_NOTIFICATION` would separate two names that now
   match the same message. */
inline constexpr MessageType TASK_FINISH{100, 106};
}

namespace SkyCityCmd {
inline constexpr MessageType OPEN_SKYTOWER{21, 1};
inline constexpr MessageType OPEN_FORCEINFO{21, 2};
inline constexpr MessageType OPEN_FIGHT{21, 3};
/* A different type from `BattleFinishCmd::SKY_CITY_FINISH`, which is 100-115; a handler for one
   does not hear the other. */
inline constexpr MessageType END_FIGHT{21, 4};
inline constexpr MessageType BUG_REBORN{21, 5};
inline constexpr MessageType RAIDS_PROC{21, 6};
}

namespace VipCmd {
/* `VipRewardCmd::VIP_INFO` is 17-2. Those two namespaces and `ActivityCmd` share group 17, with 1
   to 8 used once each. */
inline constexpr MessageType VIP_INFO{17, 1};
inline constexpr MessageType FIRST_PAY{17, 3};
inline constexpr MessageType GET_FIRST_PAY{17, 4};
inline constexpr MessageType DAY_VIP_INFO{17, 6};
inline constexpr MessageType GET_DAY_REWARD{17, 7};
}

namespace ArenaInfoCmd {
/* The 13 that `ArenaCmd` leaves out between ARENA_ADD_PASS, 12, and ARENA_INVITE_LIST, 14. */
inline constexpr MessageType ARENA_INFO_CHECK_SPORT{3, 13};
}

namespace SmithyCmd {
/* Has 8 to 11, 15, 16, 18 and 19 of group 5; the numbers between, 12 to 14 and 17, are in
   `RoleCmd`. */
inline constexpr MessageType SMITHY_OPEN_STRENGTHEN{5, 8};
inline constexpr MessageType SMITHY_START_STRENGTHEN{5, 9};
inline constexpr MessageType SMITHY_OPEN_MIX{5, 10};
inline constexpr MessageType SMITHY_START_MIX{5, 11};
inline constexpr MessageType GET_STONE_LIST{5, 15};
inline constexpr MessageType BUY_STONE{5, 16};
inline constexpr MessageType GET_ITEM_LIST{5, 18};
inline constexpr MessageType BUY_ITEM{5, 19};
}

namespace PayCmd {
/* Its neighbours 111 and 113 have no name in this table. */
inline constexpr MessageType FINISH_PAY{100, 112};
}

namespace VipRewardCmd {
/* Together with 8 this encloses numbers of `VipCmd` and `ActivityCmd`: a test for the range 2 to 8
   would take in five commands from there. */
inline constexpr MessageType VIP_INFO{17, 2};
inline constexpr MessageType VIP_REFRESH{17, 8};
}

namespace LevyActivityCmd {
/* Group 24, while `LevyCmd`, with a similar name, is group 12. */
inline constexpr MessageType OPEN_COLL_COUNT{24, 8};
inline constexpr MessageType OPEN_COLL_PACKAGE{24, 9};
}

namespace MidasTouchCmd {
inline constexpr MessageType OPEN_MIDAS_TOUCH{24, 13};
inline constexpr MessageType AWARD_MIDAS_TOUCH{24, 14};
/* Far from 13 and 14 because the numbers between are in use: 15 to 19 and 26 in `FishCmd`, 20 to
   25 in `AdventureCmd`. */
inline constexpr MessageType MIDAS_TOUCH_CARD{24, 27};
}

namespace ExploreCmd {
inline constexpr MessageType OPEN_DISCOVERY{24, 10};
inline constexpr MessageType DISCOVERY_PROC{24, 11};
inline constexpr MessageType DISCOVERY_TEN_PROC{24, 12};
/* Not next to the other three: 13 and 14 are in `MidasTouchCmd`. */
inline constexpr MessageType GET_DIS_AWARD{24, 28};
}

namespace OperatingActivitiesCmd {
inline constexpr MessageType GET_OPEN_AC{24, 31};
inline constexpr MessageType GET_OPER_AC_DAYPAY{24, 32};
inline constexpr MessageType GET_DAY_FIRST_PAY{24, 33};
/* Of the numbers passed over here, 34 is in `AdventureCmd`, and 35 and 37 are in
   `AmassRechargeCmd`. */
inline constexpr MessageType GET_ACC_DAYCONSUME_GOLD{24, 36};
inline constexpr MessageType GET_ORDER_SPORT_WIN{24, 38};
inline constexpr MessageType GET_SPORT_WIN{24, 39};
}

namespace AmassRechargeCmd {
/* Listed before 35, yet in a sorted container 24-35 comes first. */
inline constexpr MessageType GET_DAY_CONSUME_GOLD_TOMORROW{24, 37};
inline constexpr MessageType GET_DAY_PAY_GOLD{24, 35};
}

namespace TowerCmd {
/* On the line this is the integer 11 followed by the integer 1, since `encodeFrame` writes `dest`
   before `cmd`. */
inline constexpr MessageType OPEN_BABELTOWER{11, 1};
inline constexpr MessageType PRE_RESET_TOWER_FLOOR{11, 2};
inline constexpr MessageType RESET_TOWER_FLOOR{11, 3};
inline constexpr MessageType RESET_TOWER_NPC{11, 4};
inline constexpr MessageType BUY_TICKET{11, 5};
inline constexpr MessageType BUY_SHOP_ITEM{11, 6};
inline constexpr MessageType FIGHT_TOWER_NPC{11, 7};
inline constexpr MessageType OPEN_TOWER_SHOP{11, 8};
inline constexpr MessageType OPEN_CHANGE_KIT{11, 9};
}

}
