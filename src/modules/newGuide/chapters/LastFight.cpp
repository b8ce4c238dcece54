#include "data/DataManager.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Campaign.h"

namespace game::script {

/// The sixth stage. However it ends, the player needs no guide any more.
Chapter lastFight() {
    std::vector<Step> way = wayToStage(20000, 5, 10058);
    // The player has won it already, and the campaign shows its next chapter.
    way[2].otherwise = 20008;
    return {
        .number = 20000,
        .steps =
            way +
            std::vector<Step>{
                {.number = 20006, .touches = Touches::All, .until = {won(), lost()}},
                {.number = 20007,
                 .frame = {.place = [] { return view<MapModule>()->warpathWin->nextMapBtn.get(); }, .isOpen = true},
                 .touches = Touches::All,
                 .until = {tap()},
                 .otherwise = 20008,
                 .isCheckpoint = true,
                 .report = 10061},
                {.number = 20008, .does = {[] { DataManager::userData->updateValue("is_newer", 1); }}, .report = 10062},
            }};
}

}
