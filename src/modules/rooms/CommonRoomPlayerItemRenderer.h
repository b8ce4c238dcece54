#pragma once

#include "modules/rooms/RoomRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/figures/HeroFigure.h"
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

protected:
    void initialize() override;
    void commitData() override;
    void onTap() override;

private:
    void showState(const RoomSmallUnitVO& place);

    const Ref<HeroFigure> _figure = make<HeroFigure>();
    Ref<Image> _closed;
    Ref<CustomLabel> _name;
    Ref<CustomLabel> _level;
    Ref<CustomLabel> _number;
    Ref<CustomLabel> _leader;
    Ref<CustomLabel> _state;
    Ref<CustomButton> _close;
};

}
