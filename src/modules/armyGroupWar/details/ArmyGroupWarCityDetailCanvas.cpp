/*
 * Builds two panels about one city: one tells who holds it and what shares the guilds have, the
 * other lists the players in it. Each creates its title and table in initialize and is refilled by
 * setData, which uses those parts and so must come later. Row texts and colours come from the
 * small functions given to the columns.
 */
#include "modules/armyGroupWar/details/ArmyGroupWarCityDetailCanvas.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

using Column = ArmyGroupWarColumn;
using Cell = ArmyGroupWarColumn::Cell;
constexpr double titleHeight = 46;

Ref<Image> putTitle(Control& parent) {
    return putPicture(parent, "ArmyGroup/city_name1", "modulesUI5", centered(parent.width(), 150), 4);
}

/// Before the player has tapped a city there is the first one's name.
void showTitle(Image& title, std::int32_t city) {
    // Id 0 is looked up as 1101, other ids as they are. An id without data leaves the former
    // picture in place.
    constexpr std::int32_t firstCity = 1101;
    if (const auto data = DataManager::getFamilyCityDataById(city == FamilyAreaInfoVO::CAPITAL ? firstCity : city))
        title.setTexture(getTexture("ArmyGroup/" + data->nameRes, "modulesUI5"));
}

}

void ArmyGroupWarCityDetailCanvas::initialize() {
    _title = putTitle(*this);
    _badge = put(*this, make<CorpsBadgeItem>(), 6, titleHeight + 4);
    _badge->setSize(100, 100);
    _badge->setVisible(false);
    // The caption stands at y and its value 21 below, both at 118, clear of the badge, which ends
    // at 6 + 100 = 106. The returned label is the one setData refills.
    const auto addLine = [this](const char* captionKey, double y, const char* valueKey) {
        putLabel(*this, {19, 0xFDEBB2}, text(captionKey), 118, y);
        return putLabel(*this, {21, 0x40E0D0, {.bold = true}}, text(valueKey), 118, y + 21);
    };
    _lblOwner = addLine("family_zhanlingjuntuan", titleHeight + 4, "family_daizhanling");
    _lblShare = addLine("family_zhanlingdu", titleHeight + 54, "family_wu");
    using Row = FamilyBattleAreaInfoVO;
    const std::vector columns{
        Column::of<Row>("family_juntuan", 135, [](const Row& row) { return Cell{row.factionName}; }),
        Column::of<Row>("family_zhangong", 70, [](const Row& row) { return Cell{row.core}; }),
        Column::of<Row>("family_zhuangtai", 70, [](const Row& row) {
            return row.stat != 0 ? Cell{text("family_jihuo"), 0x32CD32} : Cell{text("family_dongjie"), 0x9C9C9C};
        })};
    _table = make<ArmyGroupWarMemberCanvas>(columns,
                                            ArmyGroupWarTableLook{.rowHeight = 40, .captionSize = 20, .textSize = 20});
    _table->lstMember()->setSelectable(false);
    // 46 + 112 = 158 lies below the share's value, which starts at 46 + 54 + 21 = 121.
    const double top = titleHeight + 112;
    put(*this, _table, {4, top, width() - 8, height() - top - 4});
}

void ArmyGroupWarCityDetailCanvas::setData(const FamilyBattleAreaOccupyVO& occupation, std::int32_t city) {
    showTitle(*_title, city);
    // Hidden again when there is no emblem, or that of the city shown before would remain.
    _badge->setVisible(!occupation.armyMicro.empty());
    if (!occupation.armyMicro.empty())
        _badge->setData(occupation.armyMicro);
    _lblOwner->setText(occupation.factionName.empty() ? text("family_wu") : occupation.factionName);
    // Has to follow setText, since the fit depends on the new name. The room ends 8 short of the
    // panel's right edge.
    shrinkToFit(*_lblOwner, width() - 8 - _lblOwner->x());
    // The share comes as text and is read as a number only for this test: "0" gives the same words
    // as a missing owner, other shares appear as sent.
    _lblShare->setText(Value(occupation.core).toInt() == 0 ? text("family_wu") : occupation.core);
    _table->lstMember()->setDataProvider(make<Collection>(occupation.areaInfo));
}

void ArmyGroupWarArmiesCanvas::initialize() {
    _title = putTitle(*this);
    using Row = FamilyBattleAreaArmInfoVO;
    const std::vector columns{
        Column::of<Row>("family_juntuan", 95, [](const Row& row) { return Cell{row.factionName}; }),
        Column::of<Row>("family_zhaohuanshi", 112, [](const Row& row) { return Cell{row.name}; }),
        Column::of<Row>("family_zhuangtai", 66, [](const Row& row) {
            return row.stat != 0 ? Cell{text("family_zhandou"), 0xFF0000} : Cell{text("family_qiangzhan"), 0x00FF00};
        })};
    _table = make<ArmyGroupWarMemberCanvas>(columns, ArmyGroupWarTableLook{.captionSize = 20});
    _table->lstMember()->setSelectable(false);
    // A tapped row is reported by its player's id alone, so the listener need not know the row's
    // record.
    _table->lstMember()->addEventListener("itemTapped", this, [this](const Ref<FamilyBattleAreaArmInfoVO>& player) {
        dispatchEventWith("CheckPeopleDetail", player->userId);
    });
    put(*this, _table, {4, titleHeight, width() - 8, height() - titleHeight - 4});
}

void ArmyGroupWarArmiesCanvas::setData(const FamilyBattleAreaArmVO& army, std::int32_t city) {
    showTitle(*_title, city);
    _table->lstMember()->setDataProvider(make<Collection>(army.armInfo));
}

}
