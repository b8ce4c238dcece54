#include "modules/copy/CopyHallCanvas.h"

#include "core/GameConfig.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double margin = 34;

}

std::string CopyHallCanvas::visitsText(std::int32_t curActiveNum) {
    return ResourceManager::getLanguage("fubencishu") + std::to_string(std::max(0, freeRuns - curActiveNum));
}

void CopyHallCanvas::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    const Ref<Image> title = putPicture(*this, "title/copy", "modulesUI");
    title->setPosition(centered(width(), title->width()), 13);
    put(*this, _rooms, margin, 76);

    const auto addLabel = [this](double y) {
        const auto label = put(*this, make<CustomLabel>(CustomLabel::FONT20), margin + 70, y);
        return label;
    };
    addLabel(538)->setText(ResourceManager::getLanguage("copy_countclear"));
    _visits = addLabel(563);
    _draws = addLabel(588);

    const auto addButton = [this](const char* key, double x, const char* event) {
        const auto button = putButton(*this, CustomButton::BLUE48, ResourceManager::getLanguage(key),
                                      {this, [this, event] { dispatchEventWith(event); }});
        button->setWidth(150);
        button->setPosition(x, 560);
    };
    addButton("chuangjian", width() - margin - 470, "openCreateCopyWin");
    addButton("chazhao", width() - margin - 310, "openFindCopyWin");
    addButton("kuaisujiaru", width() - margin - 150, "openFastJoinCopyWin");
}

void CopyHallCanvas::setData(const RoomBigJingVO& hall) {
    _rooms->setData(hall.roomList);
    const bool isMaxed = hall.curActiveNum == hall.maxActiveNum;
    const std::string maxed = ResourceManager::getLanguage("copy_jinrifubencishuyiyongwan");
    _visits->setText(isMaxed ? maxed : visitsText(hall.curActiveNum));
    _draws->setText(ResourceManager::getLanguage("fanpaicishu") + std::to_string(isMaxed ? 0 : hall.curJingNum));
    if (isMaxed)
        CustomAlert::show(maxed);
}

}
