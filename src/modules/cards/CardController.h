/*
 * Connects the module's events to the card model: one starts loading, the other feeds in changed
 * cards.
 */
#pragma once

#include "core/Controller.h"
#include "core/Module.h"
#include "modules/cards/CardModel.h"

namespace game {

class CardController : public ControllerOf<View, CardModel> {
protected:
    void initialize() override {
        owner()->addEventListener("InitCard", model(), &CardModel::load);
        /* Each entry raises its own "UpdateCard". */
        owner()->addEventListener("UpdateCardInfo", this, [this](Event&, const Value& entries) {
            for (std::size_t i = 0; i < entries.size(); ++i)
                model()->updateCardCallback(entries[i]);
        });
    }
};

}
