/*
 * Offers the two requests of the report window as services and passes their outcome on as events.
 * The reports travel with their event, whereas the reply to a replay request is reduced to a bare
 * signal.
 */
#include "modules/rankArena/reports/RankArenaReportModel.h"

#include "modules/rankArena/reports/ArenaReportRecords.h"
#include "server/MessageTypes.h"

namespace game {

void RankArenaReportModel::initialize() {
    addService("battlefieid_see", RankArenaCmd::BATTLEFIEID_SEE, &RankArenaReportModel::onReports,
               {.success = Success::AnyResult, .refusal = Refusal::Logged});
    addService("read_report", RankArenaCmd::READ_REPORT, &RankArenaReportModel::onReplay, {.refusal = Refusal::Logged});
}

void RankArenaReportModel::onReports(const Ref<ArenaReportsVO>& reports) {
    dispatchEventWith("bAttlefieidSeeResult", reports);
}

void RankArenaReportModel::onReplay(const Ref<ActionResult>&) {
    dispatchEventWith("readReportResult");
}

}
