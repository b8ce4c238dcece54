#include "modules/rankArena/defence/RankArenaDefendController.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void RankArenaDefendController::initialize() {
    view()->addEventListener("addedToStage", this, [this] { model()->request("open_defend_list"); });
    forward("addBuffTimeRequest", "add_buff_time");
    model()->addEventListener("setDefendBuff", this, [this](const Ref<DefendBuffVO>& boosts) {
        view()->setBuffData(*boosts, model()->defendLevel());
    });

    view()->addEventListener("openDefendKitRequest", this, &RankArenaDefendController::onCardSetOpened);
    view()->addEventListener("removedFromStage", this, &RankArenaDefendController::onClosed);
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
    _cardSet->awaitForeignKit();
    _cardSet->pickCardSet(view()->cardSet->pickFilter());
    model()->request("open_defend_kit");
}

void RankArenaDefendController::onDecks(const Value& decks) {
    if (!view()->cardSet->isOnStage())
        return;
    const auto kits = toRecords<CardSetKitInfoData>(decks);
    if (kits.empty()) {
        CustomAlert::show(ResourceManager::getLanguage("rankArena_noDefendKit"));
        return view()->cardSet->close();
    }
    _cardSet->editForeignKits(kits);
    _cardSet->request("changeKit", Value::dictionary({{"kid", kits.back()->tid}}));
}

void RankArenaDefendController::onClosed() {
    // Screens that only show the deck expect the player's own.
    if (std::exchange(_isCardSetLent, false))
        _cardSet->request("openCard");
}

}
