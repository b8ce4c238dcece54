/*
 * Shows one card under ten samples, the first without a filter, and then puts filters on buttons
 * and labels. The samples are made first and stand in a table with their names. The two that
 * change are held in variables as well, so the tweens at the end move the numbers of the same
 * objects that the cards use. The tweens sit on the page's clock and rest while the page is not
 * seen.
 */
#include "engine/controls/Button.h"
#include "engine/render/ColorMatrixFilter.h"
#include "engine/render/GlowFilter.h"
#include "engine/render/OutlineFilter.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

/// Grey, brighter and so on: the three adjustments may be combined.
Ref<Filter> recolor(double saturation, double brightness, double contrast) {
    const auto filter = make<ColorMatrixFilter>();
    // Each call works on the matrix that the calls before it left, so the order counts once
    // several values differ from 0. A value of 0 changes nothing, and -1 for the saturation leaves
    // only grey.
    filter->adjustSaturation(saturation);
    filter->adjustBrightness(brightness);
    filter->adjustContrast(contrast);
    return filter;
}

/// Lets a number of a filter swing for ever.
template <class Object, class Property>
void swing(Page& page, const Ref<Object>& filter, Property property, double end) {
    // One run takes a second. Reversing makes the next run lead back; without it the number would
    // jump to its start each time. The blur goes from 0 to 8 and back in two seconds.
    const auto tween = make<Tween>(filter, 1, transition::easeInOut);
    tween->animate(property, end)->setRepeatCount(0)->setReverse(true);
    page.clock->add(tween);
}

}

void showFilters(Page& page) {
    const auto pulsingGlow = make<GlowFilter>(0xFFD040, 0.5, 8);
    const auto movingBlur = make<BlurFilter>(0, 0);
    const std::pair<const char*, Ref<Filter>> samples[] = {
        {"Plain", nullptr},
        {"Less saturated", recolor(-0.6, 0, 0)},
        {"Grey", recolor(-1, 0, 0)},
        {"Brighter", recolor(0, 0.3, 0)},
        {"More contrast", recolor(0, 0, 0.5)},
        {"Blurred", make<BlurFilter>(4, 4)},
        {"Blurred sideways", make<BlurFilter>(12, 0)},
        {"Blur that changes", movingBlur},
        {"Glow", make<GlowFilter>(0x60E0FF, 1, 10)},
        {"Glow that pulses", pulsingGlow},
    };
    double x = 0, y = 0;
    for (const auto& [name, filter] : samples) {
        page.note(x, y, name);
        page.putCard(x + 6, y + 32, 170)->setFilter(filter);
        x += 160;
        // x takes the values 0, 160, 320, 480 and 640; the next one, 800, is beyond 700 and starts
        // a new row. Ten samples thus fill two rows of five.
        if (x > 700) {
            x = 0;
            y += 240;
        }
    }
    swing(page, pulsingGlow, property::strength, 3);
    // Each direction has a tween of its own. Both have the same length and end, so the blur stays
    // equal sideways and upwards.
    swing(page, movingBlur, property::blurX, 8);
    swing(page, movingBlur, property::blurY, 8);

    page.note(0, 490, "On whole controls and texts");
    // A second grey filter is made here, so the button does not share one with the card above.
    page.put(0, 522, make<Button>("A grey button"))->setFilter(recolor(-1, 0, 0));
    page.put(190, 522, make<Button>("A glowing button"))->setFilter(make<GlowFilter>(0x60E0FF, 1.5, 6));
    Label* const label = page.put(420, 522, make<Label>("A glowing text"));
    label->setFormat(make<TextFormat>(32, 0xFFFFFF, true));
    label->setFilter(make<GlowFilter>(0xFF4020, 2, 5));
    Label* const outlined = page.put(680, 522, make<Label>("An outlined text"));
    outlined->setFormat(make<TextFormat>(32, 0xFF4020, true));
    outlined->setFilter(make<OutlineFilter>());
}

}
