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
    view()->addEventListener("addedToStage", this, &CardSetController::onShown);
    view()->addEventListener("removedFromStage", this, &CardSetController::onGone);
    view()->addEventListener("AddCard", model(), &CardSetModel::addCardToKit);
    view()->addEventListener("RemoveCard", model(), &CardSetModel::removeCardFromKit);
    view()->addEventListener("OperateCard", this,
                             [this](Event&, const Value& step) { model()->operateCard(step["operateType"].text()); });
    forward("OpenKitList", "openKitList");
    forward("SaveCard", "addCard");
    forward("CreateKit", "createNewKit");
    forward("DeleteKit", "deleteKit");
    forward("ChangeKit", "changeKit");
    forward("AutoChooseCard", "autoChooseCard");
    model()->request("openCard");
    model()->request("openKitList");
}

void CardSetController::onShown() {
    model()->request("openCard", Value::dictionary({{"str", md5(DataManager::ownedCards.md5String())}}));
    model()->pickCardSet(view()->pickFilter());
    if (std::exchange(FeatureLinks::current().isDeckListOpening, false))
        view()->onOpenKitList();
}

void CardSetController::onGone() {
    if (DataManager::userData->level >= warningLevel && model()->currentKit() &&
        model()->kitCardNum() < model()->lowerLimitNum())
        CustomAlert::show(text("cardSet_alert9"));
    model()->seeAllCards();
}

}
