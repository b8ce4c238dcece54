#pragma once

#include "engine/display/FrameClip.h"
#include "modules/copy/rooms/RoomRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A place in a room: who stands there, and whether he is ready or how long he may still take.
///
/// Events, bubbling with the place: "playerChangePos" and "openPos" for a tap on an open and on a closed one,
/// "closePos" from the button that the room's owner has.
class CommonRoomPlayerItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 220;
    static constexpr double HEIGHT = 205;

    CommonRoomPlayerItemRenderer();
    void dispose() override;

protected:
    void initialize() override;
    void commitData() override;
    void onTap() override;

private:
    void showFigure(const RoomSmallUnitVO& place);
    Ref<FrameClip> addClip(const std::string& pictures, double fps);
    void removeFigure();
    void showState(const RoomSmallUnitVO& place);

    const Ref<Container> _figure = make<Container>();
    /// What the figure looks like, so that it goes on moving while the seconds are counted.
    std::string _look;
    std::vector<Ref<FrameClip>> _clips;
    Ref<Image> _closed;
    Ref<CustomLabel> _name;
    Ref<CustomLabel> _level;
    Ref<CustomLabel> _number;
    Ref<CustomLabel> _leader;
    Ref<CustomLabel> _state;
    Ref<CustomButton> _close;
};

}
