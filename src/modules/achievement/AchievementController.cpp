/*
 * Asks for the list when the window comes on stage, passes claims to the model and shows its
 * answers.
 */
#include "modules/achievement/AchievementController.h"

namespace game {

void AchievementController::initialize() {
    forward("addedToStage", "openAchievement");
    view()->addEventListener("getAward", model(), &AchievementModel::claim);
    model()->addEventListener("openAchievementResult", this, [this] { view()->setData(model()->classes()); });
}

}
