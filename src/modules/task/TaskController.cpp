/*
 * Connects the task window with its model: opening it and claiming a reward become requests,
 * closing it clears the city's mark, and new tasks refill the view.
 */
#include "modules/task/TaskController.h"

#include "data/CityKeys.h"
#include "data/ModuleEvents.h"

namespace game {

void TaskController::initialize() {
    forward("addedToStage", "openMainTask");
    forward("getTaskReawardRequest", "getReward");
    view()->addEventListener("Close", this, [] {
        ModuleEvents::MARK_ENTRY.send(Value::dictionary({{"name", CityKeys::tasks}, {"flag", 0}}));
    });
    model()->addEventListener("fillTaskList", view(), &TaskView::fillTaskList);
}

}
