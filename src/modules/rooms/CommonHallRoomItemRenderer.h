/*
 * Declares a list cell of fixed size whose measures are public, so that the list can work out its
 * pages from them.
 */
#pragma once

#include "modules/rooms/RoomRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A room in the hall, a `RoomUnitVO`.
class CommonHallRoomItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 290;
    static constexpr double HEIGHT = 138;

    CommonHallRoomItemRenderer() { setSize(WIDTH, HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;

private:
    static std::string pictureOf(const RoomUnitVO& room);

    // This and the labels are null until initialize has run, and commitData uses them unchecked.
    Ref<Image> _picture;
    Ref<CustomLabel> _owner;
    Ref<CustomLabel> _level;
    Ref<CustomLabel> _id;
    Ref<CustomLabel> _players;
    Ref<CustomLabel> _status;
};

}
