/*
 * Joins the defence window to its model: events of the window become server requests, and the
 * replies go back to it. Opening the deck editor takes several steps: its list of decks is
 * emptied, "open_defend_kit" asks for the decks, and the reply selects one through "changeKit". If
 * either request fails while the editor is on stage, the editor closes.
 */
#include "modules/rankArena/defence/RankArenaDefendController.h"

#include "core/ResourceManager.h"
#include "modules/cardSet/BaseCardSetController.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void RankArenaDefendController::initialize() {
    forward("addedToStage", "open_defend_list");
    forward("addBuffTimeRequest", "add_buff_time");
    model()->addEventListener("setDefendBuff", this, [this](const Ref<DefendBuffVO>& boosts) {
        view()->setBuffData(*boosts, model()->defendLevel());
    });

    view()->addEventListener("openDefendKitRequest", this, &RankArenaDefendController::onCardSetOpened);
    model()->addEventListener("openDefendKitResult", this, &RankArenaDefendController::onDecks);
    join<BaseCardSetController>(view()->cardSet.get(), model()->deck.get());
    // Without the deck there is nothing to edit.
    const auto closeAfter = [this](const char* failure) {
        return [this, failure](const std::string& service) {
            // The event names the service that failed; failures of others leave the editor open.
            if (service == failure && view()->cardSet->isOnStage())
                view()->cardSet->close();
        };
    };
    model()->addEventListener(RankArenaDefendModel::REQUEST_FAILED, this, closeAfter("open_defend_kit"));
    model()->deck->addEventListener(CardSetModel::REQUEST_FAILED, this, closeAfter("changeKit"));
}

void RankArenaDefendController::onCardSetOpened() {
    // Which decks there are is yet to be asked.
    model()->deck->editKits({});
    model()->request("open_defend_kit");
}

void RankArenaDefendController::onDecks(const Value& decks) {
    // The player may have closed the editor before the reply came.
    if (!view()->cardSet->isOnStage())
        return;
    const auto kits = toRecords<CardSetKitInfoData>(decks);
    if (kits.empty()) {
        CustomAlert::show(text("rankArena_noDefendKit"));
        return view()->cardSet->close();
    }
    model()->deck->editKits(kits);
    // With tids 3 and 7 in this order, 7 is requested; the check for an empty list above keeps
    // back() valid.
    model()->deck->request("changeKit", Value::dictionary({{"kid", kits.back()->tid}}));
}

}
