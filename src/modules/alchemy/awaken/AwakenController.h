/*
 * Declares the link between the awakening view and its model, whose handlers react to the events
 * of both.
 */
#pragma once

#include "core/Controller.h"
#include "modules/alchemy/awaken/AwakenView.h"

namespace game {

class AwakenController : public ControllerOf<AwakenView, AwakenModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onMainCard(const Ref<CardItemData>& card);
    void onAwakened(int cardId);
    void onCardMissing(const Ref<CardItemData>& card);
    void onRequestFailed(ServerModel::RequestEnd& request);
    /* Usable only after the view's initialize() has created the canvas, as it dereferences that
       pointer. */
    AwakenCardMaterialCanvas& boxes() const { return *view()->materialCanvas(); }
};

}
