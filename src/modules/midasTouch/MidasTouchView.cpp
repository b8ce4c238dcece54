/*
 * Shows the elixir in one of two states: the bottle with its boxes and table, or the daily garnets
 * to collect. initialize builds both and hides them until setMidasTouchData has brought a record;
 * draw then picks one by mtype. Claims pass from a popup through its box to this view, which sends
 * them on as its own event. The record is shared with the model, which clears award_type in it
 * after garnets are collected.
 */
#include "modules/midasTouch/MidasTouchView.h"

#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/midasTouch/MidasTouchListRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/shop/Recharge.h"
#include "ui/windows/Boxes.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr const char* atlas = "modulesUI4";
// In the coordinates of _gathering. The height of 300 matches that of the last level, so a full
// bottle shows the whole picture.
constexpr Rectangle bottle{110, 68, 170, 300};
constexpr double tableLeft = 470;
constexpr double tableWidth = 470;

struct Level {
    std::int32_t gold;
    double height;
};
// The gold must rise from entry to entry, because fillHeight divides by the difference between
// neighbours. addBottle reads an entry for each box, so there must be at least as many as there
// are boxes.
constexpr Level levels[] = {{5000, 60}, {12000, 120}, {25000, 180}, {50000, 300}};
// Equals the last level, so the number shown stops where the filling does.
constexpr std::int32_t mostGold = 50000;

}

// Rises in a straight line between two levels. For 8500 the neighbours are 5000 and 12000, so half
// of the step from 60 to 120 is added, giving 90. Less than 0 counts as 0, and more than 50000
// stays at 300.
double MidasTouchView::fillHeight(std::int32_t gold) {
    Level below{0, 0};
    for (const Level& level : levels) {
        if (gold <= level.gold)
            return below.height + (level.height - below.height) * std::max(0, gold - below.gold) /
                                      static_cast<double>(level.gold - below.gold);
        below = level;
    }
    return below.height;
}

void MidasTouchView::initialize() {
    addChild(_gathering);
    addChild(_collecting);
    _gathering->setVisible(false);
    _collecting->setVisible(false);
    put(*_gathering, _period, 30, 6);
    addBottle();
    addTable();
    addCollecting();
}

void MidasTouchView::addBottle() {
    putPicture(*_gathering, "midasTouch/bottleA", atlas, bottle.x, bottle.y);
    // Lies exactly over the empty bottle; showGathering clips it to the height reached.
    _imgFull = putPicture(*_gathering, "midasTouch/bottleB", atlas, bottle.x, bottle.y);
    for (std::size_t i = 0; i < _boxes.size(); ++i) {
        _boxes[i] = make<MidasTouchBoxItem>();
        _boxes[i]->setName("box" + std::to_string(i + 1));
        _boxes[i]->addEventListener("openBox", this, [this](const Ref<MidasTouchRewardPopup>& box) { showPopUp(box); });
        _boxes[i]->addEventListener("midasTouchCardRequest", this, [this](Event&, const Value& claim) {
            dispatchEventWith("midasTouchCardRequest", claim);
        });
        // Puts the middle of the box at its level. For the first, y is 68 + 300 - 60 - 28 = 280.
        put(*_gathering, _boxes[i], bottle.x + bottle.width + 10,
            bottle.y + bottle.height - levels[i].height - MidasTouchBoxItem::HEIGHT / 2);
    }
    _lblTotal = putLabel(*_gathering, {22, 0xFFCF6B, {.bold = true, .align = TextAlign::Center}}, "", bottle.x - 60,
                         380, bottle.width + 120);
}

void MidasTouchView::addTable() {
    // Purple words on a purple window.
    const auto plate = put(*_gathering, make<Quad>(tableWidth, 96, 0x000000), tableLeft, 42);
    plate->setAlpha(0.6);
    const Ref<CustomLabel> words =
        putLabel(*_gathering, {20, 0xFFFFFF, {.bold = true}},
                 text("midasTouch_desc", "<font color='#B400FF'>", "</font>", "<font color='#FF0000'>", "</font>"),
                 tableLeft + 12, 50, tableWidth - 24);
    // Needed for the font tags in the text to act as colours.
    words->setMarkup(true);
    const auto panel = put(*_gathering, make<Panel>(), {tableLeft, 156, tableWidth, 200});
    const Lettering head{20, 0xFFCF6B, {.bold = true, .align = TextAlign::Center}};
    putLabel(*panel, head, text("midasTouch_Num"), 0, 12, tableWidth / 2);
    putLabel(*panel, head, text("midasTouch_Gold"), tableWidth / 2, 12, tableWidth / 2);
    // The height of 144 is that of four rows of 36.
    _table = putList<MidasTouchListRenderer>(
        *panel, make<VerticalLayout>(),
        {centered(tableWidth, MidasTouchListRenderer::WIDTH), 46, MidasTouchListRenderer::WIDTH, 144});
    const auto recharge = make<VipRechargeBtn>();
    put(*_gathering, recharge, tableLeft + centered(tableWidth, 204), 376);
}

void MidasTouchView::addCollecting() {
    const Lettering lettering{24, 0xFFFFFF, {.align = TextAlign::Center}};
    putLabel(*_collecting, lettering, text("midasTouch_Act"), 80, 110, width() - 160);
    const auto line = make<HBox>();
    line->setSpacing(8);
    line->setAlignment(HBox::MIDDLE);
    // The width changes with the words and the number's picture, so the line is centred again at
    // each resize. It is captured as a plain pointer, since a Ref held by its own listener would
    // keep it alive in a circle.
    line->addEventListener("resize", this, [this, line = line.get()] { line->setX(centered(width(), line->width())); });
    put(*_collecting, line, 0, 190);
    putLabel(*line, {24}, text("midasTouch_DayDesc"), 0, 0);
    // A first picture, which draw replaces with the one for the record's day.
    _imgDays = putPicture(*line, "midasTouch/0", atlas);
    putLabel(*line, {24}, text("wishingWell_tian") + "！", 0, 0);

    const auto skin = [](const char* name) { return getTexture(name, atlas); };
    _btnCollect = make<CustomButton>();
    _btnCollect->setName("collect");
    _btnCollect->setSkin(skin("midasTouch/box-off"));
    _btnCollect->setSkin(skin("midasTouch/box-on"), ButtonState::Disabled);
    _btnCollect->addEventListener("triggered", this, [this] {
        // Disabled before the request goes out, so that a second tap cannot send another.
        // updateButton sets it again from the record.
        _btnCollect->setEnabled(false);
        dispatchEventWith("awardMidasTouchRequest");
    });
    put(*_collecting, _btnCollect, centered(width(), 110), 260);
}

// The label exists from construction and does not depend on the elixir, so the period is written
// at once, without waiting for draw.
void MidasTouchView::setSelectedData(const Value& event) {
    _period->setText(event.as<ActivityListData>()->time_str);
}

void MidasTouchView::setMidasTouchData(const Ref<MidasTouchVO>& elixir) {
    _elixir = elixir;
    invalidate(Invalid::Data);
}

void MidasTouchView::draw() {
    if (!_elixir || !isInvalid(Invalid::Data))
        return;
    // Every mtype other than 1 shows the collecting side. Both sides are filled below, whichever
    // is seen.
    const bool isGathering = _elixir->mtype == 1;
    _gathering->setVisible(isGathering);
    _collecting->setVisible(!isGathering);
    showGathering();
    _imgDays->setTexture(getTexture("midasTouch/" + std::to_string(_elixir->day), atlas));
    updateButton();
}

void MidasTouchView::showGathering() {
    const double height = fillHeight(_elixir->gold);
    // Keeps the lowest part of the picture: a height of 90 starts the clip at 210, so the bottle
    // fills from the bottom.
    _imgFull->setClip({0, bottle.height - height, bottle.width, height});
    _lblTotal->setText(text("midasTouch_midasNum") + std::to_string(std::min(_elixir->gold, mostGold)));
    const auto& awards = _elixir->awardList;
    // Stops at the shorter of the two. Awards beyond the fourth have no box but still get a row in
    // the table. The boxes receive the full gold, not the number capped for the label.
    for (std::size_t i = 0; i < std::min(awards.size(), _boxes.size()); ++i)
        _boxes[i]->setData(awards[i], _elixir->gold);
    _table->setDataProvider(make<Collection>(awards));
}

void MidasTouchView::updateButton() {
    // The controller also calls this when a request fails, which can come before initialize has
    // made the button. Without a record the button is disabled.
    if (_btnCollect)
        _btnCollect->setEnabled(_elixir && _elixir->award_type == 1);
}

}
