#pragma once

#include "server/ServerModel.h"

namespace game {

/// The player's past battles for places on the ladder.
///
/// Services: "battlefieid_see" for the reports; "read_report" with {battle_key} to have a battle played again.
///
/// Events: "bAttlefieidSeeResult" with an `ArenaReportsVO`; "readReportResult" when the battle will come.
class RankArenaReportModel : public ServerModel {
public:
    void initialize() override;

private:
    void onReports(const Ref<struct ArenaReportsVO>& reports);
    void onReplay(const Ref<ActionResult>&);
};

}
