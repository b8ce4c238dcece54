#include "modules/arena/shadow/ArenaShadowBattlePopup.h"
#include "support/SampleWorld.h"

using namespace game;

namespace {

Value shadow(int id, const char* name, const Value& tier) {
    return Value::dictionary({{"userid", 7000 + id},
                              {"rid", id},
                              {"nickname", name},
                              {"score", 20 * id},
                              {"aliases", tier},
                              {"career_id", 50 + id},
                              {"sex", id % 2}});
}

Value offer(std::vector<Value> shadows) {
    const auto list = make<Array>();
    list->items = std::move(shadows);
    return Value(list);
}

struct ShadowBattleTest : SampleWorld {
    ShadowBattleTest() {
        loadAtlases({"hero"});
        popup->addEventListener("shadowBattleStartRequest", EventCallback([this](Event&, const Value& request) {
                                    asked.push_back(request["user_id"].toText() + ' ' + request["rid"].toText());
                                }));
    }
    void show(const Value& shadows) {
        CustomPopUpManager::addDimmed(popup, LayerManager::window());
        popup->setData(shadows);
        player.wait(0.1);
    }

    const Ref<ArenaShadowBattlePopup> popup = make<ArenaShadowBattlePopup>();
    std::vector<std::string> asked;
};

TEST_F(ShadowBattleTest, ThePlayerChoosesAShadowInTime) {
    show(offer({shadow(1, "Odo", 1), shadow(2, "Wilhelmina the Late", "2"), shadow(3, "Bram", 3)}));
    player.savePicture("arena-shadows");
    for (const char* text : {"Have a go", "Deathmatch", "Showdown", "Wilhelmina the Late", "Kill +40 points",
                             "Battle countdown", "30 secs", "select opponent"})
        EXPECT_TRUE(player.sees(text)) << text;
    EXPECT_FALSE(player.sees("close"));

    player.wait(12);
    show(offer({shadow(4, "Ysolde", 9)}));
    player.savePicture("arena-shadow");
    EXPECT_TRUE(player.sees("30 secs"));
    EXPECT_FALSE(player.sees("select opponent"));
    EXPECT_FALSE(player.sees("Odo"));
    player.wait(28);
    player.tap("Challenge");
    EXPECT_EQ(asked, std::vector<std::string>{"7004 4"});
    player.wait(1);
    player.tap("Challenge");
    EXPECT_EQ(asked.size(), 1u) << "too late";
    player.wait(3);
    player.savePicture("arena-shadow-late");
    EXPECT_TRUE(player.sees("0 secs")) << "the server ends the offer";
}

}
