/*
 * Declares the handlers of the evolution tab, with a helper for requests that carry just a card
 * id.
 */
#pragma once

#include "core/Controller.h"
#include "modules/alchemy/evolution/EvolutionView.h"

namespace game {

class EvolutionController : public ControllerOf<EvolutionView, EvolutionModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onPool();
    void onEffectComplete();
    void requestFor(const char* service, int cardId) {
        model()->request(service, Value::dictionary({{"cid", cardId}}));
    }
};

}
