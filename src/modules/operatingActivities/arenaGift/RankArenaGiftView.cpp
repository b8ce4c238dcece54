#include "modules/operatingActivities/arenaGift/RankArenaGiftView.h"

#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

Ref<List> RankArenaGiftView::createList() {
    const auto panel = make<Panel>();
    panel->setSize(620, 200);
    put(*this, panel, 50, 206);
    _awards->setHeight(195);
    return _awards;
}

void RankArenaGiftView::showGifts(const std::vector<Ref<WinsGiftData>>& gifts) {
    _awards->setAwards(gifts.empty() ? std::vector<Ref<BaseAwardData>>() : gifts.front()->awards());
}

}
