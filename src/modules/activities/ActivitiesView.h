#pragma once

#include "engine/lists/List.h"
#include "modules/activities/ActivitiesModel.h"
#include "modules/activities/ActivityPage.h"
#include "ui/windows/Window.h"

namespace game {

/// A strip of tabs over the page of the selected one. A page that gives way to another keeps its state.
class ActivitiesView : public ViewOf<Window, ActivitiesModel> {
public:
    ActivitiesView() : ViewOf("activities") {}

    /// The model's tabs are others now; the one at the same place is selected.
    void showTabs();

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    void onTabSelected();
    void showPage(const Ref<ActivityPage>& page);

    Ref<List> _tabs;
    Ref<Image> _line;
    Ref<ActivityPage> _page;
    int _index = 0;
    bool _areTabsDue = false;
};

}
