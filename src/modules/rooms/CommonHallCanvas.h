#pragma once

#include "modules/rooms/CommonHallRoomListCanvas.h"

namespace game {

/// A hall: the rooms in it, and below them what a feature tells beside a row of buttons.
///
/// Events, bubbling: those of the buttons; "findRoomRequest" for a tapped room.
class CommonHallCanvas : public Control {
protected:
    struct Way {
        /// The key of its text.
        const char* label;
        const char* event;
    };
    /// The title is the name of its picture.
    CommonHallCanvas(const char* title, std::vector<Way> ways);

    void initialize() override;
    Ref<CustomLabel> addLine(double y);

    const Ref<CommonHallRoomListCanvas> _rooms = make<CommonHallRoomListCanvas>();

private:
    const char* const _title;
    const std::vector<Way> _ways;
};

}
