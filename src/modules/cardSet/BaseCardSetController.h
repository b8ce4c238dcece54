#pragma once

#include "core/Controller.h"
#include "modules/cardSet/CardSetModel.h"
#include "modules/cardSet/CardSetView.h"

namespace game {

/// Has the model do what the player does in a deck editor.
class BaseCardSetController : public ControllerOf<CardSetView, CardSetModel> {
protected:
    void initialize() override;
};

}
