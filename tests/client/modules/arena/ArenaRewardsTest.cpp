#include "modules/arena/rewards/ArenaRewardController.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

Value success(std::initializer_list<std::pair<std::string_view, Value>> fields) {
    const Value reply = Value::dictionary(fields);
    reply.asDictionary()->set("actionResult", Value::dictionary({{"result", 1}, {"msg", ""}}));
    return reply;
}

Value award(const char* title, int silver, int garnets, int medals, const char* item = "") {
    return Value::dictionary(
        {{"awardD", title}, {"awardS", silver}, {"awardG", garnets}, {"awardM", medals}, {"awardE", item}});
}

Value offer(int type, int id, int price, int open, int level = 0) {
    return Value::dictionary(
        {{"shop_type", type}, {"item_id", id}, {"need_money", price}, {"open", open}, {"need_lv", level}});
}

struct ArenaRewardsTest : OnlineWorld {
    ArenaRewardsTest() {
        loadAtlases({"modulesUI2", "modulesUI3", "hero"});
        DataManager::userData->medal = 2600;
        model->initialize();
        win->settle(model.get());
        controller->settle(win.get(), model.get());
        sandbox.answer("3-23", success({{"awardListVO", Value::array({Value::dictionary(
                                                            {{"type_id", 2},
                                                             {"mtime", 1766980800},
                                                             {"active_desc", "Monday"},
                                                             {"award_1", award("Rank 1", 0, 300, 500, "1111082,1")},
                                                             {"award_2", award("Rank 2", 20000, 200, 400, "1111081,1")},
                                                             {"award_3", award("Rank 3-10", 0, 100, 300, "1111081,1")},
                                                             {"award_4", award("Rank 11-50", 10000, 50, 200)},
                                                             {"award_5", award("Rank 51-200", 5000, 0, 100)},
                                                             {"award_6", award("Rank 201-1000", 500, 0, 20)}})})}}));
        sandbox.answer("3-24",
                       success({{"medal", 2600},
                                {"shopListVO",
                                 Value::array({offer(1, 225, 999, 1), offer(1, 238, 1500, 0), offer(1, 311, 25000, 0),
                                               offer(2, 1111081, 1000, 1, 18), offer(2, 1111082, 1234, 0, 50)})}}));
    }
    ~ArenaRewardsTest() override {
        controller->dispose();
        model->dispose();
    }
    void open(ArenaPointWin::Tab tab) {
        model->request("ArenaRankAward");
        player.wait(0.3);
        win->setTabIndex(tab);
        CustomPopUpManager::addDimmed(win, LayerManager::window());
        player.wait(0.5);
    }

    const Ref<ArenaRewardModel> model = make<ArenaRewardModel>();
    const Ref<ArenaPointWin> win = make<ArenaPointWin>();
    const Ref<ArenaRewardController> controller = make<ArenaRewardController>();
};

TEST_F(ArenaRewardsTest, Look) {
    open(ArenaPointWin::Rewards);
    player.savePicture("arena-rewards");
    player.tap("Shop");
    player.wait(0.5);
    player.savePicture("arena-shop");
}

}
