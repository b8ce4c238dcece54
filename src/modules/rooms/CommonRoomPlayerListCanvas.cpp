/*
 * Sets up a list as a fixed row of place cells that neither scrolls nor selects, fed by the
 * collection it is given.
 */
#include "modules/rooms/CommonRoomPlayerListCanvas.h"

#include "engine/lists/LinearLayout.h"
#include "modules/rooms/CommonRoomPlayerItemRenderer.h"

namespace game {

CommonRoomPlayerListCanvas::CommonRoomPlayerListCanvas(const Ref<Collection>& places) {
    constexpr double gap = 10;
    setLayout(make<HorizontalLayout>(gap));
    // Just two cells and the gap between them: 2 * 220 + 10 = 450.
    setSize(2 * CommonRoomPlayerItemRenderer::WIDTH + gap, CommonRoomPlayerItemRenderer::HEIGHT);
    setHorizontalScrollPolicy(ScrollPolicy::Off);
    setVerticalScrollPolicy(ScrollPolicy::Off);
    setSelectable(false);
    setCellFactory([] { return make<CommonRoomPlayerItemRenderer>(); });
    setDataProvider(places);
}

}
