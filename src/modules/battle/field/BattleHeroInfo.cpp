/*
 * Shows a participant's numbers in one shared popup. Opening it stores the record and marks the
 * data invalid, and drawing then fills the labels from that record, so a second opening replaces
 * what the first one showed.
 */
#include "modules/battle/field/BattleHeroInfo.h"

#include "core/SharedObjects.h"
#include "data/DataManager.h"

namespace game {

void BattleHeroInfo::show(const Ref<BattleUserData>& user, Point place) {
    auto& info = SharedObjects::get<BattleHeroInfo>();
    info._data = user;
    info.invalidate(Invalid::Data);
    info.openAt(place);
}

void BattleHeroInfo::initialize() {
    BattleInfoPopup::initialize();
    _lblName = make<CustomLabel>(CustomLabel::FONT20);
    _lblName->setPosition(14, 10);
    addChild(_lblName);
    const auto addColumn = [this](double x, double columnWidth) {
        auto column = make<CustomLabel>();
        column->setTextFormat(20, 0xFFFFFF, {.leading = 8});
        column->setPosition(x, 40);
        column->setWidth(columnWidth);
        addChild(column);
        return column;
    };
    // The first column begins at 14 and is 125 wide, so the second starts at 139. The same text
    // size and leading keep values level with their labels.
    _lblAttribute = addColumn(14, 125);
    _lblAttribute->setText(text("battle-shuxing"));
    _lblValue = addColumn(139, 100);
}

void BattleHeroInfo::draw() {
    if (isInvalid(Invalid::Data) && _data) {
        const Ref<CareerData> career = DataManager::tables.careerMap.find(_data->career);
        // The order has to follow the lines of the fixed text in the left column.
        const Value values[] = {std::to_string(_data->hp) + "/" + std::to_string(_data->max_hp),
                                career ? career->name : text("battle-guaiwu"),
                                _data->level,
                                _data->mst_critical,
                                _data->sol_critical,
                                _data->sol_block,
                                _data->left_card,
                                _data->ready_card};
        std::string lines;
        for (const Value& value : values)
            lines += (lines.empty() ? "" : "\n") + value.toText();
        _lblName->setText(_data->name);
        _lblValue->setText(lines);
        // Lays the text out now, so that the height read next is that of the new lines.
        _lblValue->validate();
        showStatuses(_data->st_info, _lblValue->y() + _lblValue->height());
    }
    BattleInfoPopup::draw();
}

}
