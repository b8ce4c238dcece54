/*
 * Lays out the ladder screen as header, list and footer, and fills it from the model. Many
 * positions are chained: a label is measured as soon as it is made, so that its neighbour can be
 * placed by its width. The changing figures are written in one place, showAthletics, which does
 * nothing while the model has no data. A new ladder also scrolls the list to its end.
 */
#include "modules/rankArena/ladder/RankArenaCanvas.h"

#include "core/GameConfig.h"
#include "engine/lists/LinearLayout.h"
#include "modules/rankArena/ladder/RankArenaItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/BalanceLabel.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double margin = 34;
constexpr double listTop = 146;
// Room for seven rows; the footer's position is derived from this height.
constexpr double listHeight = 7 * RankArenaItemRenderer::HEIGHT;

/// Parts the best from those who can be challenged.
Ref<ListCell> makeSeparator() {
    const auto cell = make<BaseListItemRenderer>();
    cell->setSize(RankArenaItemRenderer::WIDTH, 17);
    putPicture(*cell, "copy/light-line", "modulesUI", 0, 7)->setWidth(cell->width());
    return cell;
}

}

void RankArenaCanvas::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    putCenteredPicture(*this, "title/rank-arena", "modulesUI", 13);
    addHeader();
    addList();
    addFooter();
    // The data may have arrived before the screen was built; then it is shown at once.
    showAthletics();
}

Ref<CustomLabel> RankArenaCanvas::addLabel(double x, double y, const std::string& text) {
    const auto label = make<CustomLabel>(CustomLabel::FONT24);
    label->setText(text);
    put(*this, label, x, y);
    // Callers read the width right away to place the next part, so the text must be measured now.
    label->validate();
    return label;
}

// The callback keeps the pointer to the event's name, so it must outlive the button; string
// literals do.
Ref<CustomButton> RankArenaCanvas::addButton(const char* style, double x, double y, const char* event,
                                             const std::string& label) {
    const auto button = putButton(*this, style, label, {this, [this, event] { dispatchEventWith(event, true); }});
    button->setPosition(x, y);
    button->setName(event);
    return button;
}

void RankArenaCanvas::addHeader() {
    const auto reports = addButton("", margin, 64, "openReports");
    reports->setSkin(getTexture("arenaRank/mail", "modulesUI3"));
    _newReports = CustomFlag::show(this, margin + 26, 60);
    const auto rank = addLabel(margin + 80, 70, text("rank_wodepaiming"));
    _rank = addLabel(rank->x() + rank->width() + 6, 70);

    _btnBuyChallenge = addButton(CustomButton::ADD, 0, 0, "buyChallenge");
    // The button is aligned by its right edge, which needs its real width. From here the row is
    // built from right to left: button, figures, caption.
    _btnBuyChallenge->validate();
    _btnBuyChallenge->setPosition(width() - margin - _btnBuyChallenge->width(), 66);
    // Its price comes with the ladder.
    _btnBuyChallenge->setVisible(false);
    // The label is still empty, so the room for its figures is a fixed 78 instead of a measured
    // width.
    _attempts = addLabel(_btnBuyChallenge->x() - 78, 70);
    const auto attempts = addLabel(0, 70, text("rank_cishu"));
    attempts->setX(_attempts->x() - attempts->width() - 8);

    using Row = RankArenaItemRenderer;
    put(*this, make<Panel>(Panel::PANEL_TWO), {margin, 108, Row::WIDTH, 34});
    // The columns come from the row renderer, which keeps the captions above their cells. They are
    // relative to the row, hence the margin added below.
    const std::pair<Rectangle, const char*> captions[] = {
        {Row::RANK, "rank_paiming"}, {Row::NAME, "rank_xingming"},    {Row::CLASS, "rank_zhiye"},
        {Row::WINS, "rank_shenglv"}, {Row::RATING, "rank_zhandouli"}, {Row::HONOUR, "rank_rongyu"}};
    for (const auto& [column, key] : captions) {
        const auto label = make<CustomLabel>();
        label->setTextFormat(20, 0xE8CF9A);
        label->setText(text(key));
        put(*this, label, 0, 112);
        centerAcross(*label, column.width, margin + column.x);
    }
}

void RankArenaCanvas::addList() {
    _list = putList<RankArenaItemRenderer>(*this, make<VerticalLayout>(),
                                           {margin, listTop, RankArenaItemRenderer::WIDTH, listHeight});
    _list->setCellFactory(makeSeparator, "separator");
    // A place of 0 marks the separator among the items, so an entry for a player must have another
    // number.
    _list->setCellKind([](const Value& item) { return item.as<DefianterInfoVO>()->order_num == 0 ? "separator" : ""; });
    _list->setDataProvider(_model.defianterInfoCollection());
}

void RankArenaCanvas::addFooter() {
    // Follows the list, so a change in the number of visible rows moves the whole footer.
    const double top = listTop + listHeight + 8;
    const auto help = addButton("", margin, top + 14, "openRules");
    help->setSkin(getTexture("arenaRank/question-icon", "modulesUI3"));
    const auto honour = addLabel(margin + 62, top + 8, text("rank_nowrongyu"));
    put(*this, make<BalanceLabel>(&UserData::sum_score, honourAmount), honour->x() + honour->width() + 6, honour->y())
        ->setTextFormat(24);
    _income = addLabel(honour->x(), top + 42, text("rank_huoderongyu"));

    const auto lead = [&](const char* style, double x, const char* event, const char* caption) {
        addButton(style, x, top, event, text(caption))->setWidth(160);
    };
    // 330 is two buttons of 160 and a gap of 10, so the second one ends exactly at the right
    // margin.
    lead(CustomButton::RED80, width() - margin - 330, "openDefence", "rankArena_fangshoupeizhi");
    lead(CustomButton::BLUE80, width() - margin - 160, "openRankArenaShop", "rank_rongyushangdian");
}

void RankArenaCanvas::showLadder() {
    showAthletics();
    // The player's own place is taken to be the last item: of 12 items, the one with index 11 is
    // scrolled to. The list must exist, so initialize() has to come first.
    _list->scrollToItem(_list->dataProvider()->length() - 1, 0.2);
}

void RankArenaCanvas::showAthletics() {
    const Ref<AthleticsVO>& athletics = _model.athleticsData();
    // Nothing to show until the model has received the data; the labels stay empty.
    if (!athletics)
        return;
    _rank->setText(std::to_string(athletics->order_num));
    // Shows what is left of the total: 3 used out of 10 gives "7/10".
    _attempts->setText(std::to_string(athletics->max_fight_count - athletics->cur_fight_count) + '/' +
                       std::to_string(athletics->max_fight_count));
    // Undoes awaitPrice(): fresh data brings the price of the next challenge.
    _btnBuyChallenge->setVisible(true);
    _income->setText(text("arena_rankAdd") + std::to_string(athletics->score));
    // Without reports the flag gets an empty text rather than "0".
    _newReports->setData(athletics->battlefield > 0 ? std::to_string(athletics->battlefield) : "");
}

}
