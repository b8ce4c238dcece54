/*
 * Shows how one small picture with a rim of fixed size fills frames of many sizes. putFrame places
 * a sliced image at the corner of an area, gives it the area's size and hands it back, so that the
 * last frame can still be tinted and turned.
 */
#include "engine/display/SlicedImage.h"
#include "gallery/Pages.h"

namespace gallery {

void showFrames(Page& page) {
    const auto putFrame = [&page](const SlicedTexture& texture, const Rectangle& area) {
        SlicedImage* const image = page.put(area.x, area.y, make<SlicedImage>(texture));
        image->setSize(area.width, area.height);
        return image;
    };

    page.note(0, 0, "One small picture, as it was drawn and in other sizes: its rim stays as it is");
    page.put(0, 30, make<Image>(page.theme.picture("alert2-background")));
    const SlicedTexture alert = page.theme.frame("alert2-background", 25);
    putFrame(alert, {90, 30, 150, 65});
    putFrame(alert, {260, 30, 516, 65});
    putFrame(alert, {0, 115, 71, 200});
    // Sizes such as 333.3 and 200.5 show that a frame need not end on a whole pixel.
    putFrame(alert, {90, 115, 333.3, 200});
    putFrame(alert, {443, 115, 333, 200.5});

    page.note(0, 340, "Buttons of any width");
    double x = 0;
    for (const double width : {44.0, 70.0, 110.5, 170.0, 320.0}) {
        putFrame(page.theme.frame("blue40-button-up-skin"), {x, 368, width, 40});
        putFrame(page.theme.frame("red40-button-up-skin"), {x, 416, width, 40});
        // The frames start at 0, 58, 142, 266.5 and 450.5, and the last ends at 770.5, within the
        // page's 776.
        x += width + 14;
    }

    page.note(0, 480, "Stretched one way only");
    const Ref<Texture> tab = page.theme.picture("tab-selected-skin");
    // picture() gives null for a name that the atlas lacks; both frames are then left out.
    if (tab) {
        putFrame(SlicedTexture::alongX(tab, 12, 100), {0, 508, 300, 50});
        putFrame(SlicedTexture::alongY(tab, 12, 30), {320, 508, 124, 150});
    }

    page.note(470, 480, "Tinted, turned");
    SlicedImage* const turned = putFrame(alert, {490, 560, 200, 80});
    turned->setColor(0xFFB070);
    turned->setRotation(radians(-10));
}

}
