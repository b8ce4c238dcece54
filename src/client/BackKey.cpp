#include "client/BackKey.h"

#include "core/CustomPopUpManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/windows/Popup.h"
#include "ui/windows/Shield.h"

#include <ranges>

namespace game {

namespace {

bool isReachable(Stage& stage, const Control& control) {
    const DisplayObject* const touched =
        stage.hitTest(control.localToGlobal({control.width() / 2, control.height() / 2}));
    return touched && (touched == &control || control.contains(touched));
}

/// Buttons that leave something as it was, and those that lead out of a battle's result and of a replay.
constexpr std::array<std::string_view, 3> waysOut = {CustomAlert::CANCEL_LABEL, "exitBattle", "exitReport"};

bool isWayOut(const CustomButton& button) {
    return button.isEnabled() &&
           (button.style() == CustomButton::CLOSE || std::ranges::find(waysOut, button.name()) != waysOut.end());
}

/// Topmost first.
bool leaveWithin(Stage& stage, const Container& parent) {
    for (const Ref<DisplayObject>& child : parent.children() | std::views::reverse) {
        if (dynamic_cast<const Shield*>(child.get()))
            return true;
        const Ref<CustomButton> button(dynamic_cast<CustomButton*>(child.get()));
        if (button && isWayOut(*button) && isReachable(stage, *button)) {
            button->dispatchEventWith("triggered");
            return true;
        }
        const auto* const container = dynamic_cast<Container*>(child.get());
        if (container && leaveWithin(stage, *container))
            return true;
        // Questions often have no close button, but an answer that leaves everything as it was.
        const Ref<Popup> popup(dynamic_cast<Popup*>(child.get()));
        if (popup && CustomPopUpManager::isPopUp(popup.get()) && isReachable(stage, *popup) && popup->leave())
            return true;
    }
    return false;
}

}

bool goBack(Stage& stage) {
    Event back("back");
    stage.dispatchEvent(back);
    return back.isDefaultPrevented() || leaveWithin(stage, stage);
}

}
