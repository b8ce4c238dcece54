#pragma once

#include "core/Controller.h"
#include "modules/cardSet/CardSetModel.h"
#include "modules/cardSet/CardSetView.h"

namespace game {

/// Asks for the current deck each time the editor is shown, and warns of a short one when it goes.
class CardSetController : public ControllerOf<CardSetView, CardSetModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onGone();
};

}
