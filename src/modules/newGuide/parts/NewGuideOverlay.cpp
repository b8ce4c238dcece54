/*
 * Covers the screen with four stretched quads that leave a rectangular hole free.
 */
#include "modules/newGuide/parts/NewGuideOverlay.h"

#include "core/GameConfig.h"

namespace game {

NewGuideOverlay::NewGuideOverlay() {
    for (Ref<Quad>& quad : _quads) {
        quad = make<Quad>(1, 1, 0);
        addChild(quad);
    }
    setHollowRectangle({});
}

void NewGuideOverlay::setHollowRectangle(const Rectangle& hole, double alpha) {
    const Rectangle screen{0, 0, static_cast<double>(GameConfig::gameWidth),
                           static_cast<double>(GameConfig::gameHeight)};
    // Cropping to the screen keeps every strip's width and height from going negative when the
    // hole reaches past an edge.
    const Rectangle open = hole.intersection(screen);
    // Without a hole the first strip is the whole screen and the others are empty. On a screen of
    // 800 by 600, a hole at (100, 50) of 200 by 100 leaves 50 above, 450 below, 100 left and 500
    // right.
    std::array<Rectangle, 4> strips{screen};
    if (!open.isEmpty())
        strips = {{{0, 0, screen.width, open.y},
                   {0, open.bottom(), screen.width, screen.height - open.bottom()},
                   {0, open.y, open.x, open.height},
                   {open.right(), open.y, screen.width - open.right(), open.height}}};
    for (std::size_t i = 0; i < strips.size(); ++i) {
        _quads[i]->setVisible(!strips[i].isEmpty());
        _quads[i]->setPosition(strips[i].x, strips[i].y);
        _quads[i]->setScaleX(strips[i].width);
        _quads[i]->setScaleY(strips[i].height);
        _quads[i]->setAlpha(alpha);
    }
}

}
