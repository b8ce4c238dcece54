/*
 * Scales one picture to cover a screen, which must have its size by then, and keeps the picture's
 * proportions.
 */
#include "ui/loading/LoadingPicture.h"

#include "core/GameConfig.h"
#include "engine/app/Pictures.h"
#include "ui/controls/Centering.h"

namespace game {

void addLoadingPicture(Control& screen) {
    constexpr double pictureWidth = 1024;
    constexpr double pictureHeight = 692;
    const auto picture = make<Image>(loadPicture(GameConfig::getResourceUrl("loading-girl.jpg")));
    // It may reach beyond two of the edges.
    const double scale = std::max(screen.width() / pictureWidth, screen.height() / pictureHeight);
    // The larger ratio wins. On a screen of 1136 by 640 it is about 1.11, so the picture is about
    // 768 high and 128 of that lie outside.
    picture->setSize(pictureWidth * scale, pictureHeight * scale);
    centerIn(*picture, {0, 0, screen.width(), screen.height()});
    screen.addChild(picture);
}

}
