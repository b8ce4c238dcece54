/*
 * Checks how a room keeps its places up to date from the news it is told, and how it runs the
 * countdown on one of them. A test enters a room with a known list of users, applies news one by
 * one and reads the places. Whose countdown runs depends on the owner and on who is ready, so news
 * about either moves or stops it. The player's user id is set as shared data before the room is
 * entered, because the room finds him by it.
 */
#include "modules/rooms/Room.h"

#include "support/SampleWorld.h"

using namespace game;

namespace {

constexpr int self = 7;
constexpr int other = 8;
// These two are no users but marks in the same field: 0 for a place that is free and -1 for one
// that is shut.
constexpr int nobody = 0;
constexpr int closed = -1;

/// A dungeon room with the player on the first place and somebody else on the second.
struct RoomTest : SampleWorld {
    RoomTest() { DataManager::userData->id = self; }

    // Every entry claims pos 4, so a test that finds place 2 at pos 2 shows that the room numbers
    // its places itself. The owner is never marked ready.
    void enter(int owner, bool isReady = false) {
        const auto entry = [&](int userId) {
            return Value::dictionary({{"userId", userId},
                                      {"isOwner", userId == owner ? 1 : 0},
                                      {"ready", isReady && userId != owner ? 1 : 0},
                                      {"pos", 4}});
        };
        room->enter(toRecord<RoomSmallJingVO>(Value::dictionary(
            {{"roomId", 1},
             {"copyId", 170001},
             {"userList", Value::array({entry(self), entry(other), entry(closed), entry(closed)})}})));
    }
    void tell(int action, int userId = 0, int pos = 0, int posTarget = 0) {
        const auto news = make<RoomAction>();
        news->action = action;
        news->userId = userId;
        news->pos = pos;
        news->posTarget = posTarget;
        room->apply(*news);
    }
    // Places count from 1 in the news, but from 0 in the list.
    const RoomSmallUnitVO& place(int pos) { return *room->places()->get(pos - 1).as<RoomSmallUnitVO>(); }

    Ref<Room> room = make<Room>(Room::Kind::Dungeon);
};

TEST_F(RoomTest, NewsChangeThePlacesThatTheyName) {
    struct Case {
        const char* what;
        int action, userId, pos, posTarget;
        int first, second;
    };
    // News must fit the place it names: a user who leaves place 1 while sitting on 2 changes
    // nothing. For a move, pos is the new place and posTarget the old one. Places 3 and 4 were
    // sent by the server but are not shown, so news about them leaves the first two alone.
    const Case cases[] = {
        {"leaves", RoomAction::LEFT, other, 2, 0, self, nobody},
        {"leaves a place that is not his", RoomAction::LEFT, other, 1, 0, self, other},
        {"leaves a place that is not shown", RoomAction::LEFT, other, 3, 0, self, other},
        {"is sent away", RoomAction::CLOSED, 0, 2, 0, self, nobody},
        {"a hidden place is closed", RoomAction::CLOSED, 0, 4, 0, self, other},
        {"moves to a hidden place", RoomAction::MOVED, other, 3, 2, self, other},
    };
    for (const Case& one : cases) {
        enter(self);
        tell(one.action, one.userId, one.pos, one.posTarget);
        EXPECT_EQ(place(1).userId, one.first) << one.what;
        EXPECT_EQ(place(2).userId, one.second) << one.what;
        EXPECT_EQ(place(2).pos, 2) << one.what;
    }
    // The first CLOSED sends the user away and leaves the place free; the second shuts the free
    // place. It has to be opened again before the player moves there from place 1, and his
    // ownership moves with him.
    enter(self);
    tell(RoomAction::CLOSED, 0, 2);
    tell(RoomAction::CLOSED, 0, 2);
    EXPECT_EQ(place(2).userId, closed);
    tell(RoomAction::OPENED, 0, 2);
    tell(RoomAction::MOVED, self, 2, 1);
    EXPECT_EQ(place(1).userId, nobody);
    EXPECT_EQ(place(2).userId, self);
    EXPECT_TRUE(place(2).isOwner && place(1).close && !place(2).close);
}

// The guest counts until he is ready, then the countdown passes to the owner.
TEST_F(RoomTest, TheOwnerCountsWhileEverybodyElseIsReady) {
    enter(self);
    EXPECT_FALSE(place(1).isCounting());
    EXPECT_TRUE(place(2).isCounting());
    tell(RoomAction::READY, other, 2);
    EXPECT_TRUE(place(1).isCounting());
    EXPECT_FALSE(place(2).isCounting());
    player.wait(3.5);
    // After 3.5 seconds three whole ones are gone. The jump of 20 seconds in one step must count
    // in full, which makes 23.
    EXPECT_EQ(place(1).time, Room::COUNTDOWN - 3);
    application->advance(20);
    EXPECT_EQ(place(1).time, Room::COUNTDOWN - 23) << "the phone has slept";
    tell(RoomAction::CLOSED, 0, 2);
    EXPECT_FALSE(place(1).isCounting()) << "alone";

    enter(self);
    tell(RoomAction::READY, other, 2);
    tell(RoomAction::STARTED);
    EXPECT_FALSE(place(1).isCounting()) << "has started";
    tell(RoomAction::WAITING);
    EXPECT_TRUE(place(1).isCounting());
}

TEST_F(RoomTest, TheHeirOwnsTheRoomAndIsFreeAgain) {
    enter(other);
    EXPECT_FALSE(place(2).close);
    // The running state is set by hand, to show that the change of owner puts it back to 0. The
    // posTarget of the news, 1, is the place of the heir.
    room->setState(1);
    tell(RoomAction::LEFT, other, 2, 1);
    EXPECT_TRUE(room->data()->isOwner && place(1).isOwner && place(2).close);
    EXPECT_EQ(room->data()->state, 0);
}

TEST_F(RoomTest, TimeIsUpOnceAndOnlyInTheRoom) {
    int timesUp = 0;
    room->addEventListener("timeUp", EventCallback([&] { ++timesUp; }));
    // The other user owns the room, so the player counts as a guest who is not ready. Five seconds
    // beyond the end show that the event is not repeated and the time stops at 0; after leave()
    // the count of events stays at 1.
    enter(other);
    player.wait(Room::COUNTDOWN + 5);
    EXPECT_EQ(timesUp, 1);
    EXPECT_EQ(place(1).time, 0);
    enter(other);
    room->leave();
    player.wait(Room::COUNTDOWN + 5);
    EXPECT_EQ(timesUp, 1);
}

}
