/*
 * Draws an arrow with a word fitted on its shaft, using one picture for both directions. The word
 * is kept by setData() and reaches the label in draw().
 */
#include "modules/newGuide/parts/NewGuideSideArrow.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double distance = 30;
/// The shaft's part of the picture; the rest is the arrow's head.
constexpr double shaftWidth = 148;

}

NewGuideSideArrow::NewGuideSideArrow(Pointing pointing)
    : NewGuideArrow({pointing == Pointing::Right ? -distance : distance, 0}), _pointing(pointing) {}

void NewGuideSideArrow::initialize() {
    NewGuideArrow::initialize();
    const Ref<Image> arrow = putPicture(*_body, "arrow-right", "guide");
    setSize(arrow->width(), arrow->height());
    if (_pointing == Pointing::Left) {
        // Mirroring flips the picture about its left edge, so that it covers -width to 0; moving
        // it by its width brings it back into the control's area.
        arrow->setScaleX(-1);
        arrow->setX(width());
    }
    _lblDesc = putLabel(*_body, {18, 0x3A2414, {.bold = true}}, "", 0, 0);
}

void NewGuideSideArrow::setData(std::string word) {
    if (_data == word)
        return;
    _data = std::move(word);
    invalidate(Invalid::Data);
}

void NewGuideSideArrow::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    _lblDesc->setText(_data);
    // The mirrored arrow has its head on the left, so its shaft begins after it: at 200 wide, the
    // word's area starts at 200 - 148 = 52.
    fitIn(*_lblDesc, {_pointing == Pointing::Right ? 0 : width() - shaftWidth, 0, shaftWidth, height()});
}

}
