/*
 * Lays out two lines of text that setData fills from a record and centers. The labels are created
 * in initialize, so setData must come after it.
 */
#include "modules/fish/parts/FishRecordPopup.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void FishRecordPopup::initialize() {
    Popup::initialize();
    putCenteredPicture(*this, "fish/today-record", "modulesUI4", 18);
    putPicture(*this, "copy/light-line", "modulesUI", 30, 64)->setWidth(width() - 60);
    // Each pair holds the address of a member, so the loop both creates the label and stores it.
    // The x of 0 is provisional until setData centers the line.
    for (const auto& [line, y] : {std::pair(&_fish, 96), {&_silver, 138}}) {
        *line = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 0, y);
        (*line)->setTextFormat(textFormat(24));
    }
    const Ref<CustomLabel> note = putLabel(*this, {18, 0xE8CF9A}, text("fish_chongzhi"), 0, height() - 50);
    centerAcross(*note, width());
}

void FishRecordPopup::setData(const Ref<FishRecordData>& record) {
    _fish->setText(text("fish_yangyushuliang") + "<font color='#00ff00'>" + std::to_string(record->fishNum) +
                   "</font> / " + std::to_string(record->top_num));
    _silver->setText(text("fish_yinbishouhuo", record->silver));
    // The width changes with the text, so the lines are centered anew for each record.
    for (const Ref<AddImageLabel>& line : {_fish, _silver})
        centerAcross(*line, width());
}

}
