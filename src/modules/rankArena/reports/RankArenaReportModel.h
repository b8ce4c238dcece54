#pragma once

#include "server/ServerModel.h"

namespace game {

/// What can be known of the ladder's battles and of those who defend a place on it.
///
/// Services: "battlefieid_see" for the reports; "read_report" with {battle_key} to have a battle played again;
/// "athletics_see_card" with {userid} for the deck with which a player defends.
///
/// Events: "bAttlefieidSeeResult" with an `ArenaReportsVO`; "readReportResult" when the battle will come;
/// "athleticSeeCardResult" with the player's id and his cards: {userid, kit_card}.
class RankArenaReportModel : public ServerModel {
public:
    void initialize() override;

private:
    void onReports(const Ref<struct ArenaReportsVO>& reports);
    void onReplay(const Ref<ActionResult>&);
    void onDeck(const Ref<struct SeenDeckReply>& reply, const Value& sent);
};

}
