/*
 * Passes the view's requests on to the model's services and has the view redrawn when the academy
 * has come. If there is a deck model, it saves the deck when one of the three deck requests is
 * made and loads it anew when that request ends.
 */
#include "modules/cardSchool/CardSchoolController.h"

#include "core/ModuleManager.h"

namespace game {

void CardSchoolController::initialize() {
    forward("addedToStage", "GET_CARD_COLLEGE");
    model()->addEventListener("getCardCollegeResult", view(), &CardSchoolView::onChange);
    // Comes before the `forward` calls below, so that `save` is registered for these events ahead
    // of the requests themselves.
    if (auto* const decks = static_cast<CardSetModel*>(ModuleManager::getModelByName("CardSet")))
        watchDeck(*decks);
    forward("putCardInRequest", "PUT_CARD_IN");
    forward("getSerListRequest", "GET_SER_LIST");
    forward("buildSetAndPutRequest", "BUILD_SET_AND_PUT");
    forward("getCollegeAwardInfoRequest", "GET_COLLEGE_AWARD_INFO");
    forward("getCollegeAwardRequest", "GET_COLLEGE_AWARD");
    forward("newCardSetUpRequest", "NEW_CARD_SET_UP");
}

void CardSchoolController::watchDeck(CardSetModel& deck) {
    // The server puts the cards into the deck as it knows it.
    for (const char* request : {"putCardInRequest", "buildSetAndPutRequest", "newCardSetUpRequest"})
        view()->addEventListener(request, &deck, &CardSetModel::save);
    for (const char* const event : {CardSchoolModel::REQUEST_GRANTED, CardSchoolModel::REQUEST_FAILED})
        model()->addEventListener(event, &deck, [&deck](CardSchoolModel::RequestEnd& end) {
            const bool isForDeck =
                end.service == "PUT_CARD_IN" || end.service == "BUILD_SET_AND_PUT" || end.service == "NEW_CARD_SET_UP";
            // An answered failure is a refusal. Without an answer it is open whether the deck was
            // changed, so it is loaded anew.
            const bool isRefused = end.type == CardSchoolModel::REQUEST_FAILED && end.isAnswered;
            if (isForDeck && !isRefused)
                deck.reload();
        });
}

}
