/*
 * Asks for the tabs when the window comes on stage, shows them once the model has them, and hands
 * marks that reach the owner to the model.
 */
#include "modules/activities/ActivitiesController.h"

#include "data/ModuleEvents.h"

namespace game {

void ActivitiesController::initialize() {
    view()->addEventListener("addedToStage", model(), &ActivitiesModel::open);
    model()->addEventListener("OpenReturn", view(), &ActivitiesView::showTabs);
    owner()->addEventListener(ModuleEvents::MARK_ACTIVITY, this,
                              [this](Event&, const Value& mark) { model()->updateActivitiesFlag(mark); });
}

}
