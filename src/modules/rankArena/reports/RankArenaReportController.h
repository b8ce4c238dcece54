#pragma once

#include "core/Controller.h"
#include "modules/rankArena/reports/ArenaReportPopup.h"
#include "modules/rankArena/reports/RankArenaReportModel.h"

namespace game {

/// Fills the reports, and has the battle module play one of them again.
class RankArenaReportController : public ControllerOf<ArenaReportPopup, RankArenaReportModel> {
protected:
    void initialize() override;

private:
    static void expectReport(bool isComing);
};

}
