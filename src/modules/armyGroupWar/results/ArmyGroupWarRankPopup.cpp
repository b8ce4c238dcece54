/*
 * Builds two popups, one with the ranking table and one with a text that is either the rules or
 * the rewards. The table exists from the constructor on, so its rows can be set at once, while the
 * text popup creates its label and text field in initialize() and needs that to have run before
 * setType().
 */
#include "modules/armyGroupWar/results/ArmyGroupWarRankPopup.h"

#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

using Cell = ArmyGroupWarColumn::Cell;
using Row = FamilyBattleRankVO;

std::vector<ArmyGroupWarColumn> columns() {
    return {
        ArmyGroupWarColumn::of<Row>("family_paiming", 62, [](const Row& row) { return Cell{std::to_string(row.id)}; }),
        ArmyGroupWarColumn::of<Row>("family_zhaohuanshi", 138, [](const Row& row) { return Cell{row.name}; }),
        ArmyGroupWarColumn::of<Row>("family_huodezhangong", 76,
                                    [](const Row& row) { return Cell{std::to_string(row.coreMe)}; }),
        ArmyGroupWarColumn::of<Row>("family_suoshujuntuan", 224, [](const Row& row) { return Cell{row.factionName}; })};
}

}

ArmyGroupWarRankPopup::ArmyGroupWarRankPopup()
    : Popup(POPUP_TWO), _table(make<ArmyGroupWarMemberCanvas>(columns(), ArmyGroupWarTableLook{.rowHeight = 34})) {
    _table->lstMember()->setSelectable(false);
}

void ArmyGroupWarRankPopup::initialize() {
    Popup::initialize();
    const Ref<CustomLabel> title =
        putLabel(*this, {30, 0xFFAE00, {.bold = true}}, text("family_zhanchangpaiming"), 0, 18);
    // Centering reads the label's width, so it comes after the text is in.
    centerAcross(*title, width());
    put(*this, _table, {30, 66, width() - 60, height() - 100});
}

void ArmyGroupWarDescriptionPopup::initialize() {
    Popup::initialize();
    _title = putLabel(*this, {30, 0xFFAE00, {.bold = true}}, {}, 0, 20);
    _text = put(*this, make<ScrollText>(), 40, 74);
    _text->setMarkup(true);
    _text->setFormat(textFormat(22, 0xFDEBB2, {.leading = 8}));
    _text->setSize(width() - 80, height() - 160);
    // The text field ends 86 above the bottom and the button starts at 72, which leaves a gap of
    // 14.
    const Ref<CustomButton> close =
        putButton(*this, CustomButton::BLUE48, text("zhidao"), {this, [this] { removeFromParent(); }});
    close->setPosition(centered(width(), close->width()), height() - 72);
}

void ArmyGroupWarDescriptionPopup::setType(Type type) {
    const bool isRules = type == Type::Rules;
    _title->setText(text(isRules ? "family_guize" : "family_jiangli"));
    // Each text has its own width, so the title is centred here and not once in initialize().
    centerAcross(*_title, width());
    _text->setText(text(isRules ? "family_huodongjieshao" : "family_jianglijieshao"));
    // The same field serves both texts. Without this the second one would open wherever the first
    // was left scrolled.
    _text->scrollToPosition(0, 0);
}

}
