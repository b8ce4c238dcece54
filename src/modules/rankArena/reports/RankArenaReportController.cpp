/*
 * Connects the report window with its model and tells the battle module whether a replay is to be
 * expected. The expectation is raised when the player asks for a replay and again when the server
 * agrees, and is withdrawn when the request fails.
 */
#include "modules/rankArena/reports/RankArenaReportController.h"

#include "data/ModuleEvents.h"

namespace game {

void RankArenaReportController::initialize() {
    forward("battlefieidSeeRequest", "battlefieid_see");
    model()->addEventListener("bAttlefieidSeeResult", this,
                              [this](const Ref<ArenaReportsVO>& reports) { view()->setListData(*reports); });

    view()->addEventListener("readReportRequest", this, [this](Event&, const Value& report) {
        expectReport(true);
        model()->request("read_report", report);
    });
    // It may come although we had given up waiting.
    model()->addEventListener("readReportResult", this, [] { expectReport(true); });
    // The event comes for any failed service of the model, and a failure to load the list must not
    // cancel an awaited replay.
    model()->addEventListener(RankArenaReportModel::REQUEST_FAILED, this, [](const std::string& service) {
        if (service == "read_report")
            expectReport(false);
    });
}

void RankArenaReportController::expectReport(bool isComing) {
    ModuleManager::registerModule("battle");
    ModuleEvents::EXPECT_REPORT.send(isComing);
}

}
