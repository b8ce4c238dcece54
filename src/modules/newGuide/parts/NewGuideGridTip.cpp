/*
 * Draws a sliced frame that can blink; the effect is made at the first play() and reused, so
 * stop() before that does nothing.
 */
#include "modules/newGuide/parts/NewGuideGridTip.h"

#include "core/ResourceManager.h"

namespace game {

NewGuideGridTip::NewGuideGridTip() : SlicedImage(SlicedTexture::grid(getTexture("grid", "guide"), {4, 4, 22, 22})) {}

void NewGuideGridTip::play() {
    if (!_blink)
        _blink = make<Blink>(Ref<DisplayObject>(this), 0.5);
    _blink->setOn(true);
}

void NewGuideGridTip::stop() {
    if (_blink)
        _blink->setOn(false);
}

}
