/*
 * Holds the player's view of a waiting room: one record about the room, and two lasting place
 * records in a collection that lists can show. enter copies the server's entries into the places
 * and starts the timer, apply changes them by the news, and leave stops the timer. Changes of
 * places are told through the collection, those of the room's record by "change". tick runs the
 * countdowns but reports only the end of the player's own.
 */
#include "modules/rooms/Room.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

constexpr std::size_t placeCount = 2;

bool isOwn(const RoomSmallUnitVO& place) {
    return place.isTaken() && DataManager::userData && place.userId == DataManager::userData->id;
}

std::vector<Ref<RoomSmallUnitVO>> makePlaces() {
    std::vector<Ref<RoomSmallUnitVO>> places(placeCount);
    for (std::size_t i = 0; i < placeCount; ++i) {
        places[i] = make<RoomSmallUnitVO>();
        places[i]->pos = static_cast<std::int32_t>(i) + 1;
    }
    return places;
}

}

Room::Room(Kind kind) : _kind(kind), _places(make<Collection>(makePlaces())) {}

// Positions count from 1, so position 2 is index 1. The loops over all places end at the null that
// the collection gives for position 3.
RoomSmallUnitVO* Room::place(int pos) const {
    // The collection holds the record for the whole run.
    return _places->get(pos - 1).as<RoomSmallUnitVO>().get();
}

int Room::playerCount() const {
    int count = 0;
    for (int pos = 1; RoomSmallUnitVO* const one = place(pos); ++pos)
        count += one->isTaken();
    return count;
}

int Room::readyCount() const {
    int count = 0;
    for (int pos = 1; RoomSmallUnitVO* const one = place(pos); ++pos)
        count += one->isTaken() && !one->isOwner && one->ready != 0;
    return count;
}

// Searches the list that came with enter, not the places, which later news changes.
Ref<RoomSmallUnitVO> Room::ownEntry() const {
    for (const Ref<RoomSmallUnitVO>& entry : _data->userList)
        if (entry && isOwn(*entry))
            return entry;
    return nullptr;
}

void Room::enter(Ref<RoomSmallJingVO> room) {
    _data = std::move(room);
    for (std::size_t i = 0; i < placeCount; ++i) {
        // The list may be shorter than the places or have null entries; such places are
        // overwritten with a blank record, so that nobody from an earlier room stays.
        const bool isSent = i < _data->userList.size() && _data->userList[i];
        RoomSmallUnitVO& one = *place(static_cast<int>(i) + 1);
        one.copy(isSent ? *_data->userList[i] : *make<RoomSmallUnitVO>());
        // Has to be settled before resetOwnerData, which reads it to decide who gets close
        // buttons.
        if (one.isOwner && isOwn(one))
            _data->isOwner = 1;
        // A running countdown keeps the time that was sent; the others are filled up to start
        // whole.
        if (!one.isCounting())
            one.time = COUNTDOWN;
    }
    resetOwnerData();
    UpdateManager::instance().addTimerHandler({this, &Room::tick});
    dispatchEventWith("change");
}

void Room::leave() {
    UpdateManager::instance().removeTimerHandler({this, &Room::tick});
    // A new record instead of a cleared one, so whoever still holds the old one, as
    // RoomModel::leaveRoom does, can go on reading it.
    _data = make<RoomSmallJingVO>();
}

void Room::resumeBattle() {
    for (int pos = 1; RoomSmallUnitVO* const one = place(pos); ++pos) {
        one->time = COUNTDOWN;
        one->ready = !one->isOwner;
    }
    redraw();
    setState(1);
}

void Room::setState(std::int32_t state) {
    _data->state = state;
    dispatchEventWith("change");
}

void Room::setCopyId(std::int32_t copyId) {
    _data->copyId = copyId;
    dispatchEventWith("change");
}

void Room::apply(const RoomAction& news) {
    // News that ends in a break may change whether all guests are ready, so the owner's countdown
    // is judged again below. Cases that return skip that, and an unknown action changes nothing.
    switch (news.action) {
    case RoomAction::LEFT:
        playerLeaveRoom(news);
        break;
    case RoomAction::CLOSED:
        closePlace(news.pos);
        break;
    case RoomAction::READY:
        setReady(news, true);
        break;
    case RoomAction::NOT_READY:
        setReady(news, false);
        break;
    case RoomAction::WAITING:
        setState(0);
        break;
    case RoomAction::OPENED:
        if (RoomSmallUnitVO* const one = place(news.pos))
            one->userId = 0;
        return redraw();
    case RoomAction::MOVED:
        return playerChangePos(news);
    case RoomAction::STARTED:
        return resetOwnerTime(false);
    default:
        return;
    }
    setOwnerTime();
}

RoomSmallUnitVO* Room::placeOf(const RoomAction& news, int pos) const {
    RoomSmallUnitVO* const one = place(pos);
    // Both failures give null, but only a place with someone else on it brings up the alert; a
    // position that does not exist is passed over silently.
    if (!one || one->userId == news.userId)
        return one;
    CustomAlert::show("Error : action:" + std::to_string(news.action) + "!");
    return nullptr;
}

void Room::playerLeaveRoom(const RoomAction& news) {
    RoomSmallUnitVO* const left = placeOf(news, news.pos);
    if (!left)
        return;
    left->clear();
    // posTarget names the place of the new owner. Where it names none, nobody inherits and the
    // room's record stays as it is.
    RoomSmallUnitVO* const heir = place(news.posTarget);
    if (!heir)
        return;
    heir->isOwner = 1;
    if (!isOwn(*heir))
        return;
    // Only when the player himself inherits: he gets the close buttons, and the room goes back to
    // state 0.
    _data->isOwner = 1;
    resetOwnerData();
    setState(0);
}

void Room::playerChangePos(const RoomAction& news) {
    RoomSmallUnitVO* const to = place(news.pos);
    // The two places must exist and differ, since a move onto itself would copy the record and
    // then clear that same one, losing the player.
    RoomSmallUnitVO* const from = to && to != place(news.posTarget) ? placeOf(news, news.posTarget) : nullptr;
    if (!from)
        return;
    to->copy(*from);
    from->clear();
    resetOwnerData();
}

void Room::setReady(const RoomAction& news, bool isReady) {
    RoomSmallUnitVO* const one = placeOf(news, news.pos);
    if (!one)
        return;
    one->ready = isReady;
    // Whoever takes it back has the whole time again.
    if (isReady)
        one->time = COUNTDOWN;
}

void Room::closePlace(int pos) {
    RoomSmallUnitVO* const one = place(pos);
    // Closing a taken place only puts its player out; a place with nobody on it gets -1, the mark
    // of a closed one.
    if (one && one->isTaken())
        one->clear();
    else if (one)
        one->userId = -1;
}

void Room::resetOwnerData() {
    for (int pos = 1; RoomSmallUnitVO* const one = place(pos); ++pos) {
        // The owner can close every place but his own, and a guest none.
        one->close = _data->isOwner && !isOwn(*one);
        if (_kind == Kind::Dungeon && _data->isOwner && isOwn(*one))
            one->ready = 0;
    }
    redraw();
}

void Room::setOwnerTime() {
    const int players = playerCount();
    // One ready guest of two players gives 1 == 2 - 1, and the owner's time runs. An owner alone
    // would pass as 0 == 0, hence the test for more than one.
    resetOwnerTime(players > 1 && readyCount() == players - 1);
}

void Room::resetOwnerTime(bool isRunning) {
    for (int pos = 1; RoomSmallUnitVO* const one = place(pos); ++pos)
        if (one->isOwner) {
            one->time = COUNTDOWN;
            // On the owner's place this flag says that his countdown runs, not that he has
            // declared himself ready.
            one->ready = isRunning;
        }
    redraw();
}

void Room::redraw() {
    // The records are changed in place, so the collection has to be told of each before the cells
    // show it.
    for (int i = 0; i < _places->length(); ++i)
        _places->updateItemAt(i);
}

void Room::tick() {
    bool isTimeUp = false;
    for (int pos = 1; RoomSmallUnitVO* const one = place(pos); ++pos) {
        // Places already at 0 are passed over, so a countdown that has ended is not reported again
        // at the next tick.
        if (!one->isCounting() || one->time <= 0)
            continue;
        // Several ticks may have gone by at once: 3 seconds left and 5 ticks give 0, not -2.
        one->time = std::max(0, one->time - Timer::tickCount());
        isTimeUp |= one->time == 0 && isOwn(*one);
        _places->updateItemAt(pos - 1);
    }
    // Sent after the loop, so that a listener who leaves the room does not change it in the middle
    // of the count.
    if (isTimeUp)
        dispatchEventWith("timeUp");
}

}
