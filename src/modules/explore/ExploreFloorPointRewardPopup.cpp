/*
 * Shows what is in one box, with a line of words above and a button below. setData touches no
 * control, so it may run before initialize has made them: it keeps the finished words and the
 * award, and draw hands them over.
 */
#include "modules/explore/ExploreFloorPointRewardPopup.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

ExploreFloorPointRewardPopup::ExploreFloorPointRewardPopup() : Popup(POPUP_THREE) {
    setIsHasCloseButton(false);
}

void ExploreFloorPointRewardPopup::initialize() {
    Popup::initialize();
    _lblWords = putLabel(*this, {22, 0xFFCF6B, {.bold = true, .align = TextAlign::Center}}, "", 20, 18, width() - 40);
    _tile = put(*this, make<BaseAwardItemRenderer>(),
                {centered(width(), BaseCardItemRenderer::faceWidth), 54, BaseCardItemRenderer::faceWidth,
                 BaseCardItemRenderer::faceHeight});
    // Under either label the button only closes the popup; it requests nothing.
    _btnClose = putButton(*this, CustomButton::BLUE40, "", {this, [this] { removeFromParent(); }});
    _btnClose->setWidth(140);
    _btnClose->setPosition(centered(width(), 140), 208);
}

void ExploreFloorPointRewardPopup::setData(const DisInfoVO& hunt, std::size_t box) {
    // Asks whether the box is reached, not whether it was emptied.
    const bool isReached = hunt.isReached(box);
    _words = text(isReached ? "exploreGongxi" : "explorePointRewardDesc", hunt.threshold(box));
    _buttonLabel = text(isReached ? "explore_lingqu" : "explore_close");
    // The list of awards may be shorter than the number of boxes; the tile then gets an empty
    // value.
    _award = box < hunt.payaward.size() ? Value(hunt.payaward[box]->award()) : Value();
    invalidate(Invalid::Data);
}

void ExploreFloorPointRewardPopup::draw() {
    Popup::draw();
    if (!isInvalid(Invalid::Data))
        return;
    _lblWords->setText(_words);
    _btnClose->setLabel(_buttonLabel);
    _tile->setData(_award);
}

}
