#include "modules/operatingActivities/arenaGift/RankArenaGiftView.h"

#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

Ref<List> RankArenaGiftView::createList() {
    put(*this, make<Panel>(), {50, 206, 620, 200});
    _awards->setHeight(195);
    return _awards;
}

void RankArenaGiftView::showGifts(const std::vector<Ref<WinsGiftData>>& gifts) {
    _awards->setAwards(gifts.empty() ? std::vector<Ref<BaseAwardData>>() : gifts.front()->awards());
}

}
