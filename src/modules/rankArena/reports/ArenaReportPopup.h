#pragma once

#include "engine/lists/List.h"
#include "modules/rankArena/reports/ArenaReportRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Window.h"

namespace game {

/// The battles for places on the ladder: on one tab those that the player began, on the other those that others did.
///
/// Events, all of which bubble: those of its rows; "battlefieidSeeRequest" whenever the reports are to be loaded;
/// "openRankArenaRequest" when the player closes the window.
class ArenaReportPopup : public Window {
public:
    /// Shows those of the selected tab.
    void setListData(const ArenaReportsVO& reports);

protected:
    void initialize() override;
    void onAddedToStage() override;
    void onTabBarChange() override;
    void onClose() override;

private:
    void load();

    std::array<Ref<CustomLabel>, 4> _captions;
    Ref<List> _list;
    Ref<CustomLabel> _footnote;
};

}
