/*
 * Builds the race page in two framed panels: the ranking and the player's own row on the left,
 * tiers, progress bar and packs on the right. setData() keeps the race and marks the page, and
 * draw() fills the controls from it. The period text comes separately, through setSelectedData().
 */
#include "modules/levyActivity/LevyActivityView.h"

#include "core/ModuleManager.h"
#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/levyActivity/NumListItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

// The contents are mostly placed relative to these panels. The left one ends at 20 + 552 = 572,
// which leaves a gap of 8 before the right one.
constexpr Rectangle leftPanel{20, 40, 552, 420};
constexpr Rectangle rightPanel{580, 40, 360, 420};

}

void LevyActivityView::initialize() {
    put(*this, _period, 0, 6);
    // The label's width changes with its text, so it is centred again at each resize.
    _period->addEventListener("resize", this, [this] { _period->setX(centered(width(), _period->width())); });
    putFrame(*this, leftPanel);
    putFrame(*this, rightPanel);
    addRanking();
    addTiers();
    addPacks();
}

void LevyActivityView::addRanking() {
    // Centres the rows in the panel: (552 - 510) / 2 = 21, so they start at x 41.
    const double x = leftPanel.x + centered(leftPanel.width, LevyActRankListItemRenderer::WIDTH);
    putPicture(*this, "levyActivity/levyList", "modulesUI4", x, 54);
    const Ref<CustomButton> mine = putButton(*this, CustomButton::BLUE48, text("levyActivity_goLevy"),
                                             Callback<>([] { ModuleManager::openByName("amining"); }));
    mine->setWidth(130);
    mine->setPosition(x + LevyActRankListItemRenderer::WIDTH - 130, 52);
    putImageLabel(*this, {18}, text("levyActivity_levyTip"), x + 8, 100);

    _ranking = putList<LevyActRankListItemRenderer>(*this, make<VerticalLayout>(),
                                                    {x, 128, LevyActRankListItemRenderer::WIDTH, 276});
    // A single renderer outside the list, given its data by draw(). It stays in place at 410, just
    // below the list, which ends at 128 + 276 = 404.
    _own = make<LevyActRankListItemRenderer>();
    _own->setTouchable(false);
    put(*this, _own, x, 410);
}

void LevyActivityView::addTiers() {
    const double x = rightPanel.x + 18;
    putLabel(*this, {18, 0xFFCF6B}, text("levyActivity_righTtip"), x, 54, rightPanel.width - 36);
    const Lettering head{18, 0xFFFFFF, {.bold = true, .align = TextAlign::Center}};
    // Each heading spans half a row, 145, as the two labels in NumListItemRenderer do, so it
    // stands centred over its column.
    putLabel(*this, head, text("levyActivity_LevyNum"), x + 36, 84, NumListItemRenderer::WIDTH / 2);
    putLabel(*this, head, text("levyActivity_packsNum"), x + 36 + NumListItemRenderer::WIDTH / 2, 84,
             NumListItemRenderer::WIDTH / 2);
    // Top and height match the progress bar below, so that the fill can be read against the rows;
    // 204 is six rows of 34. Change both together.
    _tiers =
        putList<NumListItemRenderer>(*this, make<VerticalLayout>(), {x + 36, 110, NumListItemRenderer::WIDTH, 204});

    // Sliced along y so that the bar can be stretched to its height while its ends keep their
    // shape.
    const auto skin = [](const char* name) {
        const Ref<Texture> picture = getTexture(name, "modulesUI4");
        return SlicedTexture::alongY(picture, 8, 14);
    };
    _progress = make<ProgressBar>();
    _progress->setDirection(ProgressBar::Direction::Vertical);
    put(*this, _progress, {x + 4, 110, 22, 204});
    _progress->setBackground(Skin(skin("levyActivity/bar"), 22, 204));
    _progress->setFill(Skin(skin("levyActivity/bar-fill"), 22, 20));
}

void LevyActivityView::addPacks() {
    putPicture(*this, "levyActivity/packsCanvas", "modulesUI4", rightPanel.x + 22, 322)->setScale(0.8);
    putPicture(*this, "levyActivity/packs", "modulesUI4", rightPanel.x + 30, 330)->setScale(0.8);
    _lblPacks = putLabel(*this, {20, 0xFFFFFF, {.align = TextAlign::Center}}, "", rightPanel.x + 10, 430, 128);
    _btnOpen = putButton(*this, CustomButton::RED80, text("levyActivity_openPacks"),
                         {this, [this] { dispatchEventWith("openPacks"); }});
    _btnOpen->setWidth(180);
    // Aligned to the right: the button ends 18 inside the panel's edge, at 922. The 180 here must
    // match the width set above.
    _btnOpen->setPosition(rightPanel.x + rightPanel.width - 180 - 18, 366);
}

void LevyActivityView::setSelectedData(const Value& event) {
    // The event has to hold an `ActivityListData`.
    _period->setText(event.as<ActivityListData>()->time_str);
}

void LevyActivityView::setData(const Ref<LevyRaceVO>& race) {
    _race = race;
    invalidate(Invalid::Data);
}

void LevyActivityView::draw() {
    if (!_race || !isInvalid(Invalid::Data))
        return;
    _ranking->setDataProvider(make<Collection>(_race->all_rank));
    // The highest on top, beside a bar that fills from below.
    _tiers->setDataProvider(make<Collection>(std::vector<Value>(_race->coll_pro.rbegin(), _race->coll_pro.rend())));
    // Counts tiers, not times mined: with two of five reached the bar stands at 0.4, level with
    // the lower two fifths.
    _progress->setValue(_race->progress());
    // The player's row is put together from two sources, the name from the user data and the
    // figures from the race. The model has seen to it that `userdata` is not null.
    const auto own = make<LevyRankVO>();
    own->nickname = DataManager::userData->playerName;
    own->col_pro = _race->userdata->col_pro;
    own->add = _race->userdata->u_add;
    _own->setData(own);
    // One closed pack is enough, as a single request opens them all.
    _btnOpen->setEnabled(_race->userdata->package > 0);
    _lblPacks->setText(text("levyActivity_hasPacks") + " " + std::to_string(_race->userdata->package));
}

}
