/*
 * Ties the restoring tab to its model, with handlers for a showing, a new card and a restored
 * card.
 */
#pragma once

#include "core/Controller.h"
#include "modules/alchemy/akReduction/AkReductionView.h"

namespace game {

class AkReductionController : public ControllerOf<AkReductionView, AkReductionModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onCard(const Ref<CardItemData>& card);
    void onRestored(int cardId);
    AkReductionCardMaterialCanvas& box() const { return *view()->materialCanvas(); }
};

}
