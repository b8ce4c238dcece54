/*
 * Sets two columns side by side, the rewards earned now and the next ones, each with rows for day,
 * week and month. addColumn builds both alike, and only the right one ever has its lights switched
 * on. "getRankAwardResult" fills the lists and headings through showGoals, while "zeroDataResult"
 * changes the headings alone. The handlers write to the parts directly, without waiting for a
 * draw.
 */
#include "modules/arena/rewards/ArenaPersonalGoals.h"

#include "core/Translators.h"
#include "engine/lists/LinearLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/text/Amount.h"

namespace game {

namespace {

constexpr double columnWidth = 460;

// The score goes in as markup with a colour of its own, so the heading that takes it must have
// markup on.
std::string rightHeading(std::int32_t score) {
    return text("arena_personalRightDesc", HtmlTranslator::toFormat(std::to_string(score), 0xAEFF00));
}

struct ArenaPersonalAwardItemRenderer : BaseAwardItemRenderer {
    // As high as the list that holds it, 146.
    ArenaPersonalAwardItemRenderer() { setSize(width(), 146); }
    std::string countText(std::int32_t num) const override { return "×" + formatAmount(num, awardCount); }
};

// A null award gives an empty list, so nothing of the previous answer remains.
void fill(List& list, const Ref<ArenaAwardVO>& award) {
    list.setDataProvider(make<Collection>(award ? award->entries() : std::vector<Ref<BaseAwardData>>()));
}

}

ArenaPersonalGoals::ArenaPersonalGoals(Ref<ArenaRewardModel> model) : _model(std::move(model)) {
    setSize(2 * columnWidth + 20, 620);
}

void ArenaPersonalGoals::initialize() {
    _now = addColumn(0);
    _next = addColumn(columnWidth + 20);
    _now.heading->setText(text("arena_personalLeftDesc"));
    _next.heading->setText(rightHeading(0));
    // A child of the control itself and not of the next column, in whose place it stands: it has
    // to stay visible when that column is hidden.
    _best = putLabel(*this, {24, 0xFFE4AB, {.bold = true, .align = TextAlign::Center}},
                     text("arena_personalRank1", "<font size='20' color='#ff0000'>", "</font>",
                          "\n<font size='18' color='#ffae00'>", "</font>"),
                     columnWidth + 20, 240, columnWidth);
    _best->setMarkup(true);
    _best->setVisible(false);
    // Listens only now, because the handlers use the labels and lists made above. An answer that
    // came earlier is not caught up on.
    _model->addEventListener("getRankAwardResult", this, &ArenaPersonalGoals::showGoals);
    _model->addEventListener("zeroDataResult", this, &ArenaPersonalGoals::showNothing);
}

ArenaPersonalGoals::Column ArenaPersonalGoals::addColumn(double x) {
    Column column{.all = put(*this, make<Container>(), x, 0)};
    column.heading = put(*column.all, make<CustomLabel>(), 0, 0);
    column.heading->setTextFormat(20, 0xFFFFFF, {.align = TextAlign::Center});
    column.heading->setMarkup(true);
    column.heading->setWordWrap(true);
    column.heading->setWidth(columnWidth);
    // Rows begin at 56, 246 and 436. The last list starts 38 lower, at 474, and ends at 620, the
    // height of the control, so the step of 190 leaves no room to spare.
    double y = 56;
    for (std::size_t i = 0; i < column.rows.size(); ++i) {
        constexpr const char* pictures[] = {"arena/day-reward", "arena/week-reward", "arena/month-reward"};
        Row& row = column.rows[i];
        const auto line = put(*column.all, make<Quad>(columnWidth, 1, 0xE3D198), 0, y - 4);
        line->setAlpha(0.5);
        // Added before the caption and the awards, so that it lies behind them.
        row.light = put(*column.all, make<Container>(), 10, y - 10);
        row.light->setName("light" + std::to_string(i + 1));
        row.light->setVisible(false);
        putPicture(*row.light, "arena/rank-shine", "modulesUI2")->setAlpha(0.7);
        putPicture(*row.light, "arena/rank-arrows", "modulesUI2", 360, 10);
        const Ref<Image> caption = putPicture(*column.all, pictures[i], "modulesUI", 0, y);
        caption->setX(centered(columnWidth, caption->width()));

        row.awards = make<List>();
        row.awards->setLayout(make<HorizontalLayout>(10));
        row.awards->setSelectable(false);
        row.awards->setCellFactory([] { return make<ArenaPersonalAwardItemRenderer>(); });
        row.awards->setSize(columnWidth, 146);
        put(*column.all, row.awards, 0, y + 38);
        y += 190;
    }
    return column;
}

void ArenaPersonalGoals::showGoals(const Ref<ArenaGoalsVO>& goals) {
    const std::array now{goals->cur_day, goals->cur_week, goals->cur_mon};
    const std::array next{goals->next_day, goals->next_week, goals->next_mon};
    // The index means day, week, month in both arrays, in the rows and in the pictures of
    // addColumn; the order has to be the same in all of them.
    for (std::size_t i = 0; i < now.size(); ++i) {
        fill(*_now.rows[i].awards, now[i]);
        fill(*_next.rows[i].awards, next[i]);
        // Row 0 looks for '1', row 1 for '2', row 2 for '3': "13" lights day and month and puts
        // out week.
        _next.rows[i].light->setVisible(goals->light.find(static_cast<char>('1' + i)) != std::string::npos);
    }
    // Set again because showNothing may have replaced it.
    _now.heading->setText(text("arena_personalLeftDesc"));
    // A score of 0 is shown as 1.
    _next.heading->setText(rightHeading(std::max(1, goals->score)));
    // For rank 1 the whole right column gives way to _best; any other rank, 0 included, brings it
    // back.
    _next.all->setVisible(goals->myRank != 1);
    _best->setVisible(goals->myRank == 1);
}

// Lists, lights and _best stay as they are. The next showGoals sets both headings again, so the
// two answers may come in any order.
void ArenaPersonalGoals::showNothing() {
    _now.heading->setText(text("arena_personalZero"));
    _next.heading->setText({});
}

}
