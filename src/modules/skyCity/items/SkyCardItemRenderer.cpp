/*
 * Covers the card that the base renderer draws with a back and a mark while its floor is hidden.
 * Both are added after the base's parts, so they lie above the card.
 */
#include "modules/skyCity/items/SkyCardItemRenderer.h"

#include "modules/skyCity/SkyCityRecords.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void SkyCardItemRenderer::initialize() {
    BaseAwardItemRenderer::initialize();
    const Rectangle area{0, 0, width(), height()};
    _back = put(*this, make<Image>(getTexture("default", "cardParts")), 0, 0);
    _mark = putPicture(*this, "sky/unknow", "modulesUI3");
    centerIn(*_back, area);
    centerIn(*_mark, area);
}

void SkyCardItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    const auto award = data().as<SkyAwardData>();
    // An empty cell counts as not hidden, so no card back stays behind in it.
    const bool isHidden = award && award->flag == SkyFloorData::Hidden;
    _back->setVisible(isHidden);
    _mark->setVisible(isHidden);
}

}
