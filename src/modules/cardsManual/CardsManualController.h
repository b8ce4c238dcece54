/*
 * Ties the card manual's view to its model: choices in the view become requests, and answers come
 * back to the view. Before the first answer the model names its default category, so opening
 * always has something to ask for.
 */
#pragma once

#include "core/Controller.h"
#include "modules/cardsManual/CardsManualModel.h"
#include "modules/cardsManual/CardsManualView.h"

namespace game {

/// Loads the category that was shown last each time the manual is opened.
class CardsManualController : public ControllerOf<CardsManualView, CardsManualModel> {
protected:
    void initialize() override {
        view()->addEventListener("addedToStage", this, [this] {
            model()->request("open_collection_card", Value::dictionary({{"rid", model()->category()}}));
        });
        forward("openCollectionCardRequest", "open_collection_card");
        model()->addEventListener("openCollectionCardResult", view(), &CardsManualView::showCards);
        // After a failure the pickers may stand on a category whose cards are not shown; this sets
        // them back.
        model()->addEventListener(CardsManualModel::REQUEST_FAILED, view(), &CardsManualView::chooseShown);
    }
};

}
