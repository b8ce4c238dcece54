/*
 * Plays actions whose last request the sandbox server carries out without a timely answer, and
 * checks that the screen still comes to show the new state. The constructor brings the game from
 * the start button to the scene; the test then prepares the server's state and walks through a
 * table of cases. Each case opens a module, performs its deeds with act(), sets the fault for the
 * last one, and looks at the screen through sees() and offers(). The cases share one player and
 * one server state, so their order counts.
 */
#include "core/CustomPopUpManager.h"
#include "core/ModuleManager.h"
#include "data/CityKeys.h"
#include "engine/controls/Button.h"
#include "engine/formats/Json.h"
#include "server/SocketManager.h"
#include "support/PlayedGame.h"
#include "ui/windows/Window.h"

using namespace game;

namespace {

struct LostAnswersTest : PlayedGame {
    LostAnswersTest() {
        player->tap("play");
        // The bound is 6000 steps of 0.02, 120 in all; the loop ends sooner once the scene exists.
        for (int i = 0; i < 6000 && !ModuleManager::getModuleByName("scene"); ++i)
            player->wait(0.02);
        player->wait(0.5);
        ModuleManager::closeAllModule();
        // Those whose names a case looks for may talk there, and after midnight it is 00 o'clock.
        for (const char* const part : {CityKeys::chat, "clock"})
            player->find(part)->setVisible(false);
    }

    void open(const char* module, int tab) {
        // Pop-ups left by the previous case go first. Three tries at most, so one that refuses to
        // close cannot hang the run.
        for (int i = 0; i < 3 && CustomPopUpManager::hasPopUps(CustomPopUpManager::stage()); ++i)
            player->pressBack();
        ModuleManager::closeAllModule();
        View* const view = ModuleManager::openByName(module, false)->view();
        player->wait(1);
        // The tab matters only for a Window with a tab bar; for other views the number has no
        // effect.
        if (auto* const window = dynamic_cast<game::Window*>(view); window && window->tabBar())
            window->setTabIndex(tab);
        player->wait(0.7);
    }
    /// "What" is tapped, "what>where" dragged, "x,y" is a place, and "=text" is typed.
    void act(const std::string& deed) {
        double x = 0;
        double y = 0;
        // The order of these tests decides. Typed text comes first, so it may hold '>' or ','. A
        // place needs both numbers: "246,630" yields 2 and is tapped at that spot, while "120" or
        // "140/200" yields 1 and is tapped by name. The deed must not be empty, since front() is
        // read at once.
        if (deed.front() == '=')
            player->type(deed.substr(1));
        else if (const auto arrow = deed.find('>'); arrow != deed.npos)
            player->drag(deed.substr(0, arrow), deed.substr(arrow + 1));
        else if (std::sscanf(deed.c_str(), "%lf,%lf", &x, &y) == 2)
            player->tapAt(x, y);
        else
            player->tap(deed);
        player->wait(0.7);
    }
    /// It is there, and can be pressed if it is a button.
    bool offers(const char* what) const {
        // An empty name gives false, which is how a case without an ended text passes its check.
        DisplayObject* const found = *what ? player->find(what) : nullptr;
        DisplayObject* part = found;
        // The name may belong to a label inside a button, so the search climbs to the nearest
        // Button, starting with the object itself. "Accept" inside a disabled button thus counts
        // as not offered, while a thing outside any button counts as soon as it is found.
        while (part && !dynamic_cast<Button*>(part))
            part = part->parent();
        return part ? static_cast<Button*>(part)->isEnabled() : found != nullptr;
    }
    void ask(MessageType type, const char* data) {
        SocketManager::sendMessage(type, json::parse(data));
        player->wait(0.3);
    }
};

/// The server does what was asked, and nobody hears of it.
TEST_F(LostAnswersTest, TheScreenShowsHowThingsStandAllTheSame) {
    const std::pair<const char*, const char*> beginnings[] = {
        {"deeds.parcels", "1"},
        {"player.first_pay_flag.flag", "1"},
        {"player.gold", "50000"},
        {"player.silver", "900000"},
        {"packs.shards.cur_num", "40"},
        // It is sure to be reborn.
        {"pets.owned.2.bonus", "100"},
    };
    for (const auto& [path, value] : beginnings)
        sandbox.state().set(path, json::parse(value));
    // The legion has to exist before an applicant is put into it. The corps cases work on this
    // legion until one of them disbands it.
    ask(CorpsCmd::CREATE_CORPS, R"({"family_name": "Test Pilots"})");
    ask(CorpsCmd::CREATE_CORPS_BADGE, R"({"desc": "We fall well.", "hnum": 3})");
    sandbox.state().set("guild.own.applicants", json::parse("[71060]"));
    // A little honour comes by itself every ten minutes.
    sandbox.state().set("player.sum_score", 5250);

    struct Case {
        const char* module;
        int tab;
        /// The last one asks in vain.
        std::vector<const char*> deeds;
        MessageType type;
        /// What the screen shows then.
        const char* shown;
        /// What it does not show, or not to be pressed.
        const char* ended = "";
        /// What the player has to press before he can leave.
        const char* end = nullptr;
    };
    // The cases run from top to bottom and build on each other. Those of CardSet switch to
    // Drizzle, create Soup from there, then delete Soup. One corps case disbands the legion, the
    // next creates another, and the one after disbands that before it creates its own. A new case
    // has to fit the state left by those above it.
    const Case cases[] = {
        {"mail", 0, {"Found", "Accept"}, MailCmd::GET_MAIL_REWARD, "You left these on the anvil", "Accept"},
        {"mail", 0, {"Soup?", "Delete"}, MailCmd::DELETE_MAIL, "Found", "Soup?"},
        {"task", 0, {"Post!", "Collect"}, TaskCmd::GET_REWARD, "Daily Exercise", "Post!"},
        {"achievement", 0, {"Longer Steps", "Reached"}, AchievementCmd::GET_ACHIEVE_REWARD, "Longer Steps", "Reached"},
        {"payReward", 0, {"Collect"}, VipCmd::GET_FIRST_PAY, "Marlow", "Collect"},
        {"corps", 2, {"Donate", "Modest gift"}, CorpsCmd::FAMILY_DEVOTE_TECH, "Donated", "Donate"},
        {"corps", 4, {"Draw 1x"}, CorpsCmd::FAMILY_DAY_CHOOSE, "Draws left today: 19"},
        {"corps", 5, {"120", "OK"}, CorpsCmd::FAMILY_BUY_SHOP, "520", "Quantity:"},
        {"corps", 1, {"Applicants", "All Reject"}, CorpsCmd::REFUSE_APPLY, "All Reject", "Toby Oatcake"},
        {"pet", 1, {"Retreat"}, PetCmd::SET_PET_UP, "Combat", "Retreat"},
        {"pet", 1, {"pet5", "Feed", "Feed 10x"}, PetCmd::PET_FEED, "10/50"},
        {"pet",
         1,
         {"pet3", "Merge", "pet4>petToMerge", "Begin Merging", "OK"},
         PetCmd::PET_INHERITANCE,
         "Lvl. 27",
         "pet4"},
        {"pet",
         2,
         {"pet3>rebirthBoard", "pet5>rebirthBoard", "Offer"},
         PetCmd::PET_REINCARNATION,
         "Drag pets that you want to rebirth"},
        {"alchemy", 0, {"Hide II\nRally II", "Confirm dissolve"}, CardSetCmd::CARD_EXP_DISPEL, "690", "1 card"},
        {"alchemy", 1, {"Hide I\nRally I>Current", "Begin"}, CardSetCmd::CARD_EVOLUTION, "570"},
        {"alchemy", 3, {"Rally III\nKeen III\nTithe>Card", "Restore"}, CardSetCmd::CARD_REDUCTION_PRO, "0%", "100%"},
        {"alchemy", 4, {"Force refresh", "OK"}, SmeltingCmd::MELTING_FORCE_REFLASH, "4000", "1800"},
        {"smithy",
         0,
         {"+3", "Add", "14", "Add", "*130%", "enchant"},
         SmithyCmd::SMITHY_START_STRENGTHEN,
         "+4",
         "87.00%"},
        {"smithy", 0, {"Buy Materials", "Clear Sigil", "buy"}, SmithyCmd::BUY_STONE, "14", "buy"},
        {"rankArena",
         0,
         {"enterRankArena", "openRankArenaShop", "150", "OK"},
         RankArenaCmd::ATHLETICS_BUY_SHOP,
         "5.0",
         "Quantity:"},
        {"rankArena", 0, {"enterRankArena", "buyChallenge", "Buy"}, RankArenaCmd::ATHLETICS_BUY_VIP_NUM, "8/10"},
        {"friendShip", 1, {"All Reject"}, FriendShipCmd::BATCH_REJECT, "All Reject", "Hob Nettlewick"},
        {"friendShip", 2, {"Add All"}, FriendShipCmd::BATCH_ADD, "Add All", "Captain Drizzle"},
        {"tower", 0, {"Spire Shop", "120", "OK"}, TowerCmd::BUY_SHOP_ITEM, "530", "Quantity:"},
        {"map", 0, {"246,630", "140/200", "Buy"}, MapCmd::BUY_ORESERS, "Requires：149"},
        {"map", 0, {"246,630", "starChest", "650,388", "OK"}, MapCmd::CHANGE_CARD, "12", "24"},
        {"corps",
         6,
         {"Marlow", "495,283", "Give", "Max", "OK", "Confirm"},
         CorpsCmd::GIVE_ITEM_PLAYER,
         "23/40",
         "Confirm"},
        {"corps", 1, {"Disband", "OK"}, CorpsCmd::GET_OUT_FAMILY, "Create", "Disband"},
        {"corps",
         0,
         {"Create", "corps_qingshurujuntuan", "=Tea Society", "OK"},
         CorpsCmd::CREATE_CORPS,
         "Choose your Legion Emblem",
         "Create",
         "OK"},
        {"corps",
         1,
         {"Disband", "OK", "Create", "corps_qingshurujuntuan", "=Tea Party", "OK", "OK"},
         CorpsCmd::CREATE_CORPS_BADGE,
         "Tea Party",
         "Create"},
        {"CardSet", 0, {"Harbour", "Drizzle", "OK"}, CardSetCmd::CHANGE_KIT, "Drizzle", "Harbour"},
        {"CardSet", 0, {"Drizzle", "New", "=Soup", "OK"}, CardSetCmd::CREATE_NEW_KIT, "Soup", "Balm II"},
        {"CardSet", 0, {"Soup", "Delete", "OK"}, CardSetCmd::DELETE_KIT, "Return I", "Soup"},
        {"CardSet", 0, {"Auto deck", "OK"}, CardSetCmd::AUTO_CHOOSE_CARD, "Thorns II"},
        {"shop", 0, {"5000"}, CardSetCmd::TEAR_PACKAGE, "5000", "46.4"},
        {"shop", 0, {"540"}, CardSetCmd::TEAR_TEN_PACKAGE, "540", "Buy 10x again"},
        // The first tap stops the tabs, which still run.
        {"activities",
         0,
         {"tradeConversion>activity", "levyActivity>midasTouch", "undeadTearPackage", "undeadTearPackage", "Exchange"},
         CardSetCmd::UNDEAD_EXCHANGES,
         "You have 10 shards"},
        {"role", 0, {"Change", "Mage", "Confirm", "OK"}, RoleCmd::CHANGE_CAREER, "Mage", "Confirm"},
        {"cardSchool", 1, {"collect/reward-box", "Collect"}, CardSetCmd::GET_COLLEGE_AWARD, "×20000", "×5000"},
        {"Fish", 0, {"Buy"}, FishCmd::BUY_FISH, "00:5"},
        {"Fish", 0, {"oneRipe", "Buy"}, FishCmd::ONE_KEY_MATURE, "200", "00:"},
        {"skyCity", 0, {"Mastery 60", "OK"}, SkyCityCmd::OPEN_FORCEINFO, "Begin", "Mastery 60"},
    };
    for (const Case& each : cases) {
        // Several cases share a module, so the request's text is added to tell their messages and
        // pictures apart.
        const std::string place = std::string(each.module) + ' ' + each.type.text();
        open(each.module, each.tab);
        // Requests sent while the module opens are dropped here, so that the count below covers
        // the deeds alone.
        sandbox.forgetReceived();
        for (const char* const deed : each.deeds) {
            // This compares addresses, not texts, and equal literals may share one. Where a case
            // ends with "OK", "OK", the fault may thus be set at an earlier "OK"; it is set for
            // each.type alone, so the CREATE_CORPS request before it is still answered.
            if (deed == each.deeds.back())
                sandbox.misbehave(each.type, sandbox::Fault::Late);
            act(deed);
        }
        // A count of one means that the deeds sent the request and did not repeat it. The checks
        // are EXPECT, so a failing case does not keep the later ones from running.
        EXPECT_EQ(sandbox.received(each.type).size(), 1u) << place;
        pass(20);
        player->wait(1);
        player->savePicture("lost-answer-" + place);
        EXPECT_TRUE(player->sees(each.shown)) << place;
        EXPECT_FALSE(offers(each.ended)) << place;
        // The fault is lifted first, so that the closing deed and the next case meet a server that
        // answers again.
        sandbox.behave();
        if (each.end)
            act(each.end);
    }
}

}
