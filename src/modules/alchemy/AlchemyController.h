#pragma once

#include "core/Controller.h"
#include "modules/alchemy/AlchemyModel.h"
#include "modules/alchemy/AlchemyView.h"

namespace game {

/// Joins the tabs' models with their views, and asks at each showing whether there is a luck shop.
class AlchemyController : public ControllerOf<AlchemyView, AlchemyModel> {
protected:
    void initialize() override;

private:
    void onLuckShopAnswer(const Value& reply);
};

}
