/*
 * Lays out a framed popup with a title, a list of treasures and a button that closes it. The list
 * is bound to the _found collection, which setData refills, so one popup can serve many results.
 */
#include "modules/explore/ExploreRewardPopup.h"

#include "engine/lists/TiledLayout.h"
#include "modules/explore/ExploreItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double columns = 5;
constexpr double gap = 8;

}

ExploreRewardPopup::ExploreRewardPopup() {
    setSize(640, 440);
}

void ExploreRewardPopup::initialize() {
    putFrame(*this, {0, 0, width(), height()});
    putLabel(*this, {24, 0x00FF00, {.align = TextAlign::Center}}, text("nihuodele"), 0, 16, width());
    // Counts one gap more than five cells need: 5 * (104 + 8) = 560, while the centering uses the
    // 552 that are seen.
    constexpr double listWidth = columns * (ExploreItemRenderer::WIDTH + gap);
    putList<ExploreItemRenderer>(
        *this, make<TiledRowsLayout>(gap),
        {centered(width(), listWidth - gap), 52, listWidth, 2 * ExploreItemRenderer::HEIGHT + gap})
        ->setDataProvider(_found);
    const Ref<CustomButton> close =
        putButton(*this, CustomButton::BLUE48, text("explore_close"), {this, [this] { removeFromParent(); }});
    close->setWidth(150);
    close->setPosition(centered(width(), 150), height() - 66);
}

}
