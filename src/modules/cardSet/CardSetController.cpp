/*
 * Connects the deck editor's view with its model and reacts to its coming and going. Each showing
 * asks for the current deck and applies the view's filter; leaving may warn of too few cards and
 * marks the cards as seen.
 */
#include "modules/cardSet/CardSetController.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "engine/formats/Md5.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

/// From this player level on, a short deck is worth a warning.
constexpr int warningLevel = 5;

}

void CardSetController::initialize() {
    BaseCardSetController::initialize();
    view()->addEventListener("addedToStage", this, &CardSetController::onShown);
    view()->addEventListener("removedFromStage", this, &CardSetController::onGone);
    forward("OpenKitList", "openKitList");
    forward("CreateKit", "createNewKit");
    forward("DeleteKit", "deleteKit");
    // The list tells which deck fights now.
    model()->addEventListener(CardSetModel::REQUEST_FAILED, this, [this](CardSetModel::RequestEnd& end) {
        // A refusal leaves the choice as it was; only a lost answer leaves it in doubt.
        if (end.service == "changeKit" && !end.isAnswered)
            model()->request("openKitList");
    });
    model()->request("openCard");
    model()->request("openKitList");
}

void CardSetController::onShown() {
    model()->request("openCard", Value::dictionary({{"str", md5(DataManager::ownedCards.md5String())}}));
    model()->pickCardSet(view()->pickFilter());
    // The flag is read and cleared in one step, so the list opens only once for it.
    if (std::exchange(FeatureLinks::current().isDeckListOpening, false))
        view()->onOpenKitList();
}

void CardSetController::onGone() {
    // Without a kit the count would be 0, so the check for one avoids a needless warning.
    if (DataManager::userData->level >= warningLevel && model()->currentKit() &&
        model()->kitCardNum() < model()->lowerLimitNum())
        CustomAlert::show(text("cardSet_alert9"));
    model()->seeAllCards();
}

}
