/*
 * Shows up to six awards in two rows of three cells. The cells are made once, each for a fixed
 * place, and lie in a scrolling container. setAwards just keeps the period and asks for a redraw;
 * draw then hands the awards out to the cells in order.
 */
#include "modules/arena/rewards/ArenaNewPointWin.h"

#include "engine/display/SlicedImage.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/ScrollContainer.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Boxes.h"

namespace game {

void ArenaNewPointWin::initialize() {
    const auto ground =
        make<SlicedImage>(SlicedTexture::grid(getTexture("arena/weekReward-Bg", "modulesUI2"), {20, 20, 160, 160}));
    ground->setSize(width(), height());
    addChild(ground);
    putCenteredPicture(*this, "jingji/txt-meizhou", "scene", 4);
    addText("arena_newPointDesc", 0xFFFFFF, 42);

    // Rows are as high as what they hold, so the places without an item take little room.
    const auto rows = make<ScrollContainer>();
    // Two rows with items need 280 + 8 + 280 = 568 of the 424 shown and scroll; without items 278
    // is enough.
    rows->setLayout(make<VerticalLayout>(8, Align::Center));
    put(*this, rows, {0, 94, width(), 424});
    for (int row = 0; row < 2; ++row) {
        const auto box = make<HBox>();
        box->setSpacing(8);
        for (int i = 0; i < 3; ++i) {
            // The place is counted from the cells made so far, so it runs on over both rows: 1 to
            // 3, then 4 to 6.
            _cells.push_back(make<ArenaPointItemRenderer>(static_cast<int>(_cells.size()) + 1));
            box->addChild(_cells.back());
        }
        rows->items().addChild(box);
    }
    addText("arena_newPointText", 0xE3D198, 522);
}

Ref<CustomLabel> ArenaNewPointWin::addText(const char* key, std::uint32_t color, double y) {
    const auto label = put(*this, make<CustomLabel>(), 0, y);
    label->setTextFormat(20, color, {.bold = true, .align = TextAlign::Center});
    label->setMarkup(true);
    label->setWidth(width());
    label->setText(text(key));
    return label;
}

void ArenaNewPointWin::setAwards(Ref<ArenaAwardPeriodVO> awards) {
    _awards = std::move(awards);
    invalidate(Invalid::Data);
}

void ArenaNewPointWin::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    const auto awards = _awards ? _awards->awards() : std::vector<Ref<ArenaAwardVO>>();
    // Cells beyond the last award get null and hide, which also clears what an earlier period left
    // there.
    for (std::size_t i = 0; i < _cells.size(); ++i)
        _cells[i]->setAward(i < awards.size() ? awards[i] : nullptr);
}

}
