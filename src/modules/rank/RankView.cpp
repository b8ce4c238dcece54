/*
 * Shows a column of leaderboard names and, beside it, the chosen leaderboard. setRankings() keeps
 * the reply and fills the names; a change of selection runs showSelected(), which passes the
 * matching pair of records to the canvas.
 */
#include "modules/rank/RankView.h"

#include "engine/display/SlicedImage.h"
#include "engine/lists/LinearLayout.h"
#include "modules/rank/RankBtnItemRenderer.h"
#include "ui/controls/Parts.h"

namespace game {

void RankView::initialize() {
    Window::initialize();
    const auto frame =
        put(*this, make<SlicedImage>(SlicedTexture::grid(getTexture("huodong/panel1", "scene"), {20, 20, 190, 460})),
            24, 70);
    frame->setSize(222, 550);

    _names = putList<RankBtnItemRenderer>(*this, make<VerticalLayout>(5, Align::Center), {24, 80, 222, 530});
    _names->setSelectable(true);
    _names->addEventListener("change", this, &RankView::showSelected);
    _ranking = put(*this, make<RankCanvas>(), 256, 70);
}

void RankView::setRankings(const Ref<WorldRankInfoVO>& rankings) {
    // Stored before the list is touched, because a change of selection reads it.
    _rankings = rankings;
    _names->setDataProvider(make<Collection>(rankings->item_list));
    _names->setSelectedIndex(0);
}

void RankView::showSelected() {
    const int index = _names->selectedIndex();
    // With nothing selected, or a name without data at its position, the canvas keeps what it
    // shows.
    if (index < 0 || index >= static_cast<int>(_rankings->rank_list.size()))
        return;
    const auto place = static_cast<std::size_t>(index);
    _ranking->setData(_rankings->item_list[place], _rankings->rank_list[place]);
}

}
