/*
 * Shows the dissolve window and, after the success effect, an alert with the experience gained.
 */
#include "modules/alchemy/decompose/DecomposeView.h"

#include "core/ResourceManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void DecomposeView::initialize() {
    // The window reads the model while it initializes, so it gets it first.
    _decomposeWin->settle(model());
    addChild(_decomposeWin);
}

void DecomposeView::createDecomposeMC(int exp) {
    playEffect("fenjie", {this, [exp] { CustomAlert::show(text("smelt_huodejingyan", exp)); }});
}

}
