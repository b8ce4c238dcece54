/*
 * Puts the hall and the room together as parts of one view and opens the arena's pop-ups over them
 * when the hall or a caller asks.
 */
#include "modules/arena/ArenaView.h"

#include "core/CustomPopUpManager.h"
#include "data/DataManager.h"

namespace game {

// Made at first use, because it needs the model; initialize and outside callers get the same room,
// whoever comes first.
ArenaRoomWin& ArenaView::room() {
    if (!_room)
        _room = make<ArenaRoomWin>(*model());
    return *_room;
}

void ArenaView::initialize() {
    RoomsView::initialize();
    addParts(hall, Ref<ArenaRoomWin>(&room()));

    const auto open = [this](ArenaEnterRoomWin::Type type) { return [this, type] { openEntry(type); }; };
    hall->addEventListener("openCreateArenaWin", this, open(ArenaEnterRoomWin::Type::Create));
    hall->addEventListener("openFastJoinArenaWin", this, open(ArenaEnterRoomWin::Type::Fast));
    hall->addEventListener("openFindArenaWin", this, &ArenaView::openSearch);
}

void ArenaView::show(const Ref<Control>& part) {
    RoomsView::show(part);
    // Comes after the common show, so that nothing done there can bring the hall back.
    if (!DataManager::isMultiuser)
        hall->setVisible(false);
}

void ArenaView::openRewards() {
    // The player may have left meanwhile.
    if (isOnStage())
        CustomPopUpManager::addDimmed(rewards, this);
}

void ArenaView::openRanking() {
    if (!_ranking)
        _ranking = make<ArenaRankListWin>(model()->ranking);
    CustomPopUpManager::addDimmed(_ranking, this);
}

void ArenaView::openEntry(ArenaEnterRoomWin::Type type) {
    // The entry window is reused, so its type and choices are set before it is shown again.
    _entry->setData(type);
    CustomPopUpManager::addDimmed(_entry, this);
}

}
