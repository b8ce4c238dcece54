/*
 * Drives the battle's panels against made-up server data, with taps, drags and waits, and checks
 * the texts they show and the events they send. A shared fixture puts a panel on a screen-sized
 * control; `hear` gathers its events in one string, and `takeHeard` hands that out and empties it,
 * so an assertion covers what came since the last one. BattleInfoData, FeatureLinks and the list
 * of asked requests are static, so a test must not leave its values there. The countdown checks
 * add up the waits of constructors and helpers too, so changing such a wait changes what a test
 * sees.
 */
#include "data/BattleInfoData.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "engine/formats/Json.h"
#include "engine/lists/DragDropManager.h"
#include "modules/battle/BattleState.h"
#include "modules/battle/hand/BattleCardList.h"
#include "modules/battle/hand/BattleDeadCardListPopup.h"
#include "modules/battle/hand/BattleShuffleCardConfirm.h"
#include "modules/battle/hand/BattleTestCardList.h"
#include "modules/battle/menu/BattleDestroyControl.h"
#include "modules/battle/menu/BattleMenuList.h"
#include "modules/battle/menu/BattleShortcutChatPanel.h"
#include "modules/battle/result/BattleFinishPanel.h"
#include "support/SampleWorld.h"
#include "ui/controls/Parts.h"
#include "ui/hud/ScrollTip.h"

using namespace game;

namespace {

/// A battlefield without a battle.
struct BattlePanelsTest : SampleWorld {
    BattlePanelsTest() {
        for (const char* atlas : {"battle", "scene-3103"})
            ResourceManager::instance().enqueueBattleAtlas(atlas);
        loadAtlases({"effect"});
        // The result tests need this: a lost campaign battle brings hints with 1 here, while the
        // tutorial case sets 0 and expects none.
        DataManager::userData->is_newer = 1;
        screen->setSize(GameConfig::gameWidth, GameConfig::gameHeight);
        LayerManager::battle()->addChild(screen);
        const Ref<Image> background = putPicture(*screen, "scene-3103", "scene-3103");
        // Half the difference puts the picture in the middle; if it is larger than the screen, the
        // difference is negative and both edges are cut off alike.
        background->setPosition((GameConfig::gameWidth - background->width()) / 2,
                                (GameConfig::gameHeight - background->height()) / 2);
    }
    // The state is static and outlives the fixture, so a flag such as `isAutoFinish` would
    // otherwise still be set for the next test.
    ~BattlePanelsTest() override { BattleInfoData::current() = {}; }

    // Hands the part back, so that a member or a constant can be built and shown in one
    // expression. The short wait counts towards whatever clock the part has started.
    template <class Kind>
    Ref<Kind> show(Ref<Kind> part, double x, double y) {
        put(*screen, part, x, y);
        player.wait(0.05);
        return part;
    }
    /// Writes down what is dispatched.
    void hear(EventDispatcher& sender, std::initializer_list<const char*> events) {
        // The callback keeps the bare pointer, not a copy of the text, so the names have to be
        // string literals or live as long as the sender does. The trailing space separates the
        // events in `heard`.
        for (const char* event : events)
            sender.addEventListener(event, EventCallback([this, event] { heard += std::string(event) + ' '; }));
    }
    // Leaves `heard` empty, so an event that an assertion has taken cannot satisfy the next one as
    // well.
    std::string takeHeard() { return std::exchange(heard, {}); }

    const Ref<Control> screen = make<Control>();
    std::string heard;
};

struct HandTest : BattlePanelsTest {
    // This body runs after the member `hand` below has been built and shown, so the listeners have
    // something to listen to. Events from building it are not heard.
    HandTest() { hear(*hand, {"SelectedCard", "UnselectedCard", "ShowDeadCardList"}); }

    struct Card {
        int tid, id, round;
    };
    // Builds the message from the server's own field names. The order of `cards` matters, because
    // the hand fills its places in that order.
    static BattleStatusData status(const std::vector<Card>& cards, int left = 23) {
        BattleStatusData status{};
        std::vector<Value> list;
        for (const auto& [tid, id, round] : cards)
            list.push_back(Value::dictionary({{"tid", tid}, {"id", id}, {"round", round}}));
        status.ready_list = Value::array(std::move(list));
        status.left_card = left;
        return status;
    }
    /// The cards as "tid:round", by their places.
    std::string cards() const {
        std::string text;
        // The walk ends at the first index without a card, so an empty hand gives an empty text.
        for (std::size_t i = 0; const BattleCard* const card = hand->getCardByIndex(i); ++i) {
            text += std::to_string(card->card()->tid) + ':' + std::to_string(card->card()->round) + ' ';
            // Places are 104 apart and start at 117, so the fourth card has to be at 117 + 3 * 104
            // = 429. Checking it here makes each comparison of the text a check of the layout as
            // well.
            EXPECT_EQ(card->x(), 117 + 104 * static_cast<double>(i));
        }
        return text;
    }
    // A point inside the card in global coordinates, which is what touches are given in. It is
    // worked out from where the card is now, so take it after the hand has settled.
    Point place(std::size_t index) const { return hand->getCardByIndex(index)->localToGlobal({50, 100}); }

    const Ref<BattleCardList> hand =
        show(make<BattleCardList>(), (GameConfig::gameWidth - 960) / 2, GameConfig::gameHeight - 158);
};

TEST_F(HandTest, ADevelopersHandKeepsAllCardsToChooseFrom) {
    // The ordinary hand makes room; the reference still holds it, so its position can be read for
    // the developer's hand on the next line.
    hand->removeFromParent(true);
    const auto tester = show(make<BattleTestCardList>(), hand->x(), hand->y());
    hear(*tester, {"SelectedCard", "UnselectedCard"});
    std::vector<Card> dealt = {{1, 11003, 0}};
    // Makes twelve cards with the one above. Number 2 can be played at once and number 3 has to
    // wait two rounds, which the taps below tell apart.
    for (int tid = 2; tid <= 12; ++tid)
        dealt.push_back({tid, tid == 2 ? 1 : 3, tid == 3 ? 2 : 0});
    tester->updateStatus(status(dealt));
    // The second message knows one card only. An ordinary hand would follow the server here, but
    // this one has to go on offering the twelve.
    tester->updateStatus(status({{2, 1, 0}}));
    player.wait(0.2);
    player.savePicture("battle-hand-developer");
    // Place 0 is tapped at x = 117 + 50 = 167 and place 1 at 271, both inside the card. Returning
    // `takeHeard()` ties the events to this one tap.
    const auto tap = [&](double place) {
        const Point card = tester->localToGlobal({117 + 104 * place + 50, 70});
        player.tapAt(card.x, card.y);
        return takeHeard();
    };
    // The skill card is not among the soldiers.
    EXPECT_EQ(tap(0), "SelectedCard ");
    EXPECT_EQ(tap(0), "UnselectedCard ");
    EXPECT_EQ(tap(1), "") << "this one has to wait";
}

TEST_F(HandTest, DealsWhatTheServerSays) {
    // Nine cards for a hand that shows seven, so 8 and 9 are left over. They serve below to show
    // which card fills a place that becomes free.
    const BattleStatusData nine = status(
        {{1, 1, 0}, {2, 2, 2}, {3, 72, 0}, {4, 3, 1}, {5, 17, 0}, {6, 71, 3}, {7, 11003, 0}, {8, 1, 1}, {9, 2, 0}});
    hand->updateStatus(nine);
    EXPECT_TRUE(hand->isReady());
    EXPECT_EQ(cards(), "1:0 2:2 3:0 4:1 5:0 6:3 7:0 ") << "each at its place at once, and no more than fit";
    player.wait(0.2);
    player.savePicture("battle-hand-dealing");
    // Taken while the cards still fly in, when a card has its back as a second child. Removing one
    // card must therefore lower the count by two; a difference of one would mean that a back stays
    // on the screen.
    const std::size_t whileFlying = hand->childCount();
    hand->removeCard(6);
    EXPECT_EQ(hand->childCount(), whileFlying - 2) << "a card that leaves while it flies in takes its back along";
    hand->checkCardStatus(nine);
    // Six places are taken and 6, 8 and 9 are missing. Card 6 comes first in the server's list and
    // so gets the free place, but at the end, since 7 has moved up.
    hand->updateStatus(nine);
    EXPECT_EQ(cards(), "1:0 2:2 3:0 4:1 5:0 7:0 6:3 ");
    player.wait(1);
    hand->updateCardFlicker();
    player.wait(0.1);
    player.savePicture("battle-hand");

    // The hand holds seven cards and the server knows six, so the two are compared and 2 and 6 go.
    // Card 8 is not dealt although there is room: `checkCardStatus` takes cards away, and
    // `updateStatus` deals them.
    hand->checkCardStatus(status({{1, 1, 0}, {3, 72, 0}, {4, 3, 1}, {5, 17, 0}, {7, 11003, 0}, {8, 1, 1}}));
    EXPECT_EQ(cards(), "1:0 3:0 4:1 5:0 7:0 ");
    // Five cards on both sides, though 2 and 9 are not in the hand and 5 and 7 are not in the
    // message. Equal counts are enough to leave the hand as it is.
    hand->checkCardStatus(status({{1, 1, 0}, {2, 1, 0}, {3, 1, 0}, {4, 1, 0}, {9, 1, 0}}));
    EXPECT_EQ(cards(), "1:0 3:0 4:1 5:0 7:0 ") << "as many cards as the server knows are left alone";
    hand->reset();
    EXPECT_EQ(cards(), "1:1 3:1 4:1 5:1 7:1 ") << "what was not played waits half its time, rounded up";
    // After the reset the five cards stand at one round to wait, so none is ready to be played.
    EXPECT_FALSE(hand->isHasCold());
    hand->removeAllCard();
    EXPECT_EQ(hand->lastCard(), nullptr);
}

TEST_F(HandTest, APlayableCardIsDraggedAndEveryCardExplained) {
    hand->updateStatus(status({{1, 1, 0}, {2, 2, 2}}));
    player.wait(0.5);
    const Ref<Quad> cell = show(make<Quad>(80, 100, 0xBBF2FF), 300, 300);
    cell->setName("cell");
    std::int32_t dropped = 0;
    // A drop reaches the cell only if the cell has accepted the drag when it came in.
    cell->addEventListener("dragEnter", EventCallback([&] { DragDropManager::acceptDrag(cell.get()); }));
    cell->addEventListener("dragDrop", EventCallback([&](DragEvent& event) {
                               dropped = event.dragData->get(BattleCard::DRAG_FORMAT).as<BattleCardData>()->tid;
                           }));

    struct Case {
        const char* what;
        Point from, to;
        bool isLocked;
        const char* events;
        bool hasTip;
    };
    // Worked out once, before the first swipe, so the cases start from the same points. `field`
    // lies outside the cell, which covers 300 to 380 across and 300 to 400 down, while {340, 350}
    // lies in it.
    const Point playable = place(0), waiting = place(1), field{700, 300};
    // An accepted drop sends no "UnselectedCard", since the card has been used; a tap or a drop
    // elsewhere sends both events. A locked hand or a waiting card sends nothing, yet a tap still
    // explains the card. The card itself stays in the hand after the drop, so the later cases can
    // use it again.
    const Case cases[] = {
        {"a tap", playable, playable, false, "SelectedCard UnselectedCard ", true},
        {"dropped beside the cells", playable, field, false, "SelectedCard UnselectedCard ", false},
        {"dropped on a cell", playable, {340, 350}, false, "SelectedCard ", false},
        {"a card that waits", waiting, waiting, false, "", true},
        {"a card that waits carried to a cell", waiting, field, false, "", true},
        {"a locked hand", playable, playable, true, "", true},
        {"carried to a cell out of a locked hand", playable, field, true, "", false},
    };
    for (const auto& [what, from, to, isLocked, events, hasTip] : cases) {
        hand->setIsLock(isLocked);
        player.swipe(from, to);
        player.wait(0.1);
        EXPECT_EQ(takeHeard(), events) << what;
        EXPECT_EQ(player.sees("Ability"), hasTip) << what;
        // A tip left open would count as seen in the next case.
        CardTip::close();
    }
    // One case drops onto the cell, so this is the `tid` of the playable card, carried along as
    // drag data.
    EXPECT_EQ(dropped, 1);

    hand->setIsLock(false);
    // Sent as single touches because a swipe would also lift the finger, and the card has to be
    // removed in the middle of the drag.
    application->touch(TouchPhase::Began, playable);
    application->touch(TouchPhase::Moved, {460, 420});
    player.savePicture("battle-hand-dragging");
    hand->removeCard(1);
    EXPECT_FALSE(DragDropManager::isDragging()) << "the server has taken the card out of the player's hand";
    EXPECT_EQ(takeHeard(), "SelectedCard UnselectedCard ");
    // Lifts the finger from a card that is no longer there, which has to pass without trouble and
    // ends the touch begun above.
    application->touch(TouchPhase::Ended, {460, 420});
}

TEST_F(HandTest, AChangedWaitPulses) {
    hand->updateStatus(status({{1, 1, 3}, {2, 2, 12}}));
    player.wait(0.5);
    hand->getCardByTID(1)->zoom(0xFF0000);
    hand->getCardByTID(2)->zoom(0x00FF00);
    // The number changes while its pulse is still running, and from two digits to one, so the
    // picture shows whether both work together.
    hand->getCardByTID(2)->setRound(1);
    player.wait(0.25);
    player.savePicture("battle-hand-zoom");
    // Another pulse for the first card 0.25 seconds after its last one, so a pulse that is still
    // under way meets a new one.
    hand->getCardByTID(1)->zoom(0x00FF00);
    player.wait(0.7);
    player.savePicture("battle-hand-zoomed");
    hand->getCardByTID(1)->zoom(0x00FF00);
    // The hand goes while a pulse has just begun. Time runs on afterwards, so an animation that
    // still reaches for the card would show itself here.
    hand->removeFromParent(true);
    player.wait(0.7);
}

TEST_F(HandTest, TheGraveyardOpensAtATapAndExplainsItsCard) {
    const Point slot = hand->deadCard().localToGlobal({50, 100});
    // Asks for the tip before the finger is lifted, because it is gone afterwards. The events are
    // left in `heard` for the caller, who can so tell a hold that explains from one that opens the
    // list.
    const auto hold = [&] {
        application->touch(TouchPhase::Began, slot);
        player.wait(1);
        const bool hasTip = player.sees("Ability");
        application->touch(TouchPhase::Ended, slot);
        player.wait(0.1);
        return hasTip;
    };
    EXPECT_FALSE(hold());
    EXPECT_EQ(takeHeard(), "ShowDeadCardList ") << "an empty graveyard opens, too";
    hand->addDeadCard(DataManager::getCardByID(17));
    EXPECT_TRUE(hold());
    EXPECT_FALSE(player.sees("Ability"));
    // The hold that explained the card must not open the list on release as well. With an empty
    // graveyard there was nothing to explain, so the same hold opened it.
    EXPECT_EQ(takeHeard(), "");
    player.tapAt(slot.x, slot.y);
    EXPECT_EQ(takeHeard(), "ShowDeadCardList ");

    const auto list = make<BattleDeadCardListPopup>();
    const auto cards = make<Collection>();
    list->setDataProvider(cards);
    CustomPopUpManager::addDimmed(list, screen.get());
    // The cards are pushed after the list has got its collection and is on the screen, so it has
    // to follow the changes. Cards 1 and 17 come more than once and stand for separate entries.
    for (const int id : {17, 1, 72, 11003, 2, 71, 3, 1, 1, 17})
        cards->push(DataManager::getCardByID(id));
    player.wait(0.1);
    player.savePicture("battle-graveyard");
}

struct ShuffleTest : BattlePanelsTest {
    ShuffleTest() {
        // Listens before the offer is shown and its countdown can run, so that "complete" cannot
        // be missed.
        hear(*offer, {"Confirm", "Cancel", "complete"});
        offer->setData(toRecord<BattleUserShuffle>(Value::dictionary({{"free_time", 2}, {"gold_consume", 20}})));
        CustomPopUpManager::addDimmed(offer, screen.get());
        // This tenth of a second belongs to the countdown: the tests start with about 9.9 seconds
        // left, which is shown as "10".
        player.wait(0.1);
    }
    const Ref<BattleShuffleCardConfirm> offer = make<BattleShuffleCardConfirm>();
};

TEST_F(ShuffleTest, OffersForTenSeconds) {
    EXPECT_TRUE(player.sees("2 free shuffles left. Shuffle?"));
    EXPECT_TRUE(player.sees("10"));
    player.tap("OK");
    // The second tap falls on a disabled button, so a single "Confirm" is expected further down.
    offer->setOkEnabled(false);
    player.tap("OK");
    // New data changes the question but must not start the countdown again: after 0.1 + 3 seconds
    // 6.9 are left, shown as "7".
    offer->setData(toRecord<BattleUserShuffle>(Value::dictionary({{"free_time", 0}, {"gold_consume", 20}})));
    offer->setOkEnabled(true);
    player.wait(3);
    EXPECT_TRUE(player.sees("Shuffle now costs 20 Garnets, shuffle?"));
    EXPECT_TRUE(player.sees("7"));
    player.savePicture("battle-shuffle");
    EXPECT_TRUE(offer->isOpen());
    // Brings the waits to 9.6 seconds, just short of the end; the next half second passes ten. So
    // the two checks enclose the moment at which "complete" is sent and the offer closes.
    player.wait(6.5);
    EXPECT_EQ(takeHeard(), "Confirm ");
    player.wait(0.5);
    EXPECT_EQ(takeHeard(), "complete ");
    EXPECT_FALSE(offer->isOpen());
}

TEST_F(ShuffleTest, GoesOnCountingAfterANo) {
    player.tap("Cancel");
    EXPECT_FALSE(offer->isOpen());
    // The offer is off the screen from here on, and "complete" still has to come, so its countdown
    // cannot depend on being shown.
    offer->removeFromParent();
    player.wait(10);
    EXPECT_EQ(takeHeard(), "Cancel complete ");
}

struct MenuTest : BattlePanelsTest {};

TEST_F(MenuTest, OpensAndClosesAtATapBesideIt) {
    const auto menu = show(make<BattleMenuList>(), 800, 400);
    EXPECT_FALSE(menu->isOpen());
    menu->setTimeCount(179);
    menu->btnAutoEnd().setSelected(true);
    menu->open();
    player.wait(0.1);
    player.savePicture("battle-menu");
    int surrendered = 0;
    menu->btnSurrender().addEventListener("triggered", EventCallback([&] { ++surrendered; }));
    player.tap("surrender");
    EXPECT_EQ(surrendered, 1);
    EXPECT_TRUE(menu->isOpen()) << "its buttons do what their owner wants";
    player.tapAt(300, 300);
    EXPECT_FALSE(menu->isOpen());
    menu->setTimeCount(0);
    menu->btnAutoEnd().setSelected(false);
    menu->btnDestroy().setSelected(true);
    menu->open();
    // A time of zero is not written at all, rather than as "0".
    EXPECT_FALSE(player.sees("0"));

    const auto banner = show(make<BattleDestroyControl>(), 427, 70);
    hear(*banner, {"Tap"});
    player.wait(0.2);
    player.savePicture("battle-menu-destroy");
    // 73 to the right of the banner's corner and 20 below it, so the tap lands on the banner.
    player.tapAt(500, 90);
    EXPECT_EQ(takeHeard(), "Tap ");
}

/// Stands in for a feature that a panel asks by name, and remembers what it was asked.
struct AskedModel : Model {
    struct Service : IService {
        // Keeps the data and never answers, so a test checks what was sent and not what a feature
        // would do with it.
        void request(const Value& data) override { asked.push_back(data); }
        void response(const Value&, const Value&) override {}
        void dispose() override {}
    };
    void initialize() override { addService("replace_card", make<Service>()); }
    // Static because the module manager creates the model and a test has no hold on it. It
    // outlives the test, so empty it before counting.
    static inline std::vector<Value> asked;
};
using AskedModule = ModuleOf<AskedModel, void>;

TEST_F(MenuTest, APhraseASecondReachesTheOthers) {
    ModuleManager::setFactories({{"chat", &ModuleManager::create<AskedModule>}});
    std::vector<Value> said;
    // Listens on the chat module and not on the panel, so a phrase counts only once it has arrived
    // where the others would read it.
    ModuleManager::registerModule("chat")->addEventListener(
        ModuleEvents::SAY, EventCallback([&](Event&, const Value& line) { said.push_back(line); }));
    const auto friends = show(make<BattleShortcutChatPanel>(BattleShortcutChatPanel::Kind::FUBEN), 60, 200);
    hear(*friends, {"Hide"});
    player.tap("Me first");
    // The second tap comes 0.4 seconds after the first and is ignored altogether: one "Hide" and
    // no phrase for the two. After 0.7 more seconds the pause is longer than a second and the
    // third tap works.
    player.wait(0.4);
    player.tap("Hello");
    EXPECT_EQ(takeHeard(), "Hide ");
    player.wait(0.7);
    player.tap("Hold on");
    EXPECT_EQ(takeHeard(), "Hide ");
    // Stops the test if a phrase is missing, since the next lines reach into the list by index.
    ASSERT_EQ(said.size(), 2u);
    EXPECT_EQ(json::write(said[0]), "{\"msg\":\"I can't wait to show you what I've got!\",\"channelID\":6}");
    EXPECT_EQ(said[1]["msg"].toText(), "Don't play this draw, I have another plan!");
    show(make<BattleShortcutChatPanel>(BattleShortcutChatPanel::Kind::JINGJI), 520, 200);
    player.savePicture("battle-chat");
    player.tap("I quit");
    EXPECT_EQ(said[2]["msg"].toText(), "Friend, you win.");
}

struct ResultTest : BattlePanelsTest {
    ~ResultTest() override { FeatureLinks::current() = {}; }

    /// Rows of a list that the server sends, such as {cid, num}.
    static Value rows(const char* first, const char* second, std::initializer_list<std::pair<int, int>> numbers) {
        std::vector<Value> items;
        for (const auto& [one, other] : numbers)
            items.push_back(Value::dictionary({{first, one}, {second, other}}));
        return Value::array(std::move(items));
    }
    static Value cards(std::initializer_list<std::pair<int, int>> numbers) { return rows("cid", "num", numbers); }
    static Ref<Record> map(const Value& fields) { return toRecord<BattleMapRewardData>(fields); }
    static Ref<Record> war(const Value& captured, int extra = 0) {
        return map(Value::dictionary({{"battle_type", 1}, {"card_info", captured}, {"silver_extra", extra}}));
    }
    // The two sides get opposite changes: with -12 points the own side shows "- 12" and the other
    // "+ 12". The name holds markup characters, which have to appear just as they are.
    static Ref<Record> arena(int kind, int points, const char* message) {
        const auto side = [](const char* name, int change) {
            return Value::array({Value::dictionary({{"userName", name}, {"point", 1250}, {"pointMsg", change}})});
        };
        return toRecord<BattleArenaRewardData>(Value::dictionary({{"battleType", kind},
                                                                  {"getPoint", points},
                                                                  {"my_users", side("Marlow <b> & Sons", points)},
                                                                  {"your_users", side("Wenna", -points)},
                                                                  {"msg", message}}));
    }

    /// Shows the result as the battle screen does, to an attacker.
    void finish(int winSide, const Ref<Record>& reward, const std::string& picture = {}) {
        // A test shows several results in a row, and the texts of a former panel would be gathered
        // along with the new ones.
        if (panel)
            panel->removeFromParent(true);
        battle.reward = reward;
        BattleResultData result{};
        // The battle is the attacker's, so 1 is a victory, while 0 and 2 are defeats. The rounds
        // differ on purpose: a victory shows 7 and a defeat 6, so mixing them up is noticed. 125
        // seconds become "2 mins 5 secs".
        result.win_side = winSide;
        result.ak_round = 7;
        result.df_round = 6;
        result.fight_time = 125;
        panel = BattleFinishPanel::create(result, battle);
        screen->addEventListener("BattleFinish", this->panel.get(),
                                 [this](const std::string& status) { heard += status + ' '; });
        CustomPopUpManager::addDimmed(panel, screen.get());
        // The panel is 0.7 seconds old when this returns without a picture and at least 2.2 with
        // one. The tests that wait for it to close count on that.
        player.wait(0.7);
        if (picture.empty())
            return;
        player.wait(1.5);
        player.savePicture("battle-result-" + picture);
    }
    // Joins the texts in the order in which the player reports them, so the expected strings fix
    // the order as well as the wording.
    std::string texts() const {
        std::string all;
        for (const std::string& text : player.texts())
            all += text + '|';
        return all;
    }

    BattleState battle{.battleKey = "BTFUBEN_1", .isAttack = true};
    Ref<BattleFinishPanel> panel;
};

TEST_F(ResultTest, TellsHowItEndedAndWhatItGave) {
    const Value few = Value::dictionary({{"exp", 25}, {"silver", 340}});
    const Value many = Value::dictionary({{"exp", 250},
                                          {"silver", 3400},
                                          {"badge_num", 5},
                                          {"silver_extra", 50},
                                          {"card_info", cards({{11003, 2}})},
                                          {"item_info", rows("equip_id", "num", {{1111001, 3}, {99, 1}})}});
    const Value sky =
        Value::dictionary({{"ext_award", rows("award_type", "award_id", {{4, 7}, {1, 5}, {3, 1111001}})}});
    const char* const message = "The season ends tomorrow.";
    struct Case {
        const char* picture;
        int winSide;
        Ref<Record> reward;
        /// Below the title, and what is written there after the time.
        double height;
        const char* texts;
    };
    // The extra reward of the team is told after a victory alone and takes 30 in height, as 340
    // against 310 shows for the same data. The sides' names and scores appear for arena kind 1 but
    // not for 5. A victory without a reward stays as low as a defeat without one.
    const Case cases[] = {
        {"win-none", 1, nullptr, 160, "OK|"},
        {"lose-none", 0, nullptr, 160, "OK|"},
        {"win-few", 1, map(few), 310, "OK|Reward|×25|×340|"},
        {"win-many", 1, map(many), 340, "OK|Reward|×250|×3400|×5|2|Hold Fast|Team Extra Reward:50|"},
        {"lose-many", 2, map(many), 310, "OK|Reward|×250|×3400|×5|2|Hold Fast|"},
        {"win-sky", 1, toRecord<BattleSkyCityRewardData>(sky), 310, "OK|Reward|×7|×1|"},
        {"win-ladder", 1, toRecord<BattleArenaRankRewardData>(Value::dictionary({{"score", 9}})), 310, "OK|Reward|×9|"},
        {"diamond-win", 1, arena(5, 15, message), 340, "OK|Reward|×15|The season ends tomorrow.|"},
        {"diamond-lose", 2, arena(5, 0, message), 190, "OK|Arena Score 0|The season ends tomorrow.|"},
        {"arena-win", 1, arena(1, 15, ""), 410, "OK|Reward|×15|Marlow <b> & Sons   1250|+ 15|Wenna   1250|- 15|"},
        {"arena-win-message", 1, arena(1, 15, message), 450,
         "OK|Reward|×15|Marlow <b> & Sons   1250|+ 15|Wenna   1250|- 15|The season ends tomorrow.|"},
        {"arena-lose-message", 2, arena(1, -12, message), 290,
         "OK|Marlow <b> & Sons   1250|- 12|Wenna   1250|+ 12|Arena Score -12|The season ends tomorrow.|"},
    };
    for (const auto& [picture, winSide, reward, height, expected] : cases) {
        finish(winSide, reward, picture);
        EXPECT_EQ(panel->height(), 108 + height) << picture;
        EXPECT_EQ(texts(), (winSide == 1 ? "7|2 mins 5 secs|" : "6|2 mins 5 secs|") + std::string(expected)) << picture;
        EXPECT_EQ(BattleInfoData::current().status, winSide == 1 ? "win" : "lose");
    }

    player.tap("OK");
    // Closes again right after the button did. One "lose" in all means that the second call sends
    // nothing, and also that none of the former panels closed by itself.
    panel->closeBattle();
    EXPECT_EQ(takeHeard(), "lose ");
}

TEST_F(ResultTest, ClosesByItselfWhereTheFeatureWantsIt) {
    BattleInfoData::current().isAutoFinish = true;
    finish(1, nullptr);
    EXPECT_FALSE(player.sees("OK"));
    // With the 0.7 seconds inside `finish` this makes 2.9, and the next wait 3.1, so the panel has
    // to close after three seconds, not before.
    player.wait(2.2);
    EXPECT_EQ(takeHeard(), "");
    player.wait(0.2);
    EXPECT_EQ(takeHeard(), "win ");

    finish(1, nullptr);
    // Keeps the removed panel alive through the next `finish`, which lets go of the fixture's
    // reference. If its clock still ran, there would be a panel to send the event.
    const Ref<BattleFinishPanel> torn = panel;
    torn->removeFromParent(true);
    player.wait(4);
    finish(1, arena(1, 15, ""));
    player.wait(4);
    EXPECT_EQ(takeHeard(), "") << "neither a panel that is gone nor the arena's";
}

TEST_F(ResultTest, HintsFollowALostCampaignBattle) {
    struct Case {
        const char* what;
        int winSide;
        const char* key;
        int chapter;
        bool isReport;
        int isNewer;
        bool hasHints;
    };
    // Hints need a defeat, a campaign battle, a chapter up to 160010, no replay and a player past
    // the tutorial. The first row meets these conditions and the others break them; 160011 is the
    // first number without hints.
    const Case cases[] = {
        {"lost", 2, "BTMAP_1", 160010, false, 1, true},         {"won", 1, "BTMAP_1", 160010, false, 1, false},
        {"another battle", 2, "BTFUBEN_1", 0, false, 1, false}, {"far on", 2, "BTMAP_1", 160011, false, 1, false},
        {"a replay", 2, "BTMAP_1", 160010, true, 1, false},     {"in the tutorial", 2, "BTMAP_1", 0, false, 0, false},
    };
    for (const auto& [what, winSide, key, chapter, isReport, isNewer, hasHints] : cases) {
        // The hints are one shared object, so those of the row before would still be on the stage.
        ScrollTip::instance().hide();
        battle.battleKey = key;
        FeatureLinks::current().mapId = chapter;
        BattleInfoData::current().isReport = isReport;
        DataManager::userData->is_newer = isNewer;
        finish(winSide, nullptr);
        EXPECT_EQ(ScrollTip::instance().isOnStage(), hasHints) << what;
    }
}

TEST_F(ResultTest, TheGuildWarOffersTheBackupDeckForTenSeconds) {
    ModuleManager::setFactories({{"ArmyGroupWar", &ModuleManager::create<AskedModule>}});
    ModuleManager::registerModule("ArmyGroupWar");
    // Other tests may have left requests here, and the count below expects exactly one.
    AskedModel::asked.clear();
    finish(1, war(cards({{1, 2}, {72, 1}, {11003, 3}, {17, 1}}), 50), "war-win");
    EXPECT_TRUE(player.sees("Use captured cards to replenish your deck?"));
    EXPECT_TRUE(player.sees("x3"));
    player.tap("Use backup deck");
    ASSERT_EQ(AskedModel::asked.size(), 1u);
    EXPECT_EQ(json::write(AskedModel::asked[0]), "{\"type\":2}");

    finish(2, war({}), "war-lose");
    EXPECT_FALSE(player.sees("Use captured cards to replenish your deck?")) << "there are none";
    // The cards arrive while the panel is already open, as an answer of the server would, and turn
    // the question into a list of cards.
    panel->setCardData(cards({{2, 4}, {17, 1}}));
    player.wait(1);
    player.savePicture("battle-result-war-backup");
    EXPECT_TRUE(player.sees("These cards from your backup deck"));
    EXPECT_TRUE(player.sees("x4"));
    // 0.7 + 1.5 seconds inside `finish` and one more leave 6.8, shown as "7". So the ten seconds
    // run from the opening of the panel and are not started anew by the cards.
    EXPECT_TRUE(player.sees("7"));
    EXPECT_FALSE(player.sees("Use backup deck"));
    // Up to 9.7 seconds nothing is sent; the following half second passes ten and the panel closes
    // by itself.
    player.wait(6.5);
    EXPECT_EQ(takeHeard(), "");
    player.wait(0.5);
    EXPECT_EQ(takeHeard(), "lose ");
}

}
