#include "modules/rankArena/defence/RankArenaCardSetView.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

RankArenaCardSetView::RankArenaCardSetView() : CardSetView(std::string()) {}

void RankArenaCardSetView::initialize() {
    CardSetView::initialize();
    const Ref<Image> title = putPicture(*this, "arenaRank/title", "modulesUI3");
    title->setPosition(centered(width(), title->width()), 13);
}

void RankArenaCardSetView::createCanvas() {
    CardSetView::createCanvas();
    btnKitName()->setTouchable(false);
}

void RankArenaCardSetView::onClose() {
    CardSetView::onClose();
    dispatchEventWith("openDefendListRequest", true);
    removeFromParent();
}

}
