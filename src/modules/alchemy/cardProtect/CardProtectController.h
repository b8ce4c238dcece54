#pragma once

#include "core/Controller.h"
#include "modules/alchemy/cardProtect/CardProtectView.h"
#include "modules/alchemy/evolution/EvolutionModel.h"

namespace game {

/// Begins with the server's locks at each showing, and sends what the player has made of them at its end.
class CardProtectController : public ControllerOf<CardProtectView, CardProtectModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onLocksKnown();
    void onGone();

    Ref<EvolutionModel> _evolutionModel;
    /// The server takes all locks at once. Without its own list to begin with, the player would undo them.
    bool _isListCurrent = false;
};

}
