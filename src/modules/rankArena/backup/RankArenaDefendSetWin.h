#pragma once

#include "modules/battle/field/BattleQuad.h"
#include "modules/battle/field/BattleUserAnimation.h"
#include "modules/rankArena/backup/RankArenaBackupModel.h"
#include "modules/rankArena/backup/RankArenaDragSoldier.h"
#include "ui/cards/CardRow.h"
#include "ui/shop/TradePopup.h"

namespace game {

/// The formation: the player drags hired soldiers onto the free squares beside the hero. One who is dragged off his
/// square leaves it, wherever the finger is lifted. What is seen changes when the server agrees.
///
/// Events, bubbling: "openSoldierListRequest" whenever it is shown; "saveBattleSoldierRequest" with the formation as it
/// should be; "addSoldierPosRequest" when the player pays for one soldier more.
class RankArenaDefendSetWin : public Control {
public:
    explicit RankArenaDefendSetWin(RankArenaBackupModel& model);

protected:
    void initialize() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    struct Square {
        Ref<BattleQuad> quad;
        Ref<RankArenaDragSoldier> soldier;
    };

    void createField();
    void createTexts();
    void createCards();
    void inviteDrops(bool isInviting);

    void showFormation();
    void showHero();
    void showSoldiers();
    void showSoldier(Square& square, int index);
    void showCount();
    void place(int square, std::int32_t cardId);
    void offerPosition();
    /// While a position is being bought, nobody knows what the next one costs.
    void awaitPrice(bool isAwaited);

    RankArenaBackupModel& _model;
    const Ref<Container> _field = make<Container>();
    std::array<Square, DesignInfoVO::squares> _squares;
    Ref<BattleUserAnimation> _hero;
    const Ref<CustomLabel> _lblCount = make<CustomLabel>(CustomLabel::FONT24_BOLD);
    Ref<CustomButton> _btnAdd;
    Ref<CardRow> _soldiers;
    bool _isPriceAwaited = false;
    const Ref<TradePopup> _purchase = make<TradePopup>();
};

}
