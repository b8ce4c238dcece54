#pragma once

#include "core/Controller.h"
#include "modules/alchemy/AlchemyModel.h"
#include "modules/alchemy/AlchemyView.h"

namespace game {

/// Joins the tabs' models with their views, and asks at each showing whether there is a luck shop.
class AlchemyController : public ControllerOf<AlchemyView, AlchemyModel> {
public:
    void dispose() override;

protected:
    void initialize() override;

private:
    template <std::derived_from<Controller> Kind>
    void join(const Ref<View>& view, const Ref<Model>& model) {
        _tabControllers.push_back(make<Kind>());
        view->settle(model.get());
        _tabControllers.back()->settle(view.get(), model.get());
    }
    void onLuckShopAnswer(const Value& reply);

    std::vector<Ref<Controller>> _tabControllers;
};

}
