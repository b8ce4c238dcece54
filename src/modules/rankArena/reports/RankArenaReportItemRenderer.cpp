/*
 * Shows one past battle as a row: its result, the change of the player's place, the opponent with
 * his career flag, and his place. `commitData()` derives the texts from two flags, who began and
 * who won, and passes them to `show()` column by column. The two buttons send bubbling events,
 * built from the record that the row holds when tapped.
 */
#include "modules/rankArena/reports/RankArenaReportItemRenderer.h"

#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr std::uint32_t white = 0xFFFFFF;
constexpr std::uint32_t green = 0xAEFF00;
constexpr std::uint32_t red = 0xFF0000;
constexpr double careerWidth = 40;

}

void RankArenaReportItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    _career = putPicture(*this, "", "cardParts");
    for (Ref<CustomLabel>& label : _labels)
        label = put(*this, make<CustomLabel>(), 0, 0);
    _btnReplay =
        addButton(CustomButton::BLUE48, "rankArena_huifang", 660, {this, &RankArenaReportItemRenderer::replay});
    _btnRevenge =
        addButton(CustomButton::RED48, "rankArena_fuchou", 778, {this, &RankArenaReportItemRenderer::takeRevenge});
}

Ref<CustomButton> RankArenaReportItemRenderer::addButton(const char* style, const char* caption, double x,
                                                         Callback<> onTap) {
    const auto button = putButton(*this, style, text(caption), std::move(onTap));
    button->setWidth(110);
    // With a width of 110 the buttons cover 660 to 770 and 778 to 888, to the right of the last
    // column, which ends at 655.
    button->setPosition(x, centered(HEIGHT, button->height()));
    return button;
}

void RankArenaReportItemRenderer::commitData() {
    const auto report = data().as<ArenaReportVO>();
    if (!report)
        return;
    StripedItemRenderer::commitData();
    const bool hasAttacked = report->battle_flag == 1;
    const bool hasWon = report->battle_type == 1;
    const std::uint32_t color = hasWon ? green : red;
    // The first index tells whether the player attacked, the second whether he won: a lost defence
    // is [0][0], a won attack [1][1].
    const char* const results[2][2] = {{"rankArena_fangshoushibai", "rankArena_fangshouchenggong"},
                                       {"rankArena_tiaozhanshibai", "rankArena_tiaozhanchenggong"}};
    show(0, text(results[hasAttacked][hasWon]), color);

    // A place changes hands only when the challenger wins.
    const std::int32_t change = report->my_order_num - report->defiant_order_num;
    // A smaller number is a better place. An attack won from place 12 against place 8 gives 12 - 8
    // = 4 and "↑4"; a defence lost at place 8 against place 12 gives -4 and "↓4". Beating somebody
    // who stood lower moves nobody, so it shows "-", as do a lost attack and a won defence.
    if (hasAttacked && hasWon && change > 0)
        show(1, "↑" + std::to_string(change), color);
    else if (!hasAttacked && !hasWon)
        show(1, "↓" + std::to_string(std::abs(change)), color);
    else
        show(1, "-", white);
    show(2, report->defiant_name, white);
    show(3, std::to_string(report->defiant_order_num), white);

    showPicture(*_career, classFlag(report->defiant_career_id));
    _career->setPosition(columns[2].x, centered(HEIGHT, _career->height()));
    _btnReplay->setEnabled(report->play_back == 1);
    // Revenge is offered after any defeat, be it in attack or in defence.
    _btnRevenge->setEnabled(!hasWon);
}

// `column` selects both the label and its area, so `_labels` and `columns` have to keep the same
// order. The format is set again with each text because the colour depends on the battle.
void RankArenaReportItemRenderer::show(std::size_t column, const std::string& text, std::uint32_t color) {
    CustomLabel& label = *_labels[column];
    label.setTextFormat(22, color);
    label.setText(text);
    // The name stands beside the flag.
    const double indent = column == 2 ? careerWidth : 0;
    const Rectangle& area = columns[column];
    // For the name the area shrinks from the left: it starts at 290 + 40 = 330 and is 190 wide, so
    // its right edge stays at 520.
    fitIn(label, {area.x + indent, area.y, area.width - indent, area.height});
}

void RankArenaReportItemRenderer::replay() {
    if (const auto report = data().as<ArenaReportVO>())
        dispatchEventWith("readReportRequest", true, Value::dictionary({{"battle_key", report->battle_key}}));
}

void RankArenaReportItemRenderer::takeRevenge() {
    // The ladder's rows send an event of the same name; `revenge` is what tells the two apart.
    if (const auto report = data().as<ArenaReportVO>())
        dispatchEventWith("challengeHandler", true,
                          Value::dictionary({{"defense_userid", report->defiant_userid}, {"revenge", 1}}));
}

}
