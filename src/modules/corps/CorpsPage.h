#pragma once

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/View.h"
#include "modules/corps/CorpsModel.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Base of the guild window's pages, as large as the window leaves room for. What a page asks for bubbles up to the
/// window; what comes of it the model tells.
class CorpsPage : public ViewOf<View, CorpsModel> {
public:
    static constexpr double WIDTH = GameConfig::winWidth - 60;
    static constexpr double HEIGHT = GameConfig::winHeight - 80;

protected:
    CorpsPage() { setSize(WIDTH, HEIGHT); }

    /// Over the window, with which it leaves. An answer that comes when the player has gone on opens nothing.
    void openPopUp(DisplayObject* popUp) {
        if (isOnStage())
            CustomPopUpManager::addDimmed(popUp, parent());
    }
    template <class Kind>
    void openPopUp(const Ref<Kind>& popUp) {
        openPopUp(static_cast<DisplayObject*>(popUp.get()));
    }
};

}
