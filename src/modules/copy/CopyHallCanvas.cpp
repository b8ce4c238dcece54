/*
 * Lists the hall's rooms and turns the day's counters into two lines of text. initialize() makes
 * the labels that setData() fills.
 */
#include "modules/copy/CopyHallCanvas.h"

#include "core/ResourceManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

CopyHallCanvas::CopyHallCanvas()
    : CommonHallCanvas("title/copy", {{"chuangjian", "openCreateCopyWin"},
                                      {"chazhao", "openFindCopyWin"},
                                      {"kuaisujiaru", "openFastJoinCopyWin"}}) {}

std::string CopyHallCanvas::visitsText(std::int32_t curActiveNum) {
    // After 4 runs this tells of 2 left; after 7 it tells of 0, not of a negative number.
    return text("fubencishu") + std::to_string(std::max(0, freeRuns - curActiveNum));
}

void CopyHallCanvas::initialize() {
    CommonHallCanvas::initialize();
    addLine(538)->setText(text("copy_countclear"));
    _visits = addLine(563);
    _draws = addLine(588);
}

void CopyHallCanvas::setData(const RoomBigJingVO& hall) {
    _rooms->setData(hall.roomList);
    // The limit for the day comes with the hall's data and is separate from freeRuns, so the text
    // about visits can reach 0 before this is true.
    const bool isMaxed = hall.curActiveNum == hall.maxActiveNum;
    const std::string maxed = text("copy_jinrifubencishuyiyongwan");
    _visits->setText(isMaxed ? maxed : visitsText(hall.curActiveNum));
    _draws->setText(text("fanpaicishu") + std::to_string(isMaxed ? 0 : hall.curJingNum));
    if (isMaxed)
        CustomAlert::show(maxed);
}

}
