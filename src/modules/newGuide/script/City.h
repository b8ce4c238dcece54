#pragma once

#include "modules/newGuide/script/Screens.h"
#include "modules/newGuide/script/Step.h"
#include "modules/scene/SceneModule.h"
#include "ui/windows/Window.h"

/// The city, and what is common to all windows, as the script speaks of them.
namespace game::script {

/// A round button, by its navigation key.
FindPlace cityButton(const char* key);
/// By its navigation key, which is also that of its gate.
DisplayObject* building(const char* key);
enum Entry { CHARACTER, CARDS, TASKS, PETS };
/// An entry of the navigation bar.
Frame barEntry(Entry entry);

/// The player has tapped something in the city, and the city has opened what is behind it.
Cue wentThere();
/// A window has sent him there.
Cue sentThere();
/// A new level was celebrated, or there was none.
Cue celebrated();
/// The player has closed the list of what he received.
Cue rewardsSeen();
/// He has left the draw after a victory, and the question whether to tell his friends of one.
Cue cardsDrawn();
Cue shareDecided();

/// The chat, too, which the city opens above them, and the hints after a lost battle. The player leaves his room.
void closeWindows();

/// A tab of a feature's window, which may have been left on another one; and the button that leads there.
template <class Feature>
Action openTab(int index) {
    return [index] { view<Feature>()->setTabIndex(index); };
}
template <class Feature>
FindPlace tabButton(std::size_t index) {
    return [index]() -> DisplayObject* {
        const TabBar* const tabs = view<Feature>()->tabBar();
        return tabs && index < tabs->childCount() ? tabs->button(index) : nullptr;
    };
}
/// The way out of a feature's window, and that the player has taken it.
template <class Feature>
Frame closeButton() {
    return leavingBy(in<Feature>(&Window::closeButton));
}
template <class Feature>
Cue closed() {
    return on(view<Feature>, "Close");
}

}
