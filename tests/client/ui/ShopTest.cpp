/*
 * Plays through buying: a shop with pages of offers, the window that asks for a quantity, a shop
 * embedded in another window, a popup for paid actions, and the task list. Windows do not buy
 * anything themselves but send events with their data, which the tests collect and compare. The
 * quantity runs from one to what the player's money allows, and this limit is checked both inside
 * the shop and in the quantity window alone. The owner, not the window, closes it after a
 * purchase.
 */
#include "core/CustomPopUpManager.h"
#include "engine/controls/Keyboard.h"
#include "engine/lists/LinearLayout.h"
#include "support/SampleWorld.h"
#include "ui/controls/Parts.h"
#include "ui/lists/TaskListItemRenderer.h"
#include "ui/shop/ShopItemRenderer.h"
#include "ui/shop/TowerShopWin.h"
#include "ui/shop/TradePopup.h"

using namespace game;

namespace {

struct ShopTest : SampleWorld {
    // Fills just one of the three records, chosen by the kind; what is neither card nor item is
    // looked up as a pet. The calls below pass 1 with card ids, 2 with item ids and 3 with pet
    // ids.
    static Ref<TowerShopItemData> offer(int kind, int id, int price, int level = 0) {
        auto data = make<TowerShopItemData>();
        data->shop_type = kind;
        data->item_id = id;
        data->need_money = price;
        data->need_lv = level;
        if (kind == TowerShopItemData::CARD)
            data->cardItemData = DataManager::getCardByID(id);
        else if (kind == TowerShopItemData::ITEM)
            data->equipItemData = DataManager::getItemByID(id);
        else
            data->petItemData = DataManager::getPetByID(id);
        return data;
    }

    // Makes eleven offers, four of different kinds plus seven cards, enough for a second page.
    Ref<TowerShopWin> open(int money) {
        auto shop = make<TowerShopWin>();
        std::vector<Value> offers = {offer(1, 3, 120), offer(2, 1111001, 1500, 30), offer(3, 1001, 12345, 20),
                                     offer(1, 71, 0)};
        for (const int id : {1, 2, 3, 17, 71, 72, 73})
            offers.emplace_back(offer(1, id, id * 10));
        shop->setOffers(make<Collection>(offers));
        // Despite its name, this sets the money the player can spend, not the cost of an offer.
        // The quantity limit is derived from it.
        shop->buyWinState().setPrice(money);
        LayerManager::window()->addChild(shop);
        shop->clTowerGold()->setText("1000");
        player.wait(2);
        return shop;
    }
};

TEST_F(ShopTest, BuysWhatThePlayerAskedFor) {
    const Ref<TowerShopWin> shop = open(1000);
    player.savePicture("shop");
    EXPECT_TRUE(player.sees("1 / 2"));
    EXPECT_TRUE(player.sees("1.5k"));
    // Collects the events in the order they are sent, so that the price request can be told from
    // the purchase.
    std::vector<std::pair<std::string, Value>> sent;
    for (const char* type : {"getShopItemPrice", "buyShopItem", "closeShopWin"})
        LayerManager::window()->addEventListener(
            type, EventCallback([&sent](Event& event) { sent.emplace_back(event.type, event.data); }));

    // The price text is unique among the offers, so tapping it picks the first one, card 3.
    player.tap("120");
    player.wait(0.1);
    player.savePicture("how many to buy");
    player.tapAt(shop->buyWinState().x() + 210, shop->buyWinState().y() + 100);
    player.type("3");
    // Imitates a held Enter key. Only the first press may send anything: one price request and one
    // purchase, two events in all.
    for (int i = 0; i < 3; ++i)
        Keyboard::key(Keyboard::Key::Enter);
    ASSERT_EQ(sent.size(), 2u) << "a held key buys once";
    // Three pieces at 120 each make 360.
    EXPECT_EQ(sent[0], std::make_pair(std::string("getShopItemPrice"), Value(360)));
    EXPECT_EQ(sent[1].second["num"], Value(3));
    EXPECT_EQ(sent[1].second["item_id"], Value(3));
    EXPECT_TRUE(player.sees("Quantity:")) << "the owner closes it when the server has answered";

    player.tapAt(shop->buyWinState().x() + 210, shop->buyWinState().y() + 100);
    player.type("99");
    player.wait(0.1);
    // Of the 99 typed, 8 remain: 8 * 120 = 960 fits into 1000, while 9 would cost 1080.
    EXPECT_TRUE(player.sees("Requires 960")) << "eight are all that he can pay";
    player.tap("OK");
    EXPECT_EQ(sent.back().second["num"], Value(8));
    // Stands for the owner, who closes the quantity window once the server has answered.
    shop->comfirmRemove();
    EXPECT_FALSE(player.sees("Quantity:"));
}

/// Sells for garnets within another window.
class PageShop : public TowerShopWin {
public:
    PageShop() {
        // Page mode gives the shop a size within its parent, and the purse is bound to the
        // player's gold, so no test has to set the money by hand.
        showAsPage(900, 540);
        setPurse({.caption = "Garnets:", .icon = "red-diamond", .currency = &UserData::gold});
    }
};

TEST_F(ShopTest, APageShopHasNoFrameAndKnowsThePlayersMoney) {
    DataManager::userData->gold = 300;
    const auto around = make<game::Window>();
    LayerManager::window()->addChild(around);
    const Ref<PageShop> shop = put(*around, make<PageShop>(), 30, 70);
    std::vector<Value> offers;
    for (const int id : {1, 17, 71, 208, 1, 17, 71, 208, 1, 17})
        offers.emplace_back(offer(1, id, 100));
    shop->setOffers(make<Collection>(offers));
    player.wait(1);
    player.savePicture("shop as a page");
    EXPECT_TRUE(player.sees("1 / 2"));
    EXPECT_TRUE(player.sees("300"));
    player.tap("100");
    player.wait(0.1);
    // The gold changes while the quantity window is open. Max must use the new value: 500 / 100 =
    // 5, not the 3 that the old 300 would give.
    DataManager::userData->updateValue("gold", 500);
    player.tap("Max");
    EXPECT_TRUE(player.sees("5"));
}

TEST_F(ShopTest, CountsFromOneToWhatCanBePaid) {
    struct Case {
        int money, price;
        const char *typed, *left, *most;
    };
    // The limit is money divided by price, rounded down, but at least one: 250 / 100 gives 2, and
    // 50 / 100 gives 1 instead of 0. An empty field or a zero also becomes 1. A price of 0 sets no
    // such limit, so 9999 stays.
    for (const Case& one : {Case{1000, 100, "25", "10", "10"},
                            {250, 100, "9", "2", "2"},
                            {50, 100, "5", "1", "1"},
                            {1000, 100, "", "1", "10"},
                            {1000, 100, "0", "1", "10"},
                            {1000, 100, "7", "7", "10"},
                            {0, 0, "9999", "9999", "9999"}}) {
        const auto window = make<TowerShopBuyWin>();
        window->setPrice(one.money);
        window->setData(Value::dictionary({{"need_money", one.price}}));
        CustomPopUpManager::addPopUp(window);
        player.wait(0.1);
        // Counts texts that are equal as a whole, so that a 1 is not found inside a 10.
        const auto shown = [&] { return std::ranges::count(player.texts(), one.left) > 0; };
        player.tapAt(window->x() + 210, window->y() + 100);
        if (*one.typed)
            player.type(one.typed);
        // Tapping elsewhere leaves the input field, and the number is read after that.
        player.tapAt(5, 5);
        EXPECT_TRUE(shown()) << one.money << " " << one.price << " " << one.typed;
        player.tap("Max");
        player.wait(0.1);
        EXPECT_TRUE(std::ranges::count(player.texts(), one.most)) << one.money << " " << one.price;
        // Each round has its own window. Left open, it would offer a second Max button and stale
        // numbers to the next round.
        CustomPopUpManager::removePopUp(window.get());
    }
}

TEST_F(ShopTest, ClosingGoesBackToTheFirstPage) {
    const Ref<TowerShopWin> shop = open(1000);
    player.swipe({800, 300}, {200, 300});
    player.wait(2);
    EXPECT_TRUE(player.sees("2 / 2"));
    // The swipe begins and ends on offers, which would open a tip if it were taken for a tap.
    EXPECT_FALSE(player.sees("Ability")) << "a scroll opens no tip";
    bool isClosed = false;
    shop->addEventListener("closeShopWin", EventCallback([&] { isClosed = true; }));
    player.tapAt(shop->closeButton()->x() + 10, shop->closeButton()->y() + 10);
    EXPECT_TRUE(isClosed);
    // Shows the same object again, not a new shop, so the first page can only come from a reset on
    // closing or reopening.
    LayerManager::window()->addChild(shop);
    player.wait(2);
    EXPECT_TRUE(player.sees("1 / 2"));
}

TEST_F(ShopTest, AsksBeforeAPaidAction) {
    const auto popup = make<TradePopup>();
    std::vector<Value> sent;
    popup->addEventListener("addNum", EventCallback([&](Event& event) { sent.push_back(event.data); }));
    // The data is handed back unchanged in the event named here, which tells the listener what was
    // agreed to.
    const TradePopup::Question question{.desc = "Another escort attempt",
                                        .price = "50",
                                        .confirm = "Buy?",
                                        .btnLabel = "Yes",
                                        .event = "addNum",
                                        .data = 7,
                                        .priceType = "S"};
    // One popup serves both rounds, and each button closes it. Only the confirming one sends the
    // event, so exactly one 7 is expected at the end.
    for (const char* answer : {"Yes", "Exit"}) {
        CustomPopUpManager::addPopUp(popup, LayerManager::window(), true, true,
                                     &CustomPopUpManager::blackOverlayFactory);
        popup->show(question);
        player.wait(0.1);
        player.savePicture("paid action");
        player.tap(answer);
        EXPECT_FALSE(player.sees("Another escort"));
    }
    EXPECT_EQ(sent, std::vector<Value>{7});
}

TEST_F(ShopTest, ListsTasks) {
    std::vector<Value> tasks;
    for (const Ref<TaskData> task : DataManager::tables.taskMap) {
        // The number of tasks added so far is the index of this one, which gives the states 2, 1,
        // 1, 2 and so on. They are written into the shared task records, not into copies.
        task->task_status = tasks.size() % 3 == 0 ? 2 : 1;
        tasks.emplace_back(task);
    }
    const auto list = make<List>();
    list->setLayout(make<VerticalLayout>(5));
    list->setCellFactory([] { return make<TaskListItemRenderer>(); });
    list->setDataProvider(make<Collection>(tasks));
    list->setPosition(40, 40);
    list->setSize(280, 500);
    LayerManager::window()->addChild(list);
    player.wait(0.1);
    player.tap("Something in the Reeds");
    player.wait(0.1);
    // Tapping the title selects the row, here the second task in the order of the task map.
    EXPECT_EQ(list->selectedIndex(), 1);
    player.savePicture("task list");
}

}
