/*
 * Holds the two windows of the sky city for its whole life and switches their visibility, so that
 * one of them shows at a time. It opens with the forces.
 */
#include "modules/skyCity/SkyCityView.h"

#include "ui/controls/Centering.h"

namespace game {

void SkyCityView::initialize() {
    FullWindow::initialize();
    background()->setTexture(getTexture("map1001", "worldMap"));
    addChild(_skyCitySelectWin);
    centerIn(*_skyCitySelectWin, {0, 0, width(), height()});
    // The challenge window lays out its parts from its own width and height, so it gets its size
    // before it is added.
    _skyCityChallengeWin->setSize(width(), height());
    addChild(_skyCityChallengeWin);
    for (Control* const part : std::initializer_list<Control*>{_skyCitySelectWin.get(), _skyCityChallengeWin.get()})
        part->addEventListener("closeEvent", this, &SkyCityView::onClose);
    showForces();
}

void SkyCityView::show(bool isForceUnderWay) {
    _skyCitySelectWin->setVisible(!isForceUnderWay);
    _skyCityChallengeWin->setVisible(isForceUnderWay);
}

}
