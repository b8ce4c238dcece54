/*
 * Builds the ranking popup from a heading row, a list and the player's own line beneath it. New
 * data is just stored and marked; the next draw fills the list and both labels from it.
 */
#include "modules/goddessRock/GoddessRockRankWin.h"

#include "engine/lists/LinearLayout.h"
#include "modules/goddessRock/GodRockRankItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void GoddessRockRankWin::initialize() {
    Popup::initialize();
    putCenteredPicture(*this, "goddess/txt-paihang", "modulesUI3", 12);
    putLabel(*this, {18, 0xFFCF6B, {.align = TextAlign::Center}}, text("goddessRock_rankUpdate"), 0, 52, width());

    const double left = centered(width(), GodRockRankItemRenderer::WIDTH);
    // The heading is a row renderer showing captions in place of data, so its columns line up with
    // the list, which has the same x and width.
    const auto head = make<GodRockRankItemRenderer>();
    head->setTouchable(false);
    put(*this, head, left, 76);
    head->showCaptions();
    _names = putList<GodRockRankItemRenderer>(*this, make<VerticalLayout>(),
                                              {left, 112, GodRockRankItemRenderer::WIDTH, 324});
    _lblOwnTokens = putLabel(*this, {20, 0x66FF33}, "", left + 10, 445);
    _lblOwnRank = putLabel(*this, {20, 0x66FF33, {.align = TextAlign::Right}}, "", left, 445,
                           GodRockRankItemRenderer::WIDTH - 10);
}

void GoddessRockRankWin::setData(const Ref<GodRockRankingVO>& ranking) {
    // The list and labels exist from initialize() on, so the data is kept here and left for draw()
    // to show.
    _ranking = ranking;
    invalidate(Invalid::Data);
}

void GoddessRockRankWin::draw() {
    Popup::draw();
    if (!_ranking || !isInvalid(Invalid::Data))
        return;
    _names->setDataProvider(make<Collection>(_ranking->nvShenNameListVO));
    const Ref<NvShenNameListVO>& own = _ranking->nvShenOurOrderVO;
    // The player's own record may be null; both captions then stand with nothing after the colon.
    _lblOwnTokens->setText(text("goddessRock_myrankNum") + "：" + (own ? std::to_string(own->total_gold) : ""));
    _lblOwnRank->setText(text("goddessRock_myRank") + "：" + (own ? own->order : ""));
}

}
