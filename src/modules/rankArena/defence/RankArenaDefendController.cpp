#include "modules/rankArena/defence/RankArenaDefendController.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "platform/PlatformManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void RankArenaDefendController::initialize() {
    view()->addEventListener("addedToStage", this, [this] { model()->request("open_defend_list"); });
    forward("addBuffTimeRequest", "add_buff_time");
    model()->addEventListener("setDefendBuff", this, [this](const Ref<DefendBuffVO>& boosts) {
        view()->setBuffData(*boosts, model()->defendLevel());
    });

    view()->addEventListener("openDefendKitRequest", this, &RankArenaDefendController::onCardSetOpened);
    // When the line is lost, the screens go first: only afterwards is it known.
    view()->addEventListener("removedFromStage", this, [this] {
        UpdateManager::instance().delayCall({this, &RankArenaDefendController::returnCardSet}, 0);
    });
    PlatformManager::line().addEventListener("Entered", this, &RankArenaDefendController::returnCardSet);
    model()->addEventListener("openDefendKitResult", this, &RankArenaDefendController::onDecks);
    _cardSet = Ref<CardSetModel>(static_cast<CardSetModel*>(ModuleManager::getModelByName("CardSet")));
    // Without the deck there is nothing to edit.
    const auto closeAfter = [this](const char* failure) {
        return [this, failure](const std::string& service) {
            if (service == failure && view()->cardSet->isOnStage())
                view()->cardSet->close();
        };
    };
    model()->addEventListener(RankArenaDefendModel::REQUEST_FAILED, this, closeAfter("open_defend_kit"));
    _cardSet->addEventListener(CardSetModel::REQUEST_FAILED, this, closeAfter("changeKit"));
}

void RankArenaDefendController::onCardSetOpened() {
    _isCardSetLent = true;
    // Which decks there are is yet to be asked.
    _cardSet->editForeignKits({});
    _cardSet->pickCardSet(view()->cardSet->pickFilter());
    model()->request("open_defend_kit");
}

void RankArenaDefendController::onDecks(const Value& decks) {
    if (!view()->cardSet->isOnStage())
        return;
    const auto kits = toRecords<CardSetKitInfoData>(decks);
    if (kits.empty()) {
        CustomAlert::show(text("rankArena_noDefendKit"));
        return view()->cardSet->close();
    }
    _cardSet->editForeignKits(kits);
    _cardSet->request("changeKit", Value::dictionary({{"kid", kits.back()->tid}}));
}

void RankArenaDefendController::returnCardSet() {
    // Without a line the edits have to wait until they can be saved.
    if (!_isCardSetLent || view()->isOnStage() || !SocketConnection::instance().isConnected())
        return;
    _isCardSetLent = false;
    // Screens that only show the deck expect the player's own.
    _cardSet->request("openCard");
}

}
