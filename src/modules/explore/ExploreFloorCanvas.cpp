/*
 * Draws a progress bar with three boxes on it. initialize builds the controls once; setData only
 * stores the record and marks the data invalid, and draw then brings box pictures, glow, labels
 * and fill in line with it. fillWidth maps hunts to a width piece by piece, because the boxes
 * stand at fixed places whatever their thresholds are.
 */
#include "modules/explore/ExploreFloorCanvas.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// Where the fill stands at each box, and from where it goes on behind it.
constexpr double boxPlaces[] = {80, 475, 875};
constexpr double starts[] = {0, 80, 480};
constexpr double barTop = 62;
constexpr double boxWidth = 72;

}

// With thresholds 10, 50 and 100 and 30 hunts, one box is reached, so the width is 80 + (475 - 80)
// * (30 - 10) / (50 - 10) = 277.5.
double ExploreFloorCanvas::fillWidth(const DisInfoVO& hunt) {
    const std::size_t boxes = std::min(hunt.payscore.size(), DisInfoVO::boxes);
    std::size_t reached = 0;
    while (reached < boxes && hunt.isReached(reached))
        ++reached;
    const double last = reached > 0 ? hunt.payscore[reached - 1] : 0;
    // Exactly at a threshold the fill ends at the box itself: with those thresholds, 50 hunts give
    // 475, not 480. Without thresholds, or before the first hunt, it is 0.
    if (reached == boxes || hunt.distime == last)
        return reached > 0 ? boxPlaces[reached - 1] : 0;
    return starts[reached] +
           (boxPlaces[reached] - starts[reached]) * (hunt.distime - last) / (hunt.payscore[reached] - last);
}

void ExploreFloorCanvas::initialize() {
    putPicture(*this, "explore/empty", "modulesUI4", 0, barTop);
    _imgFull = putPicture(*this, "explore/full", "modulesUI4", 0, barTop);
    _imgFull->setClip({0, 0, 0, 0});
    for (std::size_t box = 0; box < _boxes.size(); ++box)
        addBox(box);
}

void ExploreFloorCanvas::addBox(std::size_t index) {
    Box& box = _boxes[index];
    // Keeps the last box inside the canvas: at a width of 875 its middle moves from 875 to 839.
    const double middle = std::min(boxPlaces[index], width() - boxWidth / 2);
    box.button = make<CustomButton>();
    box.button->setName("box" + std::to_string(index + 1));
    box.button->addEventListener("triggered", this, [this, index] {
        if (_hunt)
            dispatchEventWith("boxTapped", static_cast<std::int32_t>(index));
    });
    put(*this, box.button, middle - boxWidth / 2, 0);
    box.glow = put(*this, make<LoopingClip>(ResourceManager::instance().getTextures("node-effect", "effect")),
                   {middle - 44, -11, 88, 88});
    box.label = putLabel(*this, {18, 0xFFFFFF, {.align = TextAlign::Center}}, "", middle - 60, barTop + 30, 120);
    box.label->setX(std::min(box.label->x(), width() - 120));
}

void ExploreFloorCanvas::setData(const Ref<DisInfoVO>& hunt) {
    _hunt = hunt;
    invalidate(Invalid::Data);
}

void ExploreFloorCanvas::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    for (std::size_t i = 0; i < _boxes.size(); ++i) {
        const bool isEmptied = _hunt && _hunt->isEmptied(i);
        const std::string picture = "explore/box" + std::to_string(i + 1) + (isEmptied ? "_open" : "_close");
        _boxes[i].button->setSkin(getTexture(picture, "modulesUI4"));
        _boxes[i].glow->setVisible(_hunt && !isEmptied);
        _boxes[i].label->setText(_hunt ? text("explore_tanduodaoda", _hunt->threshold(i)) : "");
    }
    if (_hunt)
        _imgFull->setClip({0, 0, fillWidth(*_hunt), _imgFull->height()});
}

}
