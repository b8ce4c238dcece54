/*
 * Hands the flags of one reply to the user data, then to the buttons, then to their marks.
 */
#include "modules/adventure/AdventureController.h"

#include "data/DataManager.h"

namespace game {

void AdventureController::initialize() {
    forward("addedToStage", "openAdventure");
    model()->addEventListener("openAdventureResult", this, [this](Event&, const Value& flags) {
        // The city counts what waits from here.
        DataManager::userData->updateValue("adventure_flag", flags);
        view()->checkButtonVisible(flags);
        // Has to follow checkButtonVisible, because only buttons that are visible by now get a
        // mark.
        view()->setBtnType(flags);
    });
}

}
