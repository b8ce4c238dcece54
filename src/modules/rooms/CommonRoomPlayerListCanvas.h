#pragma once

#include "engine/lists/List.h"

namespace game {

/// The places of a room side by side, as `Room::places` has them. Their events bubble.
class CommonRoomPlayerListCanvas : public List {
public:
    explicit CommonRoomPlayerListCanvas(const Ref<Collection>& places);
};

}
