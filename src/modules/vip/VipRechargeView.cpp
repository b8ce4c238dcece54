/*
 * Shows the player's progress beside two frames: pages of privileges, one per level, and the
 * rewards of the page in view. `setVipData` turns to the page of the next level. From then on
 * scrolling drives `showRewards`, which refills the two reward lists only when the page index has
 * changed.
 */
#include "modules/vip/VipRechargeView.h"

#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/vip/VipSpetialItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PageRow.h"
#include "ui/shop/Recharge.h"
#include "ui/vip/VipRewardItemRender.h"

namespace game {

namespace {

constexpr Rectangle levelsFrame{22, 148, 452, 476};
constexpr Rectangle rewardsFrame{482, 148, 456, 476};

}

void VipRechargeView::initialize() {
    _level = putPicture(*this, "vip/txt-vip0", "modulesUI2", 35, 84);
    put(*this, _progress, 170, 72);
    put(*this, make<VipRechargeBtn>(), 716, 66);
    // The reward lists have to exist before `putLevels` attaches the scroll listener that fills
    // them.
    putRewards();
    putLevels();
}

void VipRechargeView::putLevels() {
    putFrame(*this, levelsFrame);
    std::vector<Value> levels;
    // Levels without a record get no page. `showRewards` takes page index + 1 as the level, which
    // holds as long as no lower level is left out.
    for (int level = 1; level <= VipInfoData::MAX_LEVEL; ++level)
        if (const Ref<VipData> privileges = DataManager::getVipById(level))
            levels.emplace_back(privileges);
    _levels->setLayout(make<HorizontalLayout>());
    _levels->setSelectable(false);
    _levels->setSnapToPages(true);
    _levels->setScrollBarDisplay(ScrollBarDisplay::None);
    _levels->setHorizontalScrollPolicy(ScrollPolicy::Off);
    _levels->setCellFactory([] { return make<VipSpetialItemRenderer>(); });
    _levels->setDataProvider(make<Collection>(levels));
    // The list starts at 148 + 14 = 162 and is 392 high, so it ends at 554, 10 above the page row.
    put(*this, _levels,
        {levelsFrame.x + 16, levelsFrame.y + 14, VipSpetialItemRenderer::WIDTH, VipSpetialItemRenderer::HEIGHT});
    _levels->addEventListener("scroll", this, &VipRechargeView::showRewards);
    const auto pages = make<PageRow>(_levels);
    put(*this, pages, levelsFrame.x + centered(levelsFrame.width, pages->width()), 564);
}

void VipRechargeView::putRewards() {
    putFrame(*this, rewardsFrame);
    putLabel(*this, {24, 0xFFCF5C, {.bold = true, .align = TextAlign::Center}}, text("vip_jiangli") + "：",
             rewardsFrame.x, 166, rewardsFrame.width);
    _cards = putRewardList(200);
    _items = putRewardList(405);
}

Ref<List> VipRechargeView::putRewardList(double y) {
    // Inset by 12 on each side: from 482 + 12 = 494, with a width of 456 - 24 = 432.
    auto list = putList<VipRewardItemRender>(*this, make<HorizontalLayout>(4, Align::Center),
                                             {rewardsFrame.x + 12, y, rewardsFrame.width - 24, 194});
    list->setScrollBarDisplay(ScrollBarDisplay::None);
    return list;
}

void VipRechargeView::setVipData(const Ref<VipInfoData>& vipData) {
    // The picture takes the level from the user data, whereas the page below is chosen by the
    // level in the reply.
    _level->setTexture(getTexture("vip/txt-vip" + std::to_string(DataManager::userData->vip_lv), "modulesUI2"));
    _progress->setVipData(vipData);
    // Pages count from 0, so the level used as an index gives the next level: at level 3, page 3
    // shows level 4. At the top level the clamp keeps the last page.
    _levels->turnToPage(std::clamp(vipData->vip_lv, 0, VipInfoData::MAX_LEVEL - 1));
    // Needed even if the page did not move, since no scroll event need come then; the first call
    // always fills the lists because `_page` starts at -1.
    showRewards();
}

void VipRechargeView::showRewards() {
    // Stores the new index and compares the old one with it. Going from page 2 to 3 yields 2
    // against 3, so the lists are filled for level 4; further scroll events on page 3 return here.
    if (std::exchange(_page, _levels->pageIndex()) == _levels->pageIndex())
        return;
    const auto show = [](List& list, const Ref<VipAwardData>& level) {
        // A level without a record empties the list, so that the former page's rewards do not
        // remain.
        list.setDataProvider(level ? make<Collection>(level->item_Arr) : nullptr);
    };
    show(*_cards, DataManager::getVipCardById(_page + 1));
    show(*_items, DataManager::getVipRewardById(_page + 1));
}

}
