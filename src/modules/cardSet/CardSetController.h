#pragma once

#include "modules/cardSet/BaseCardSetController.h"

namespace game {

/// The editor of the player's own decks. Asks for the current deck each time the editor is shown, and warns of a short
/// one when it goes.
class CardSetController : public BaseCardSetController {
protected:
    void initialize() override;

private:
    void onShown();
    void onGone();
};

}
