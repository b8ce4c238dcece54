#include "modules/cardSchool/CardSchoolController.h"

#include "core/ModuleManager.h"
#include "modules/cardSet/CardSetModel.h"

namespace game {

void CardSchoolController::initialize() {
    view()->addEventListener("addedToStage", this, [this] { model()->request("GET_CARD_COLLEGE"); });
    model()->addEventListener("getCardCollegeResult", view(), &CardSchoolView::onChange);
    // The server puts the cards into the deck as it knows it.
    view()->addEventListener("putCardInRequest", this, [] {
        if (auto* const decks = static_cast<CardSetModel*>(ModuleManager::getModelByName("CardSet")))
            decks->save();
    });
    forward("putCardInRequest", "PUT_CARD_IN");
    forward("getSerListRequest", "GET_SER_LIST");
    forward("buildSetAndPutRequest", "BUILD_SET_AND_PUT");
    forward("getCollegeAwardInfoRequest", "GET_COLLEGE_AWARD_INFO");
    forward("getCollegeAwardRequest", "GET_COLLEGE_AWARD");
    forward("newCardSetUpRequest", "NEW_CARD_SET_UP");
}

}
