/*
 * Drives the battle formation and the effect layer directly, without playing whole actions. The
 * fixture describes the participants in a battle state, puts both layers on the battle layer and
 * builds action data for units to join, walk, strike or die. Tests then read back the lit cells,
 * events, positions, statuses and visible texts, or save pictures. Cells are given as row and
 * column and are named "row-column". Where pictures are wanted, they must be loaded before the
 * units join, since that is when a unit gets its card.
 */
#include "engine/lists/DragDropManager.h"
#include "engine/render/ColorMatrixFilter.h"
#include "modules/battle/BattleState.h"
#include "modules/battle/field/BattleEffect.h"
#include "modules/battle/field/BattleFormation.h"
#include "modules/battle/records/ActionStatus.h"
#include "support/SampleWorld.h"

using namespace game;

namespace {

/// A battlefield of three rows, seen from the attackers' side. Its figures have no pictures unless a test loads them.
struct BattleFieldTest : SampleWorld {
    BattleFieldTest() {
        ResourceManager::instance().enqueueBattleAtlas("battle");
        loadQueue();
        state.rowNum = 3;
        state.ownerID = 7;
        state.isAttack = true;
        state.akUsers = {participant(7, "Rosalind", 0, 1, 1001)};
        state.dfUsers = {participant(-1, "Madam Halfpenny", 11, 1, 1002)};
        field = make<BattleFormation>(state.rowNum);
        // The field gets the address of the state and reads it again later: tests change the side
        // or add participants afterwards and expect the field to follow.
        field->settle(&state);
        put(*field);
        effects = make<BattleEffect>();
        put(*effects);
    }

    static void put(Control& layer) {
        // Both layers get the same offset, so a position from BattleFormation::getPos means the
        // same spot in either.
        layer.setPosition(32, 180);
        LayerManager::battle()->addChild(&layer);
    }
    // Loads the atlases and picks the cards that join() hands out. The limits count the whole
    // list: five elites at most, then others until there are 16, which makes eleven after a full
    // five. The queue runs a second time because the cards' own atlases are added after the first
    // load.
    void loadPictures() {
        loadAtlases({"hero", "modulesUI4"});
        for (const char* const atlas : {"battleEffect", "scene-3101", "1001", "1002", "fx-fire"})
            ResourceManager::instance().enqueueBattleAtlas(atlas);
        // Elites first.
        for (const bool isElite : {true, false})
            for (const Ref<CardData> card : DataManager::tables.cardMap)
                if (!card->isSkill && (card->hero_type > 1) == isElite && cards.size() < (isElite ? 5 : 16)) {
                    cards.push_back(card->id);
                    ResourceManager::instance().enqueueBattleAtlas(card->res);
                }
        loadQueue();
        // The scene goes in at index 0, below the field and the effects that the constructor has
        // already added.
        LayerManager::battle()->addChildAt(make<Image>(ResourceManager::instance().getTexture("scene-3101")), 0);
    }

    // The sign of the id decides the side: a positive one gets the green name and its own figure,
    // a negative one the red name and the other figure. The pet's id is 900 more than its pid, so
    // pid 1001 joins as 1901.
    static Ref<BattleUserData> participant(int id, const char* name, int column, int row, int pet) {
        auto user = make<BattleUserData>();
        user->id = id;
        user->name = name;
        user->hp = user->max_hp = 40;
        user->career = "51";
        user->img_id = id > 0 ? "52-1" : "51-0";
        user->onload_item = 1111081;
        user->name_color = id > 0 ? 0x00FF00 : 0xFF0000;
        user->pos_x = column;
        user->pos_y = row;
        user->pet_info = Value::dictionary({{"id", 900 + pet}, {"pid", pet}, {"name", "Puddle"}, {"host", name}});
        return user;
    }

    // Takes the row before the column, while the data hold the column in pos_x. The column also
    // decides the side: below 6 the unit belongs to user 7 and faces right, from 6 on it belongs
    // to user -1 and faces left. Health is 30 plus the tid, so unit 1 has 31; a test that needs
    // another owner or value sets it afterwards.
    Ref<BattleActionData> action(int tid, int row, int col) const {
        auto data = make<BattleActionData>();
        data->tid = tid;
        data->pos_x = col;
        data->pos_y = row;
        data->card_type = CardType::SOLDIER;
        data->direction = col < 6 ? 1 : -1;
        data->userid = col < 6 ? 7 : -1;
        data->ak_demage = 12 + tid;
        data->hp = 30 + tid;
        return data;
    }
    BattleRoleAnimation* join(int tid, int row, int col) {
        const Ref<BattleActionData> data = action(tid, row, col);
        // Without loaded cards the id is made from the tid, 1001 for unit 1. With 16 cards the
        // tids go round the list, so unit 17 gets the same card as unit 1.
        data->id = cards.empty() ? 1000 + tid : cards[tid % cards.size()];
        return field->joinAction(data);
    }
    // Just the unit, the status and the rounds matter here; the cell 0-0 is a filler. The unit
    // must already be on the field.
    void giveBuff(int tid, int status, int rounds) {
        const Ref<BattleActionData> buff = action(tid, 0, 0);
        buff->status_id = status;
        buff->status_round = rounds;
        field->getAnimation(tid)->addBuff(*buff);
    }
    Point centerOf(int row, int col) const { return field->localToGlobal(BattleFormation::getPos(row, col)); }
    void tapCell(int row, int col) {
        player.tapAt(centerOf(row, col).x, centerOf(row, col).y);
        player.wait(0.1);
    }
    /// "0-1 0-3": the cells that are lit, in their order.
    std::string litCells() const {
        std::string cells;
        const BattleQuad* const first = field->getDropGrid(0, 0);
        // There are no quads until the field has made them, which counts as nothing lit.
        if (!first)
            return cells;
        // The order is that of the quads in their parent, not of rows and columns, so expected
        // texts have to follow it.
        for (const Ref<DisplayObject>& quad : first->parent()->children())
            if (quad->isVisible())
                cells += (cells.empty() ? "" : " ") + quad->name();
        return cells;
    }
    // Heroes join as 100 plus the user id: user 7 is unit 107 and user -1 is unit 99. Each pet
    // follows its hero, with its own id as the tid and its pid as the record. Participants and pet
    // details have to be complete in the state before this is called.
    void joinHeroes() {
        std::vector<Ref<BattleUserData>> users = state.akUsers;
        users.insert(users.end(), state.dfUsers.begin(), state.dfUsers.end());
        for (const auto& user : users) {
            const Ref<BattleActionData> hero = action(100 + user->id, user->pos_y, user->pos_x);
            hero->card_type = CardType::HERO;
            hero->userid = user->id;
            hero->hp = user->hp;
            field->joinAction(hero);
            const Ref<BattleActionData> pet = action(user->pet_info["id"].toInt(), user->pos_y, user->pos_x);
            pet->id = user->pet_info["pid"].toInt();
            field->petJoinAction(pet);
        }
    }

    std::vector<int> cards;
    BattleState state;
    Ref<BattleFormation> field;
    Ref<BattleEffect> effects;
};

TEST_F(BattleFieldTest, LightsTheCellsThatCanBeChosen) {
    joinHeroes();
    join(1, 0, 1);
    join(2, 1, 5);
    // This enemy and the ally below both carry user 8, so the user id alone cannot tell friend
    // from foe.
    join(3, 2, 8)->data()->userid = 8;
    const Ref<BattleActionData> ally = action(4, 2, 3);
    ally->userid = 8;
    field->joinAction(ally);
    // A card goes to a free cell in columns 1 to 3: 0-1 and 2-3 are taken and drop out. A wall
    // card may also go to columns 4 and 5, where 1-5 is taken. An unknown kind lights nothing.
    const std::vector<std::pair<int, std::string>> kinds = {
        {DropTipType::SEND_CARD, "0-2 0-3 1-1 1-2 1-3 2-1 2-2"},
        {DropTipType::SEND_WALL_CARD, "0-2 0-3 1-1 1-2 1-3 2-1 2-2 0-4 0-5 1-4 2-4 2-5"},
        {DropTipType::ENEMY_ARMY, "2-8"},
        {DropTipType::FRIEND_ARMY, "0-1 1-5 2-3"},
        {DropTipType::OWN_ARMY, "0-1 1-5"},
        {DropTipType::ALL_ARMY, "0-1 1-5 2-3 2-8"},
        {DropTipType::ENEMY_USER, "1-11"},
        {DropTipType::FRIEND_USER, "1-0"},
        {99, ""},
    };
    for (const auto& [kind, cells] : kinds) {
        field->showDropTips(kind);
        EXPECT_EQ(litCells(), cells) << kind;
    }
    field->showDropTips(DropTipType::UNLIMIT);
    // Each name has one dash, so this counts cells: three rows of ten columns, whether or not
    // somebody stands there.
    EXPECT_EQ(std::ranges::count(litCells(), '-'), 30);

    // Seen from the defenders' side the free columns are 8 to 10, and the enemy of before now
    // takes 2-8 away.
    state.isAttack = false;
    field->showDropTips(DropTipType::SEND_CARD);
    EXPECT_EQ(litCells(), "0-8 0-9 0-10 1-8 1-9 1-10 2-9 2-10");
}

TEST_F(BattleFieldTest, AChosenCellIsToldBeforeTheOthersGoOut) {
    std::string events;
    // The cell is appended to the name, so AddRole23 means row 2 and column 3. HideDropGrid brings
    // no cell and adds just a space.
    for (const char* const type : {"AddRole", "DestroyArmy", "HideDropGrid"})
        field->addEventListener(type, EventCallback([&events, type](Event&, const Value& cell) {
                                    events += std::string(type) + cell[0].toText() + cell[1].toText() + " ";
                                }));
    join(1, 0, 1);
    join(2, 1, 1);
    field->showDropTips(DropTipType::SEND_CARD);
    tapCell(0, 7);
    EXPECT_EQ(events, "") << "it is not lit";
    tapCell(2, 3);
    EXPECT_EQ(events, "AddRole23 HideDropGrid ");
    // The first choice has put the cells out, so a second tap on the same spot tells nothing.
    tapCell(2, 3);
    EXPECT_EQ(events, "AddRole23 HideDropGrid ");

    events.clear();
    // With this flag a lit cell reports a unit to be removed instead of a place for a new one, and
    // the cells do not go out after the choice.
    field->isDestroy = true;
    field->showDropTips(DropTipType::OWN_ARMY);
    tapCell(1, 1);
    EXPECT_EQ(events, "DestroyArmy11 ");
    // The tips are not asked for again: the death itself takes 1-1 out of the lit cells and leaves
    // 0-1.
    field->deadAction(action(2, 1, 1));
    EXPECT_EQ(litCells(), "0-1") << "the next one can be chosen";
}

TEST_F(BattleFieldTest, TakesAHandCardThatIsDroppedOnALitCell) {
    const auto card = make<Quad>(40, 40);
    card->setPosition(500, 700);
    // The listener belongs to the card and holds it by plain pointer; a counted reference would
    // keep the card alive through its own listener.
    card->addEventListener(TouchEvent::type, EventCallback([card = card.get()](TouchEvent& event) {
                               if (event.touch.phase == TouchPhase::Began)
                                   DragDropManager::start(card, event.touch, make<DragData>("BattleCard", 5));
                           }));
    LayerManager::battle()->addChild(card);
    std::string chosen;
    field->addEventListener("AddRole", EventCallback([&](Event&, const Value& cell) { chosen = cell[1].toText(); }));
    field->setTipsType("3,3");
    field->showDropTips(DropTipType::UNLIMIT);
    // The swipe begins inside the card, which covers 500 to 540 across and 700 to 740 down, and
    // ends on a cell that is lit because the tip has no limits.
    player.swipe({510, 710}, centerOf(1, 7));
    EXPECT_EQ(chosen, "7");
}

TEST_F(BattleFieldTest, ACellBelongsToWhoeverCameLast) {
    join(1, 0, 1);
    join(2, 0, 3);
    // Unit 2 enters 0-1 while unit 1 is still there. When unit 1 then leaves for 0-2, it must not
    // clear the cell, which is no longer its own.
    field->walkAction(action(2, 0, 1));
    field->walkAction(action(1, 0, 2));
    field->showDropTips(DropTipType::ALL_ARMY);
    EXPECT_EQ(litCells(), "0-1 0-2") << "the second unit is still there when the first has left";
    // The units swap cells, and for a moment both are in 0-1. The death of unit 1 must then free
    // 0-1 alone and leave unit 2 in 0-2.
    field->walkAction(action(1, 0, 1), true);
    field->walkAction(action(2, 0, 2), true);
    field->deadAction(action(1, 0, 1));
    field->showDropTips(DropTipType::ALL_ARMY);
    EXPECT_EQ(litCells(), "0-2") << "they have changed places";
}

TEST_F(BattleFieldTest, AUnitThatComesBackAsAnotherLeavesNothingBehind) {
    // The reference keeps the first figure alive, so that it can still be asked for its parent
    // after the field has dropped it.
    const Ref<BattleRoleAnimation> soldier(join(1, 0, 1));
    const BattleRoleAnimation* const remains = join(1, 0, 1);
    player.wait(0.6);
    EXPECT_FALSE(soldier->parent());
    EXPECT_EQ(field->getAnimation(1), remains);
}

TEST_F(BattleFieldTest, LooksWhereItGoesAndThenForwardAgain) {
    BattleRoleAnimation& figure = *join(1, 1, 4);
    int ends = 0;
    figure.addEventListener("MoveComplete", EventCallback([&] { ++ends; }));
    // From column 4 to column 2 is to the left, so the figure turns at once and faces forward
    // again when it arrives. The end must be told exactly once.
    field->walkAction(action(1, 1, 2));
    EXPECT_EQ(figure.dir(), -1);
    player.wait(0.5);
    EXPECT_EQ(figure.dir(), 1);
    EXPECT_EQ(figure.currPos(), BattleFormation::getPos(1, 2));
    EXPECT_EQ(ends, 1);

    const Ref<BattleActionData> attack = action(1, 1, 2);
    // The figure now stands in column 2 and its target in column 1, so it looks left for the
    // length of the blow.
    attack->df_list = {action(2, 1, 1)};
    field->attackAction(attack);
    EXPECT_EQ(figure.dir(), -1);
    player.wait(0.6);
    EXPECT_EQ(figure.dir(), 1);

    // No comparison with NAN is true, so a target without a column must not make the figure turn.
    attack->df_list.front()->pos_x = NAN;
    field->attackAction(attack);
    EXPECT_EQ(figure.dir(), 1) << "the target stands in no cell";
}

TEST_F(BattleFieldTest, AHitLeavesAUnitWhereItStands) {
    const BattleRoleAnimation& figure = *join(1, 1, 4);
    // The hits follow each other every 0.08 seconds, so an offset left behind by one would add up
    // and show in the exact comparison below.
    for (int i = 0; i < 5; ++i) {
        field->hitAction(action(1, 1, 4));
        player.wait(0.08);
    }
    field->repulseAction(action(1, 1, 3));
    player.wait(0.5);
    EXPECT_EQ(figure.bounds().x, BattleFormation::getPos(1, 3).x);
    // The push moves the figure to column 3, but oriData keeps the column in which it joined.
    EXPECT_EQ(figure.oriData->pos_x, 4);
}

TEST_F(BattleFieldTest, StatusesLeaveWithTheirColours) {
    // The shipped ones are content with an icon.
    for (const int good : {102, 103})
        DataManager::tables.buffMap.find(good)->filter = "blue";
    BattleRoleAnimation& figure = *join(1, 0, 1);
    // Gives null when the figure has no colour filter.
    const auto colour = [&] { return dynamic_cast<ColorMatrixFilter*>(figure.mc().filter()); };
    const auto statuses = [&] {
        std::string all;
        for (const Ref<BuffData>& buff : figure.tipData->buffs)
            all += std::to_string(buff->id) + ":" + std::to_string(buff->lessRound) + " ";
        return all;
    };
    giveBuff(1, 102, 2);
    const auto first = colour();
    EXPECT_TRUE(first);
    giveBuff(1, 202, 1);
    giveBuff(1, 103, 99);
    giveBuff(1, 103, 999);
    giveBuff(1, 102, 3);
    // One round passes: 102 goes from 2 to 1, 202 from 1 to nothing and disappears, 999 to 998,
    // and the later 102 from 3 to 2. The value 99 is not counted down.
    figure.updateBuffRound();
    EXPECT_EQ(statuses(), "102:1 103:99 103:998 102:2 ");
    // Two statuses 102 are there, with 1 and 2 rounds. The id and the rounds have to match
    // together, so just the first one goes.
    figure.removeBuffByRound(*[&] {
        const Ref<BattleActionData> end = action(1, 0, 1);
        end->status_id = 102;
        end->status_round = 1;
        return end;
    }());
    EXPECT_EQ(statuses(), "103:99 103:998 102:2 ");
    EXPECT_TRUE(colour());
    // The colour goes with the last 102, although two statuses 103 are still there.
    figure.removeBuffByID(102);
    EXPECT_FALSE(colour()) << "also a good status takes its colour along";
    figure.removeBuffByID(103);
    EXPECT_EQ(statuses(), "103:99 ") << "the newest goes first";

    // Six more statuses come in, 101 to 106. The oldest of them, 101, makes way for the last,
    // while the 103 with 99 rounds stays on beside the five.
    for (int i = 0; i < 6; ++i)
        giveBuff(1, 101 + i, 3);
    EXPECT_EQ(statuses(), "103:99 102:3 103:3 104:3 105:3 106:3 ") << "there is room for five";
    // With these arguments the five with 3 rounds are cleared, and the one with 99 stays.
    figure.removeAllBuff(true, false);
    EXPECT_EQ(statuses(), "103:99 ");
}

TEST_F(BattleFieldTest, AFrozenUnitHoldsStillButNeverStopsTheBattle) {
    DataManager::tables.buffMap.find(204)->filter = "gray";
    BattleRoleAnimation& figure = *join(1, 0, 1);
    giveBuff(1, 204, 3);
    giveBuff(1, 202, 2);
    EXPECT_FALSE(figure.mc().isPlaying());
    int strikes = 0;
    figure.addEventListener("complete", EventCallback([&] { ++strikes; }));
    // The blow must still play and report its end, even from a frozen figure, because the battle
    // waits for that event.
    field->attackAction(action(1, 0, 1));
    player.wait(0.6);
    EXPECT_EQ(strikes, 1);
    EXPECT_FALSE(figure.mc().isPlaying()) << "frozen again";
    // Status 204 is still there and keeps the figure still; it moves again when that one is gone
    // too.
    figure.removeBuffByID(202);
    EXPECT_FALSE(figure.mc().isPlaying());
    figure.removeBuffByID(204);
    EXPECT_TRUE(figure.mc().isPlaying());
}

TEST_F(BattleFieldTest, OneShakeAtATimeThatEndsWhereItBegan) {
    Container& screen = *LayerManager::battle();
    double farthest = 0;
    // A new shake is asked for every 0.01 seconds, long before the last is over. If they added up,
    // the screen would go beyond 15 or come to rest away from 0.
    for (int i = 0; i < 30; ++i) {
        effects->showShake(1);
        player.wait(0.01);
        farthest = std::max(farthest, std::abs(screen.x()));
    }
    player.wait(0.3);
    EXPECT_NEAR(farthest, 15, 3);
    EXPECT_EQ(screen.x(), 0);
}

TEST_F(BattleFieldTest, NumbersFlyAndAreGone) {
    // Gives how far the number has flown after 0.3 seconds, in tens of pixels, so that small
    // differences in its size do not matter. The first child is taken as the number, so the layer
    // must be empty at the start; the count after 0.8 seconds makes sure of it for the next
    // flight.
    const auto fly = [&](int number, const std::string& colour = {}) {
        const Point start = BattleFormation::getPos(1, 5);
        effects->showNumberEffect(number, start, 1, colour);
        player.wait(0.3);
        const Point middle = effects->childAt(0)->bounds().center();
        player.wait(0.5);
        EXPECT_EQ(effects->childCount(), 0u);
        return Point{std::round((middle.x - start.x) / 10), std::round((middle.y - start.y) / 10)};
    };
    // A loss flies about 50 to the left and 70 up, a gain straight up. Zero flies like a loss
    // unless a colour is named.
    EXPECT_EQ(fly(-120), (Point{-5, -7}));
    EXPECT_EQ(fly(8), (Point{0, -7}));
    EXPECT_EQ(fly(0), (Point{-5, -7}));
    EXPECT_EQ(fly(0, "gre"), (Point{0, -7}));
}

TEST_F(BattleFieldTest, WhoeverJoinsWithoutLoadedPicturesGetsThemSoon) {
    const BattleRoleAnimation& nobody = *join(1, 0, 1);
    const Ref<BattleActionData> pet = action(901, 1, 0);
    // The unit above has the id 1001 as well, but it is looked up as a card and finds none, while
    // the pet finds its record and gets its picture and frames within a second.
    pet->id = 1001;
    const BattleRoleAnimation& latecomer = *field->petJoinAction(pet);
    EXPECT_FALSE(latecomer.mc().texture());
    player.wait(1);
    EXPECT_TRUE(latecomer.mc().texture());
    EXPECT_GT(latecomer.mc().frameCount(), 1u);
    EXPECT_FALSE(nobody.mc().texture()) << "there is no such card";
}

TEST_F(BattleFieldTest, TellsAboutWhoeverIsTapped) {
    loadPictures();
    const auto status = [](int id) { return Value::dictionary({{"sT_id", id}}); };
    const auto skill = [](int id, int round) { return Value::dictionary({{"id", id}, {"round", round}}); };
    // The details have to be in the state before joinHeroes(), which takes the pet's id and pid
    // from here.
    state.akUsers[0]->st_info = Value::array({status(101), status(202)});
    state.akUsers[0]->pet_info = Value::dictionary({{"id", 901},
                                                    {"pid", 1001},
                                                    {"name", "Puddle"},
                                                    {"host", "Rosalind"},
                                                    {"level", 3},
                                                    {"ak_damage", 12},
                                                    {"pcr", 5},
                                                    {"character", 2},
                                                    {"gift_info", 30101},
                                                    {"skill_info", Value::array({skill(30001, 2), skill(30002, 0)})},
                                                    {"st_info", Value::array({status(101)})}});
    joinHeroes();
    join(1, 0, 1);
    player.wait(0.6);
    tapCell(1, 0);
    EXPECT_TRUE(player.sees("40/40"));
    EXPECT_TRUE(player.sees("Please stop running."));
    player.savePicture("battle hero info");
    tapCell(1, 11);
    EXPECT_FALSE(player.sees("40/40")) << "a tap beside it closes it, whatever is there";
    // Unit 107 is the hero of user 7. The helper would give it 137 health, so 25 is set by hand;
    // the 40 after the stroke still comes from the participant.
    const Ref<BattleActionData> struck = action(107, 1, 0);
    struck->hp = 25;
    field->getUserAnimationByID(7)->setData(struck);
    player.wait(0.1);
    tapCell(1, 0);
    EXPECT_TRUE(player.sees("25/40")) << "as the heart says";
    tapCell(1, 11);

    // The hero stands in 1-0, and his pet is reached by a tap on the cell below.
    tapCell(2, 0);
    EXPECT_TRUE(player.sees("Personality：Proud") || player.sees("Puddle"));
    player.tap("Fetch");
    player.wait(0.1);
    player.savePicture("battle pet info");
    tapCell(0, 9);
    EXPECT_FALSE(player.sees("Puddle"));

    tapCell(0, 1);
    EXPECT_TRUE(player.sees("Caster: Rosalind"));
    // The heading is there just for a unit that has a status, which is why one is given before the
    // second tap.
    EXPECT_FALSE(player.sees("Status"));
    player.tap("close");
    giveBuff(1, 203, 2);
    tapCell(0, 1);
    EXPECT_TRUE(player.sees("Dazed  2 draws left"));
    player.savePicture("battle unit tip");
}

TEST_F(BattleFieldTest, NamesAreWholeAndLeaveTheAllyBelowHisHat) {
    loadPictures();
    state.akUsers.push_back(participant(8, "Barnaby of the Ladle", 0, 2, 1003));
    state.dfUsers.push_back(participant(-2, "Bartholomewkins", 11, 2, 1004));
    // This hero joins last, and 48 makes his health a text that no other hero shows, so it marks
    // his place in the drawing order.
    state.dfUsers.back()->hp = 48;
    joinHeroes();
    field->setUserRoundTime(8, 27);
    field->setUserRoundTime(-2, 29);
    player.wait(0.7);
    player.savePicture("battle field with allies");
    const std::vector<std::string> texts = player.texts();
    // The place in the list of texts stands for the drawing order: a higher number is drawn later
    // and lies on top. Names have to come after the last hero's health and before both countdowns.
    const auto heightOf = [&](const char* text) { return std::ranges::find(texts, text) - texts.begin(); };
    for (const char* const name : {"Rosalind", "Barnaby of the Ladle", "Madam Halfpenny", "Bartholomewkins"}) {
        ASSERT_TRUE(player.sees(name));
        EXPECT_GT(heightOf(name), heightOf("48")) << "the last hero covers " << name;
        EXPECT_LT(heightOf(name), std::min(heightOf("27"), heightOf("29"))) << name << " covers a countdown";
    }
    // Screen positions grow downwards, so the lower edge of a name may be at most 78 above the
    // centre of the ally's cell.
    const double hat = centerOf(2, 0).y - 78;
    for (const char* const name : {"Rosalind", "Madam Halfpenny"}) {
        const DisplayObject& label = *player.find(name);
        EXPECT_LE(label.localToGlobal({0, label.height()}).y, hat) << name;
    }
}

// Expects nothing by itself: what it gives is a series of pictures of a crowded field, for looking
// at.
TEST_F(BattleFieldTest, AFullField) {
    loadPictures();
    joinHeroes();
    // Units are numbered row by row, seven to a row: unit 3 stands in 0-3, unit 10 in 1-3, unit 17
    // in 2-3 and unit 21 in 2-9. The moves further down rely on these places.
    int tid = 1;
    for (int row = 0; row < 3; ++row)
        for (const int col : {1, 2, 3, 5, 6, 8, 9})
            join(tid++, row, col);
    for (const auto& [unit, status] : std::map<int, int>{{2, 101}, {3, 202}, {7, 103}, {9, 206}, {12, 203}, {15, 205}})
        giveBuff(unit, status, 3);
    // The map holds one status for each unit, so the second one for unit 2 is given on its own.
    giveBuff(2, 201, 3);
    field->setUserRoundTime(7, 24);
    player.wait(0.7);
    player.savePicture("battle field");

    field->showDropTips(DropTipType::SEND_WALL_CARD);
    field->getUserAnimationByID(7)->talk("Hello!");
    field->getUserAnimationByID(-1)->talk("Can you handle the force of my might?");
    effects->showNumberEffect(-12, BattleFormation::getPos(0, 2));
    effects->showNumberEffect(-120, BattleFormation::getPos(1, 6), -1, "", true);
    effects->showNumberEffect(8, BattleFormation::getPos(2, 2));
    player.wait(0.25);
    player.savePicture("battle field with lit cells");
    field->showDropTips(DropTipType::UNLIMIT);
    field->setTipsType("3,3");
    // The cell is held down while the picture is taken, because the area shows under the finger;
    // it is released before the tips are hidden.
    player.press("1-7");
    player.wait(0.1);
    player.savePicture("battle field with a skill's area");
    player.release();
    field->hideDropTips();

    // The numbers shown above are gone after less than a second, so they do not get into the
    // pictures of the moves.
    player.wait(3);
    field->walkAction(action(3, 0, 4));
    field->flyAction(action(10, 1, 7));
    const Ref<BattleActionData> dash = action(6, 0, 7);
    dash->skill_id = make<Array>();
    // The skill list makes this walk of unit 6, from column 8 to 7, differ from the plain one of
    // unit 3.
    dash->skill_id->items = {4};
    field->walkAction(dash);
    field->attackAction(action(17, 2, 3));
    field->hitAction(action(18, 2, 5));
    field->deadAction(action(21, 2, 9));
    effects->showReleaseEffect("fx-fire", BattleFormation::getPos(2, 3));
    effects->showTrackEffect("fx-fire", BattleFormation::getPos(2, 3), BattleFormation::getPos(2, 9));
    effects->showNormalHitEffect(BattleFormation::getPos(2, 5));
    effects->showJoinEffect(BattleFormation::getPos(1, 4), 5);
    effects->showSkillName("9101", BattleFormation::getPos(1, 0), 1);
    effects->showPetSKillName("30101", BattleFormation::getPos(1, 11), -1);
    // All moves and effects have begun together, and six pictures 0.12 seconds apart follow them
    // through the first 0.72 seconds.
    for (const char* const moment : {"1", "2", "3", "4", "5", "6"}) {
        player.wait(0.12);
        player.savePicture(std::string("battle moves ") + moment);
    }
}

}
