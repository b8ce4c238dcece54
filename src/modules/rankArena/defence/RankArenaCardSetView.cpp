/*
 * Adapts the general deck editor to the one defending deck: the deck's name takes no touches, and
 * closing runs the base class's own close before anything else.
 */
#include "modules/rankArena/defence/RankArenaCardSetView.h"

#include "ui/controls/Parts.h"

namespace game {

RankArenaCardSetView::RankArenaCardSetView() : CardSetView(std::string()) {}

void RankArenaCardSetView::initialize() {
    CardSetView::initialize();
    putCenteredPicture(*this, "arenaRank/title", "modulesUI3", 13);
}

void RankArenaCardSetView::createCanvas() {
    CardSetView::createCanvas();
    btnKitName()->setTouchable(false);
}

void RankArenaCardSetView::onClose() {
    CardSetView::onClose();
    // Sent before the removal, because a bubbling event travels through the parents.
    dispatchEventWith("openDefendListRequest", true);
    removeFromParent();
}

}
