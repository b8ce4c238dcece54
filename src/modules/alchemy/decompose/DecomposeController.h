/*
 * Declares the handlers between the dissolve tab's view and its model.
 */
#pragma once

#include "core/Controller.h"
#include "modules/alchemy/decompose/DecomposeView.h"

namespace game {

class DecomposeController : public ControllerOf<DecomposeView, DecomposeModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onPool(int pool);
    void onSlotsChanged();
    void onDecompose();
    void decompose();
    /* The canvas is made when the window initializes, so this must not be called before. */
    DecomposeCardsCanvas& slots() const { return *view()->decomposeWin()->decomposeCardsCanvas(); }
};

}
