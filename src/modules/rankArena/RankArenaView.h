#pragma once

#include "modules/rankArena/ArenaSelectCanvas.h"
#include "modules/rankArena/RankArenaModel.h"
#include "modules/rankArena/RankArenaShop.h"
#include "modules/rankArena/backup/RankArenaDefendSetPopup.h"
#include "modules/rankArena/defence/RankArenaDefendViewPopup.h"
#include "modules/rankArena/ladder/RankArenaCanvas.h"
#include "modules/rankArena/ladder/RankArenaLookCardPopup.h"
#include "modules/rankArena/ladder/RankArenaPopup.h"
#include "modules/rankArena/reports/ArenaReportPopup.h"
#include "ui/shop/TradePopup.h"
#include "ui/windows/FullWindow.h"

namespace game {

/// The choice between the arenas, or the ladder of the ranked one. Over the ladder open the shop for honour, the
/// defence and what is set up from there, and reports.
///
/// Events, besides those that bubble from its parts: "openRankArenaRequest" when the ladder and the shop have to be
/// loaded; "athleticsBuyVipNumRequest" when the player pays for another challenge; "athleticSeeCardRequest" with
/// {userid} when he looks at somebody's deck.
class RankArenaView : public ViewOf<FullWindow, RankArenaModel> {
public:
    void openLadder();

    const Ref<ArenaSelectCanvas> choice = make<ArenaSelectCanvas>();
    const Ref<RankArenaShop> shop = make<RankArenaShop>();
    const Ref<RankArenaDefendViewPopup> defence = make<RankArenaDefendViewPopup>();
    const Ref<RankArenaDefendSetPopup> backup = make<RankArenaDefendSetPopup>();
    const Ref<ArenaReportPopup> reports = make<ArenaReportPopup>();
    const Ref<RankArenaLookCardPopup> opponentDeck = make<RankArenaLookCardPopup>();

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    void show(const Control& part);
    void openShop();
    void askForChallenge();
    void openDeckOf(const Ref<DefianterInfoVO>& player);

    Ref<RankArenaCanvas> _ladder;
    const Ref<TradePopup> _purchase = make<TradePopup>();
    const Ref<RankArenaPopup> _rules = make<RankArenaPopup>();
};

}
