#include "core/SoundManager.h"
#include "data/BattleInfoData.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/arena/ArenaModule.h"
#include "modules/battle/BattleModule.h"
#include "modules/copy/CopyModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

constexpr int other = 70001;

/// The encounter arena, whose server says what the test wants.
struct EncounterTest : OnlineWorld {
    EncounterTest() {
        loadAtlases({"hero", "effect", "modulesUI2", "modulesUI3"});
        SoundManager::init(0, 0);
        ModuleManager::setFactories({{"battle", &ModuleManager::create<BattleModule>}});
        ModuleManager::registerModule<CopyModule>();
        module = ModuleManager::registerModule<ArenaModule>();
        DataManager::isMultiuser = 1;

        const auto row = [](int id, const char* owner, int players, const char* type, const char* status) {
            return Value::dictionary({{"id", id},
                                      {"roomType", type},
                                      {"curNum", players},
                                      {"maxNum", 2},
                                      {"ownerName", owner},
                                      {"ownerLevel", 20 + id},
                                      {"roomStatus", status}});
        };
        sandbox.answer("3-1",
                       Value::dictionary(
                           {{"curActiveNum", 3},
                            {"maxActiveNum", 10},
                            {"roomList", Value::array({row(11, "Wenna", 1, "1", "0"), row(12, "Tam", 2, "2", "1")})}}));
        for (const char* message : {"3-3", "3-5", "3-6", "3-7", "3-8", "3-9", "3-10", "3-11"})
            sandbox.answer(message, Value::dictionary({{"result", 1}, {"msg", ""}}));
        sandbox.answer("3-18", Value::dictionary({{"myRank", 42}, {"myScore", 1337}, {"rankUnits", Value::array()}}));
        answerRoom(self());
    }
    ~EncounterTest() override {
        ModuleManager::removeAll();
        ModuleManager::setFactories({});
        BattleInfoData::current() = {};
        FeatureLinks::current() = {};
        DataManager::isMultiuser = 0;
    }

    static int self() { return DataManager::userData->id; }
    Value roomOf(int owner) {
        const auto entry = [owner](int userId, const char* name, int career) {
            return Value::dictionary({{"userId", userId},
                                      {"userName", name},
                                      {"career", career},
                                      {"sex", 1},
                                      {"userLevel", 30},
                                      {"isOwner", userId == owner},
                                      {"ready", 0},
                                      {"curActiveNum", 2},
                                      {"curJingNum", 5},
                                      {"maxJingNum", 3}});
        };
        const Value own = entry(self(), "Marlow", 51);
        const Value users =
            owner == self() ? Value::array({own, entry(-1, "", 0)}) : Value::array({entry(other, "Wenna", 52), own});
        return Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}, {"msg", ""}})},
                                  {"smallRoom", Value::dictionary({{"copyId", 2},
                                                                   {"roomId", 31},
                                                                   {"state", 0},
                                                                   {"starttime", "18:00"},
                                                                   {"enttime", "20:00"},
                                                                   {"userList", users}})}});
    }
    void answerRoom(int owner) {
        sandbox.answer("3-2", roomOf(owner));
        sandbox.answer("3-4", roomOf(owner));
    }
    void tell(int action, int userId = 0, int pos = 0, int posTarget = 0) {
        sandbox.push("103-300", Value::dictionary(
                                    {{"action", action}, {"userId", userId}, {"pos", pos}, {"posTarget", posTarget}}));
        player.wait(0.3);
    }
    void open() {
        ModuleManager::openByView(module->view(), false);
        player.wait(0.5);
    }
    Room& room() { return *static_cast<ArenaModel*>(module->model())->room(); }

    ArenaModule* module = nullptr;
};

TEST_F(EncounterTest, ARoomIsMadeAndLeft) {
    open();
    player.tap("Create");
    player.wait(0.3);
    player.tap("2V2");
    player.tap("OK");
    ASSERT_TRUE(player.waitFor("My Points: 1337"));
    EXPECT_EQ(sandbox.received("3-2").back()["match"].toInt(), 2);
    EXPECT_EQ(DataManager::userData->room_flag, 2);

    player.tap("Begin");
    player.wait(0.3);
    tell(RoomAction::STARTED);
    player.wait(3);
    EXPECT_TRUE(player.sees("3"));
    player.tap("close");
    EXPECT_TRUE(player.waitFor("You're already matched or Ready!"));
    player.wait(2);
    player.tap("Cancel");
    player.wait(0.3);
    EXPECT_EQ(BattleInfoData::current().sceneID, 0);
    EXPECT_TRUE(player.sees("Cancel")) << "until the server says so";
    tell(RoomAction::WAITING);
    EXPECT_TRUE(player.sees("Begin"));

    player.tap("close");
    EXPECT_TRUE(player.waitFor("Quick Join"));
    EXPECT_EQ(DataManager::userData->room_flag, 0);
}

}
