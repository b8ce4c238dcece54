/*
 * Hands out an empty, untouchable image at once and fills it when its atlas has been loaded,
 * scaled to cover the area and clipped to it.
 */
#include "ui/loading/Scenery.h"

#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

Ref<Image> putScenery(Container& parent, const std::string& scene, const Rectangle& area) {
    const Ref<Image> picture = put(parent, make<Image>(), area.x, area.y);
    picture->setTouchable(false);
    // Calls before the ratio reaches 1 change nothing, and without a texture the image stays
    // empty.
    const auto show = [picture = picture.get(), scene, area](double ratio) {
        const Ref<Texture> texture = ratio < 1 ? nullptr : getTexture(scene, scene);
        if (!texture)
            return;
        picture->setTexture(texture);
        const double scale = std::max(area.width / picture->width(), area.height / picture->height());
        picture->setScale(scale);
        centerIn(*picture, area);
        // The clip is in the picture's own units, hence the division. For an area of 1000 by 500
        // at 0, 0, a picture of 500 by 500 gets scale 2 and y = -250, so the clip is 0, 125, 500,
        // 250.
        picture->setClip({(area.x - picture->x()) / scale, (area.y - picture->y()) / scale, area.width / scale,
                          area.height / scale});
    };
    ResourceManager& assets = ResourceManager::instance();
    assets.enqueueBattleAtlas(scene);
    assets.loadQueue({picture.get(), show});
    return picture;
}

}
