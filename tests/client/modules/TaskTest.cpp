/*
 * Runs the task window and the links behind its go button against a simulated server. A test
 * queues canned replies, opens the module through the fixture, taps like a player, and then
 * compares the screen with the requests that were sent. The links leave their result in the shared
 * FeatureLinks state, which outlives a window and therefore has to be reset between cases. Modules
 * that a link can lead to are replaced by empty windows, so that only the choice of the target is
 * tested.
 */
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/task/TaskGoto.h"
#include "modules/task/TaskModule.h"
#include "support/OnlineWorld.h"
#include "ui/loading/LoadServiceBar.h"
#include "ui/rewards/RewardListTip.h"

using namespace game;

namespace {

// Has no model and a plain window, which is enough for ModuleManager to show it and for a test to
// tell which name was opened.
struct Destination : ModuleOf<void, game::Window> {};

struct TaskTest : OnlineWorld {
    TaskTest() {
        for (const char* name : {"scene", "map", "rankArena", "CardSet", "role"})
            factories[name] = &ModuleManager::create<Destination>;
        ModuleManager::setFactories(factories);
        // Keeps the flag of the latest event. The badge starts at 1, so a 0 can only have come
        // from an event.
        ModuleManager::registerModule("scene")->addEventListener(
            "UpdateNavition", EventCallback([this](Event&, const Value& mark) { badge = mark["flag"].toInt(); }));
    }

    static Value reward(const char* type, int num, int id = 0) {
        return Value::dictionary({{"type", type}, {"id", id}, {"num", num}});
    }
    // One number serves as both id and task_id. Status 2 is used for a task whose reward can be
    // collected, status 1 for one still to be done.
    static Value task(int id, int status, std::vector<Value> rewards = {}) {
        return Value::dictionary(
            {{"id", id}, {"task_id", id}, {"task_status", status}, {"task_reward", Value::array(std::move(rewards))}});
    }
    void open(std::vector<Value> tasks) {
        // Closing first makes a repeated call begin with a fresh window, and the reply is queued
        // before opening because opening asks for it.
        ModuleManager::closeAllModule();
        sandbox.answer(TaskCmd::OPEN_MAIN_TASK, Value::dictionary({{"mainTaskVO", Value::array(std::move(tasks))}}));
        module = ModuleManager::openByClass<TaskModule>(false);
        player.wait(0.6);
    }
    // Needs open() first: the module pointer is null until then.
    TaskView& view() { return *static_cast<TaskView*>(module->view()); }

    std::map<std::string, ModuleManager::Factory> factories;
    Module* module = nullptr;
    int badge = 1;
};

// The order of the list does not decide between a main and a side task. Task 1 is shown although
// 107 is listed before it, but gives way to 106 when only 106 has its reward.
TEST_F(TaskTest, TheFirstRewardIsShownFirst) {
    const struct {
        const char* what;
        std::vector<Value> tasks;
        const char* goal;
    } cases[] = {
        {"a side task has its reward", {task(1, 1), task(106, 2)}, "Collect one mail attachment"},
        {"both have", {task(1, 2), task(106, 2)}, "Beat The Turnip Gate"},
        {"none has", {task(107, 1), task(1, 1)}, "Beat The Turnip Gate"},
        {"there are side tasks only", {task(107, 1), task(106, 2)}, "Send one chat message"},
        {"unknown ones", {task(9999, 2)}, nullptr},
        {"nothing to do", {}, nullptr},
    };
    for (const auto& [what, tasks, goal] : cases) {
        open(tasks);
        player.savePicture("task");
        // A case without a goal must show none of the three texts, so a wrong task cannot pass as
        // an empty window.
        const bool isEmpty = !player.sees("Beat The Turnip Gate") && !player.sees("Collect one mail attachment") &&
                             !player.sees("Send one chat message");
        EXPECT_TRUE(goal ? player.sees(goal) : isEmpty) << what;
        EXPECT_EQ(player.sees("btnGoto"), goal != nullptr) << what;
        // The button matters only without a goal; with one, the left side already makes the check
        // true.
        EXPECT_TRUE(goal || !view().taskDescriptionCanvas()->btnTaskReward()->isEnabled()) << what;
    }
}

TEST_F(TaskTest, ARewardIsCollectedOnce) {
    // Two entries of one type have to be merged: S 100 and S 50 appear as ×150, while B and the
    // item keep ×7 and ×3.
    open({task(1, 2, {reward("S", 100), reward("S", 50), reward("B", 7), reward("item", 3, 1111058)}), task(2, 1)});
    player.savePicture("task-reward");
    sandbox.answer(TaskCmd::GET_REWARD, Value::dictionary({{"result", 0}, {"msg", "Not today."}}));
    player.tap("Collect");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Not today."));
    // The one request is from opening the window; a refusal must not load the list again.
    EXPECT_EQ(asked(TaskCmd::OPEN_MAIN_TASK), 1u);
    player.wait(3);
    sandbox.answer(TaskCmd::GET_REWARD, Value::dictionary({{"result", 1}}));
    // The reply is held until release(), so the next tap on Collect falls into the time when the
    // request is still open.
    sandbox.misbehave(TaskCmd::GET_REWARD, sandbox::Fault::Late);
    player.tap("Collect");
    player.wait(0.2);
    // Other messages take the waiting box away.
    LoadServiceBar::instance().hide();
    player.tap("Collect");
    sandbox.release();
    player.wait(0.5);
    player.savePicture("task-collected");
    // The refused request and the accepted one make two. The tap during the held reply adds none.
    EXPECT_EQ(asked(TaskCmd::GET_REWARD), 2u);
    EXPECT_EQ(last(TaskCmd::GET_REWARD)["task_id"].toInt(), 1);
    EXPECT_TRUE(player.sees("×150"));
    EXPECT_TRUE(player.sees("×7"));
    EXPECT_TRUE(player.sees("×3"));
    EXPECT_EQ(asked(TaskCmd::OPEN_MAIN_TASK), 2u);
    RewardListTip::close();
    // Collecting alone does not touch the badge; the event comes when the window closes.
    EXPECT_EQ(badge, 1);
    player.tap("close");
    player.wait(0.2);
    EXPECT_EQ(badge, 0);
}

TEST_F(TaskTest, GoLeadsToWhereTheTaskIsDone) {
    open({task(7, 1)});
    player.tap("btnGoto");
    player.wait(0.3);
    // Following the link also takes the player out of the task window, so the badge is updated
    // here as it is by the close button.
    EXPECT_EQ(badge, 0);
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("map"));
    EXPECT_EQ(FeatureLinks::current().mapId, 160002);

    using Map = FeatureLinks::MapOpening;
    using Arena = FeatureLinks::RankArenaOpening;
    // The defaults equal the state set before each link, so a case that leaves a field out demands
    // that the link does not touch it. For example "rankArena|5" must keep 5, Encounter and true,
    // whereas "map|" sets the chapter to 0 and plain "map" leaves it at 5.
    const struct {
        const char* link;
        const char* module;
        Map map = Map::None;
        int chapter = 5;
        Arena arena = Arena::Encounter;
        bool isDeckList = true;
    } cases[] = {
        {"map|160001", "map", Map::Chapter, 160001},
        {"map|", "map", Map::Chapter, 0},
        {"map", "map", Map::Newest},
        {"rankArena", "rankArena", Map::None, 5, Arena::Choice},
        {"rankArena|1", "rankArena", Map::None, 5, Arena::Ladder},
        {"rankArena|4", "rankArena", Map::None, 5, Arena::Rewards},
        {"rankArena|5", "rankArena"},
        {"cardSet|2", "CardSet"},
        {"cardSet", "CardSet", Map::None, 5, Arena::Encounter, false},
        {"role|3", "role"},
        {"", nullptr},
        {"moon", nullptr},
    };
    for (const auto& [link, module, map, chapter, arena, isDeckList] : cases) {
        SCOPED_TRACE(link);
        ModuleManager::closeAllModule();
        // The state is shared by all links, and without this reset a value from the previous case
        // could make the next one pass or fail.
        FeatureLinks::current() = {
            .mapOpening = Map::None, .mapId = 5, .rankArenaOpening = Arena::Encounter, .isDeckListOpening = true};
        TaskGoto::go(link);
        const FeatureLinks& links = FeatureLinks::current();
        // An empty or unknown link must open nothing, which shows as a null window.
        EXPECT_EQ(ModuleManager::showingWindow(), module ? ModuleManager::getViewByName(module) : nullptr);
        EXPECT_EQ(links.mapOpening, map);
        EXPECT_EQ(links.mapId, chapter);
        EXPECT_EQ(links.rankArenaOpening, arena);
        EXPECT_EQ(links.isDeckListOpening, isDeckList);
    }
}

}
