#pragma once

#include "engine/lists/Collection.h"
#include "modules/activities/ActivityTabs.h"
#include "server/ServerModel.h"

namespace game {

/// The events that are running. Events: "OpenReturn" when the tabs are there.
class ActivitiesModel : public ServerModel {
public:
    void initialize() override;
    /// Asks until the server has told all.
    void open();
    /// `ActivityTabData` in the order in which they are shown.
    const Ref<Collection>& listCollection() const { return _listCollection; }
    /// What waits behind the tabs of a feature; see `ModuleEvents::MARK_ACTIVITY`.
    void updateActivitiesFlag(const Value& mark);

private:
    void onOpened(const Value& reply);

    const Ref<Collection> _listCollection = make<Collection>();
    bool _isKnown = false;
};

}
