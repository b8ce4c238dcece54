/*
 * Makes colour matrix filters that mark pictures by their brightness, and a glow that a tween lets
 * pulse and then takes off.
 */
#include "core/FilterManager.h"

#include "core/UpdateManager.h"
#include "engine/render/ColorMatrixFilter.h"
#include "engine/render/GlowFilter.h"

namespace game {

namespace {

// The three colour rows share weights that add up to 1, so white stays white and the picture turns
// grey; the last row keeps alpha. Pure red of 255 becomes about 79 in every colour channel.
const ColorMatrix brightness({0.3086f, 0.6094f, 0.082f, 0, 0, 0.3086f, 0.6094f, 0.082f, 0, 0,
                              0.3086f, 0.6094f, 0.082f, 0, 0, 0,       0,       0,      1, 0});

/// Goes by how bright a pixel is: a tint that leaves out whole channels would turn most figures black.
Ref<Filter> tinted(const std::array<float, 20>& tint) {
    return make<ColorMatrixFilter>(brightness.then(ColorMatrix(tint)).values);
}

}

Ref<Filter> FilterManager::disabledFilter() {
    return make<ColorMatrixFilter>(brightness.values);
}

Ref<Filter> FilterManager::redFilter() {
    // After the brightness step all channels are equal, so reading only the third one is enough. A
    // brightness of 200 gives red 200, green 0 and blue 60.
    return tinted({0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0.3f, 0, 0, 0, 0, 0, 1, 0});
}

Ref<Filter> FilterManager::greenFilter() {
    return tinted({0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0.3f, 0, 0, 0, 0, 0, 1, 0});
}

Ref<Filter> FilterManager::blueFilter() {
    // A brightness of 200 gives red 0, green 100 and blue 200.
    return tinted({0, 0, 0, 0, 0, 0, 0, 0.5f, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0});
}

Ref<Filter> FilterManager::grayFilter() {
    auto filter = make<ColorMatrixFilter>();
    filter->adjustSaturation(-0.8);
    return filter;
}

void FilterManager::higtLight(DisplayObject* object, int count, std::uint32_t color) {
    const auto glow = make<GlowFilter>(color, 2, 1, 0.8);
    object->setFilter(glow);
    const auto pulse = make<Tween>(glow, 0.5);
    pulse->animate(property::blurX, 8)->animate(property::blurY, 8);
    // Every second run goes backwards, so one pulse takes two runs of half a second: a count of 2
    // makes 4 runs.
    pulse->setRepeatCount(count * 2)->setReverse(true);
    pulse->onComplete({object, [object, glow = glow.get()] {
                           // Somebody may have given the object another filter meanwhile.
                           if (object->filter() == glow)
                               object->setFilter(nullptr);
                       }});
    UpdateManager::instance().add(pulse);
}

}
