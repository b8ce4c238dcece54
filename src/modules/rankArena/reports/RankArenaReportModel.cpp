#include "modules/rankArena/reports/RankArenaReportModel.h"

#include "modules/rankArena/reports/ArenaReportRecords.h"
#include "server/MessageTypes.h"

namespace game {

struct SeenDeckReply : Record {
    Value currentKitInfoVO;
};
BOOST_DESCRIBE_STRUCT(SeenDeckReply, (Record), (currentKitInfoVO))

void RankArenaReportModel::initialize() {
    constexpr Rules silent{.success = Success::AnyResult, .refusal = Refusal::Logged};
    addService("battlefieid_see", RankArenaCmd::BATTLEFIEID_SEE, &RankArenaReportModel::onReports, silent);
    addService("read_report", RankArenaCmd::READ_REPORT, &RankArenaReportModel::onReplay, {.refusal = Refusal::Logged});
    addService("athletics_see_card", RankArenaCmd::ATHLETICS_SEE_CARD, &RankArenaReportModel::onDeck, silent);
}

void RankArenaReportModel::onReports(const Ref<ArenaReportsVO>& reports) {
    dispatchEventWith("bAttlefieidSeeResult", reports);
}

void RankArenaReportModel::onReplay(const Ref<ActionResult>&) {
    dispatchEventWith("readReportResult");
}

void RankArenaReportModel::onDeck(const Ref<SeenDeckReply>& reply, const Value& sent) {
    dispatchEventWith("athleticSeeCardResult", Value::dictionary({{"userid", sent["userid"]},
                                                                  {"kit_card", reply->currentKitInfoVO["kit_card"]}}));
}

}
