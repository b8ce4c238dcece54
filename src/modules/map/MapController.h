#pragma once

#include "core/Controller.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/map/MapModel.h"
#include "modules/map/MapView.h"
#include "ui/loading/LoadingBar.h"

namespace game {

/// Leads the player from the map into a fight and back.
class MapController : public ControllerOf<MapView, MapModel> {
public:
    void dispose() override;

protected:
    void initialize() override;

private:
    void listenToWorld();
    void listenToChapter();
    void listenToStage();
    void listenToStamina();

    void onOpened();
    void showLoading();
    void moveLoading(double ratio, double seconds, const Callback<>& onComplete = {});
    void hideLoading();
    /// Asks for a chapter that the player has chosen.
    void openMap(std::int32_t id);
    void onMap();
    void showMap();
    void onStageChosen(const Ref<ArmyInfoData>& stage);
    void onRequestFailed(MapModel::RequestEnd& end);
    void onClosed();

    void fight(const Value& fight);
    /// The next battle is about this stage.
    void takeStage(const Value& fight);
    void onReward(const Value& reward);
    void onBattleFinish();
    void payStars();
    void offerShare();
    static void explainRefusal(const ActionResult& refusal, bool isAboutDeck = true);

    const Ref<LoadingAlert> _loading = make<LoadingAlert>();
    Ref<Tween> _loadingTween;
    /// Its dialog opens as soon as the chapter is on screen.
    Ref<ArmyInfoData> _awaitedStage;

    const Ref<AwaitedBattle> _battle = make<AwaitedBattle>();
    /// Won by the last fight, when the server had told this many balances.
    int _wonStars = 0;
    int _wonAtBalance = 0;
};

}
