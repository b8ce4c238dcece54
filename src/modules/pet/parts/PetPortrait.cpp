/*
 * Draws a frame with a caption and fits the pet's picture into the space below it. The picture is
 * placed by its pivot, which setPet moves to the middle of each new texture, so pets of different
 * sizes share one centre.
 */
#include "modules/pet/parts/PetPortrait.h"

#include "engine/render/OutlineFilter.h"
#include "ui/controls/Parts.h"

namespace game {

PetPortrait::PetPortrait(const char* caption, double width, double height) : _caption(caption) {
    setSize(width, height);
}

void PetPortrait::initialize() {
    constexpr double captionHeight = 30;
    putPicture(*this, "pet/petInfoBg", "modulesUI4")->setSize(width(), height());
    const auto caption =
        putLabel(*this, {18, 0xFFE4AB, {.bold = true, .align = TextAlign::Center}}, text(_caption), 0, 8, width());
    caption->setFilter(make<OutlineFilter>());
    caption->setTouchable(false);
    _picture->setTouchable(false);
    // The middle of what the caption leaves free: 165 in a frame 300 high.
    put(*this, _picture, width() / 2, (captionHeight + height()) / 2);
}

void PetPortrait::setPet(std::int32_t pid) {
    _picture->setVisible(pid != 0);
    if (pid == 0)
        return;
    const Ref<Texture> texture = getTexture("pet/" + std::to_string(pid), "modulesUI4");
    _picture->setTexture(texture);
    if (!texture)
        return;
    _picture->setPivot(texture->width() / 2, texture->height() / 2);
    // Small pictures are never enlarged. In a frame 200 wide, a texture 376 wide gets at most 188
    // / 376 = 0.5.
    _picture->setScale(std::min({1.0, (width() - 12) / texture->width(), (height() - 44) / texture->height()}));
}

}
