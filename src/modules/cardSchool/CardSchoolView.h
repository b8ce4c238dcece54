#pragma once

#include "modules/cardSchool/CardSchoolModel.h"
#include "modules/cardSchool/parts/CardSchoolActionWin.h"
#include "modules/cardSchool/parts/CardSchoolWin.h"
#include "ui/windows/Window.h"

namespace game {

/// Three tabs: the guides, the basic series and the advanced series. The events of their contents bubble up here.
class CardSchoolView : public ViewOf<Window, CardSchoolModel> {
public:
    /// Shows what the model has in the chosen tab.
    void onChange();

protected:
    void initialize() override;
    void onTabBarChange() override;

private:
    /// Before the academy has come for the first time there is nothing to show.
    bool _isLoaded = false;
    Ref<CardSchoolActionWin> _guides;
    Ref<CardSchoolWin> _series;
};

}
