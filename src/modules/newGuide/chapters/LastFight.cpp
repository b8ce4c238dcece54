#include "data/DataManager.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Campaign.h"

namespace game::script {

/// The sixth stage. However it ends, the player needs no guide any more. Once he has won it, the campaign shows its
/// next chapter instead.
Chapter lastFight() {
    return {
        .number = 20000,
        .steps =
            wayToStage(20000, 5, 10058, 20008) +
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
