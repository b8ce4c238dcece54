/*
 * Shows the result of a war: who holds the capital, and below it a table of ranked players. The
 * constructor makes the table, initialize() places the parts, and setRankData() fills them, so it
 * needs initialize() to have run. The player leaves through one button, which only sends
 * "CheckReward"; what follows is up to the listener.
 */
#include "modules/armyGroupWar/results/ArmyGroupAfterWarPopup.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

using Cell = ArmyGroupWarColumn::Cell;
using Row = FamilyBattleRankVO;
constexpr std::uint32_t red = 0xFF0000;

// Each column pairs a heading and a width with a function that makes the cell's text from a row,
// so a new column needs just one more entry here.
std::vector<ArmyGroupWarColumn> columns() {
    return {
        ArmyGroupWarColumn::of<Row>("family_gerenpaiming", 68,
                                    [](const Row& row) { return Cell{std::to_string(row.id)}; }),
        ArmyGroupWarColumn::of<Row>("family_mingcheng", 126, [](const Row& row) { return Cell{row.name}; }),
        ArmyGroupWarColumn::of<Row>("family_suoshujuntuan", 224, [](const Row& row) { return Cell{row.factionName}; }),
        ArmyGroupWarColumn::of<Row>("family_benchangzhangong", 102,
                                    [](const Row& row) { return Cell{std::to_string(row.coreMe)}; })};
}

}

ArmyGroupAfterWarPopup::ArmyGroupAfterWarPopup()
    : Popup(POPUP_TWO),
      _ranks(make<ArmyGroupWarMemberCanvas>(columns(), ArmyGroupWarTableLook{.rowHeight = 34, .isStriped = false})) {
    setIsHasCloseButton(false);
    _ranks->lstMember()->setSelectable(false);
}

void ArmyGroupAfterWarPopup::initialize() {
    Popup::initialize();
    _lblWinner = putLabel(*this, {26, red, {.bold = true}}, {}, 0, 36);
    _wings = putPicture(*this, "ArmyGroup/redWing", "modulesUI5", centered(width(), 220), 50);
    _wings->setScale(1.1);
    _badge = put(*this, make<CorpsBadgeItem>(), centered(width(), 110), 64);
    _badge->setSize(110, 110);
    _lblName = putLabel(*this, {26, red, {.bold = true}}, {}, 0, 176);
    // The table ends 90 above the bottom edge (220 + height - 310), which leaves room for the
    // button at height - 76.
    put(*this, _ranks, {30, 220, width() - 60, height() - 310});
    const Ref<CustomButton> next = putButton(*this, CustomButton::BLUE48, text("family_confirm"),
                                             {this, [this] { dispatchEventWith("CheckReward"); }});
    next->setPosition(centered(width(), next->width()), height() - 76);
}

void ArmyGroupAfterWarPopup::setRankData(const Ref<Collection>& ranks,
                                         const std::vector<Ref<FamilyAreaInfoVO>>& cities) {
    _ranks->lstMember()->setDataProvider(ranks);
    const auto capital = std::ranges::find(cities, FamilyAreaInfoVO::CAPITAL, &FamilyAreaInfoVO::idArea);
    // A capital missing from the list and one held by a guild without a name both count as a draw.
    // The test against end() must come first, as the second one reads the entry.
    const bool hasWinner = capital != cities.end() && !(*capital)->fname.empty();
    _badge->setVisible(hasWinner);
    _wings->setVisible(hasWinner);
    if (hasWinner)
        _badge->setData((*capital)->idArm);
    _lblWinner->setText(text(hasWinner ? "family_huoshengjuntuan" : "family_pingju1"));
    _lblName->setText(hasWinner ? (*capital)->fname : text("family_pingju2"));
    fitIn(*_lblWinner, {20, 26, width() - 40, 36});
    // In a draw the badge and wings are hidden, so the second line moves up from 176 to 100 into
    // their space.
    fitIn(*_lblName, {20, hasWinner ? 176.0 : 100.0, width() - 40, 36});
}

}
