/*
 * Connects the war page with the server: it asks for cities, ranks and decks, and opens popups
 * once the answers are there. Every answer with decks ends in onKits(), and _afterKits holds the
 * one step that is to follow it. That step is dropped when a deck request fails or the page leaves
 * the stage. Joining starts in onJoin(), which goes by the phase of the map's clock, and before
 * the war leads through checkKits().
 */
#include "modules/armyGroupWar/signUp/CorpsBattleController.h"

#include "core/ModuleManager.h"
#include "modules/cardSet/BaseCardSetController.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void CorpsBattleController::initialize() {
    CorpsKitModel& kits = model()->kits();
    join<BaseCardSetController>(view()->corpsCardSetView.get(), &kits.cardSetModel());

    view()->addEventListener("addedToStage", this, &CorpsBattleController::onShown);
    view()->addEventListener("removedFromStage", this, [this] {
        _afterKits = {};
        _isRankWanted = false;
    });
    model()->addEventListener("GetAllCitiesDataResult", this, [this](const Ref<FamilyAreaListVO>& cities) {
        // Nothing is lost by skipping this off stage, since onShown() asks for the cities again.
        if (!view()->isOnStage())
            return;
        view()->map().updateCitiesInfo(cities->familyInfo);
        view()->map().clock().start(cities->familyTimeJoin, cities->familyTime, cities->familyTimeEnd);
    });
    model()->addEventListener("PushFamilyStatusResult", this, [this](const Ref<FamilyComVO>& news) {
        if (news->action == FamilyComVO::WAR_ENDS && view()->isOnStage())
            model()->request("get_areaInfo");
    });

    view()->addEventListener("BattleRankDataRequest", this, [this] {
        _isRankWanted = true;
        model()->request("battle_rank");
    });
    model()->addEventListener("ArmyGroupWarRankDataResult", this, [this](const Ref<Collection>& ranks) {
        // Ranks that were not asked for here, or that come after the player has left the page,
        // open nothing. The flag is cleared in the same step, so one tap opens the popup once.
        if (!std::exchange(_isRankWanted, false))
            return;
        view()->openPopUp(view()->armyGroupWarRankPopup);
        view()->armyGroupWarRankPopup->setRanks(ranks);
    });

    view()->addEventListener("OpenKits", this, [this] {
        // The step is stored before the request goes out, so that it is in place whenever the
        // answer comes.
        _afterKits = {this, [this] { view()->openPopUp(view()->corpsCardSetPopup); }};
        model()->kits().request("open_family_kit");
    });
    view()->corpsCardSetPopup->addEventListener("EditKit", this, &CorpsBattleController::edit);
    view()->corpsCardSetView->addEventListener("EditKit", this, &CorpsBattleController::edit);
    view()->corpsCardSetView->addEventListener("Closed", this, [this] { model()->kits().request("open_family_kit"); });
    kits.addEventListener("openFamilyKitResult", this, &CorpsBattleController::onKits);
    kits.addEventListener(ServerModel::REQUEST_FAILED, this, [this](ServerModel::RequestEnd& end) {
        // A step left behind would run with some later answer, such as the one to onShown(), and
        // open a popup that nobody expects any more.
        _afterKits = {};
        // Whoever was expelled from his guild learns it this way.
        if (end.isAnswered && view()->isOnStage())
            ModuleManager::getModelByName("corps")->dispatchEventWith("getOutFamilyResult");
    });

    view()->addEventListener("JoinWarRequest", this, &CorpsBattleController::onJoin);
    // The left button takes the same way as the page's own button for the decks. The right one
    // joins in spite of the empty places.
    view()->confirmPopup->addEventListener("ClickBtnLeftHandler", this,
                                           [this] { view()->dispatchEventWith("OpenKits"); });
    view()->confirmPopup->addEventListener("ClickBtnRightHandler", this, [this] { model()->request("joinWar"); });
}

void CorpsBattleController::onShown() {
    model()->kits().request("open_family_kit");
    model()->request("get_areaInfo");
}

// The war decks

void CorpsBattleController::onKits() {
    const CorpsKitModel& kits = model()->kits();
    const Ref<CardSetKitInfoData>& edited = kits.cardSetModel().selectedKit();
    // Before a deck was loaded into the editor there is no selected one. The 0 then matches no
    // deck, and the popup chooses the main one.
    view()->corpsCardSetPopup->setKits(kits.vecKitInfo(), edited ? edited->tid : 0);
    // The member is emptied before the step runs, because the step may store a new one, as edit()
    // and checkKits() do. Clearing it afterwards would erase that.
    std::exchange(_afterKits, {})();
}

void CorpsBattleController::edit(const Ref<CardSetKitInfoData>& kit) {
    // Until then the editor has another deck.
    _afterKits = {this, [this] { view()->openPopUp(view()->corpsCardSetView); }};
    // The model loads the deck before it dispatches "openFamilyKitResult", so the editor opens
    // only after its model was given the chosen one.
    model()->kits().edit(kit->tid);
}

// The way into the war

void CorpsBattleController::onJoin() {
    using Phase = ArmyGroupWarClock::Phase;
    // Until the war starts the decks are checked first. Once it runs they no longer matter, and
    // the player is only asked whether he wants to go in.
    switch (view()->map().clock().phase()) {
    case Phase::BeforeSignUp:
        return void(CustomAlert::show(text("family_weikaifang")));
    case Phase::SignUp:
    case Phase::Waiting:
        return checkKits();
    case Phase::Running:
    case Phase::LastMinutes:
        CustomAlert::choose(*view(), text("family_guanzhanmoshi"),
                            {this,
                             [this](std::uint32_t answer) {
                                 if (answer == CustomAlert::OK)
                                     model()->request("joinWar");
                             }},
                            text("family_jinru"), text("family_likai"));
    }
}

// Joins at once with at least 10 cards in the main deck and 20 in the backup deck. With 10 and 19
// the player is asked first, and with none in either he is turned away.
void CorpsBattleController::checkKits() {
    constexpr std::int32_t mainSize = 10;
    constexpr std::int32_t backupSize = 20;
    const auto main = model()->kits().kit(CorpsCardSetKitInfoData::MAIN);
    const auto backup = model()->kits().kit(CorpsCardSetKitInfoData::BACKUP);
    if (!main || !backup) {
        // Their answer was lost. Should the next one lack a deck, nobody asks on and on.
        const auto goOn = [this] {
            if (model()->kits().kit(CorpsCardSetKitInfoData::BACKUP))
                checkKits();
        };
        _afterKits = {this, goOn};
        return model()->kits().request("open_family_kit");
    }
    if (main->cardCount() + backup->cardCount() == 0)
        return void(CustomAlert::show(text("family_xuyaoyitao")));
    if (main->cardCount() >= mainSize && backup->cardCount() >= backupSize)
        return model()->request("joinWar");
    view()->openPopUp(view()->confirmPopup);
    view()->confirmPopup->setData(text("family_youkongque"), text("family_zupai"), text("family_jinru"));
}

}
