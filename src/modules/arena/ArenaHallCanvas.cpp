#include "modules/arena/ArenaHallCanvas.h"

#include "core/GameConfig.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void ArenaHallCanvas::initialize() {
    constexpr double margin = 34;
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    const Ref<Image> title = putPicture(*this, "title/encounter", "modulesUI");
    title->setPosition(centered(width(), title->width()), 13);
    put(*this, _rooms, margin, 76);
    put(*this, _activity, margin + 70, 534);

    constexpr double buttonWidth = 150;
    double x = width() - margin - 5 * buttonWidth - 4 * 10;
    for (const auto& [key, event] : {std::pair("jingjipaiming", "openArenaRankWin"),
                                     {"shangdian", "openArenaShopWin"},
                                     {"chuangjian", "openCreateArenaWin"},
                                     {"chazhao", "openFindArenaWin"},
                                     {"kuaisujiaru", "openFastJoinArenaWin"}}) {
        const auto button = putButton(*this, CustomButton::BLUE48, ResourceManager::getLanguage(key),
                                      {this, [this, event = event] { dispatchEventWith(event, true); }});
        button->setWidth(buttonWidth);
        button->setPosition(x, 566);
        x += buttonWidth + 10;
    }
}

void ArenaHallCanvas::setData(const RoomBigJingVO& hall) {
    _rooms->setData(hall.roomList);
    _activity->setText(ResourceManager::getLanguage("huoyue") + ' ' + std::to_string(hall.curActiveNum) + '/' +
                       std::to_string(hall.maxActiveNum));
}

}
