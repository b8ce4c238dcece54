/*
 * Holds the tabs of the events in one collection that lives as long as the model. open asks for
 * them until a reply succeeds, onOpened replaces the items and announces them, and
 * updateActivitiesFlag changes tabs in place.
 */
#include "modules/activities/ActivitiesModel.h"

#include "server/MessageTypes.h"

namespace game {

void ActivitiesModel::initialize() {
    addService("openActivities", ActivityCmd::OPEN_ACTIVITY, &ActivitiesModel::onOpened,
               {.waiting = Waiting::Hidden, .once = ChangesNothing});
}

void ActivitiesModel::open() {
    if (!_isKnown)
        request("openActivities");
}

void ActivitiesModel::onOpened(const Value& reply) {
    if (reply.isNull())
        return;
    // After a failure this stays false, so the next opening asks again.
    _isKnown = ActionResult::headOf(reply)->isSuccess();
    _listCollection->setItems(activityTabs(reply));
    dispatchEventWith("OpenReturn");
}

void ActivitiesModel::updateActivitiesFlag(const Value& mark) {
    for (const Value& item : _listCollection->items()) {
        const auto tab = item.as<ActivityTabData>();
        // The search goes on after a match, as several tabs may lead to the same module.
        if (tab->module != mark["module"].text())
            continue;
        tab->getState = mark["status"].toInt();
        _listCollection->updateItem(item);
    }
}

}
