/*
 * Builds the sideways strip of rewards that the stage window and the sweep window share, and fades
 * the rewards whose flag is set.
 */
#include "modules/map/stage/MapAwardItemRenderer.h"

#include "data/records/Awards.h"
#include "engine/lists/LinearLayout.h"

namespace game {

MapAwardItemRenderer::MapAwardItemRenderer() {
    setSize(BaseCardItemRenderer::faceWidth, BaseCardItemRenderer::faceHeight);
}

Ref<List> MapAwardItemRenderer::createList(double width) {
    const auto list = make<List>();
    list->setLayout(make<HorizontalLayout>(5));
    list->setCellFactory([] { return make<MapAwardItemRenderer>(); });
    list->setSelectable(false);
    list->setScrollBarDisplay(ScrollBarDisplay::None);
    list->setSize(width, BaseCardItemRenderer::faceHeight);
    return list;
}

void MapAwardItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    const auto stageAward = data().as<BaseNpcAwardData>();
    // A cell may be given other data later, so full opacity is set again too. Plain awards have no
    // flag and stay opaque.
    setAlpha(stageAward && stageAward->flag != 0 ? 0.4 : 1);
}

}
