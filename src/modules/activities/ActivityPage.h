#pragma once

#include "core/View.h"
#include "modules/activities/ActivityRecords.h"

namespace game {

/// Base of all pages of the activities hub. Each is the plain view of a feature of its own, which the hub knows by name
/// only: see `ActivityTabs.cpp`.
///
/// A page asks for its state whenever it comes on screen: its controller says `forward("addedToStage", "open")`. That
/// happens at each selection of its tab, and when the hub is shown again.
class ActivityPage : public View {
public:
    ActivityPage() { setSize(960, 475); }

    /// Its tab was selected: `event` is what the hub was told of the event, in most cases an `ActivityListData`. Tabs
    /// may share a page, which then shows the event that it got last.
    virtual void setSelectedData(const Value& /*event*/) {}

protected:
    /// Puts a scenery behind the page, which leaves the window's frame free.
    void putScenery(const std::string& name);
    /// Shows something over the whole window, tabs included. It leaves together with the page; a page that is off the
    /// screen shows nothing.
    void showPopUp(const Ref<Control>& popUp);
};

}
