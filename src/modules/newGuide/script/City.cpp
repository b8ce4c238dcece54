/*
 * Finds things in the city for the script to point at, and tells when the player has left a window
 * or popup. Lookups go through the scene's view each time they are asked. Cues built on gone()
 * also hold when their object was never made, so a step is not stuck waiting for a popup that did
 * not come.
 */
#include "modules/newGuide/script/City.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "core/SharedObjects.h"
#include "data/ModuleEvents.h"
#include "modules/copy/CopyModule.h"
#include "modules/rooms/RoomsView.h"
#include "modules/scene/SceneNavitionItemRenderer.h"
#include "ui/alerts/SharePopup.h"
#include "ui/hud/ScrollTip.h"
#include "ui/rewards/RewardListTip.h"

namespace game::script {

namespace {

constexpr const char* navigationBar = "navition";
/// The picture within the bar's first entry.
constexpr Rectangle entryPicture{11, 18, 80, 80};

}

// Only the pointer to the key is kept for later lookups, so it must outlive the returned function;
// a string literal does.
FindPlace cityButton(const char* key) {
    return [key] { return view<SceneModule>()->buttonByKey(key); };
}

DisplayObject* building(const char* key) {
    return view<SceneModule>()->getBuildByName(key);
}

Frame barEntry(Entry entry) {
    return {.place = [entry]() -> Place {
        // Not the entry itself, which does not exist while the bar is scrolled away from it.
        Rectangle picture = entryPicture;
        // Entries stand side by side at equal widths, so the enum's order must match the bar's.
        // PETS is 3: with entries 100 wide its picture starts at 11 + 3 * 100 = 311.
        picture.x += static_cast<int>(entry) * SceneNavitionItemRenderer::WIDTH;
        return {view<SceneModule>()->childByName(navigationBar), picture};
    }};
}

Cue wentThere() {
    return on(view<SceneModule>, "TapNavition");
}

Cue sentThere() {
    // The event is listened for on the view's owner, not on the view itself as in wentThere().
    return on([] { return view<SceneModule>()->owner(); }, ModuleEvents::GO_TO.name);
}

Cue celebrated() {
    return gone([]() -> DisplayObject* {
        const auto* const player = dynamic_cast<SceneUserInfoPanel*>(view<SceneModule>()->childByName("userPanel"));
        return player->levelUpPanel().get();
    });
}

Cue rewardsSeen() {
    return gone(&RewardListTip::shown);
}

Cue cardsDrawn() {
    return gone([]() -> DisplayObject* { return view<CopyModule>()->drawCardsWin.get(); });
}

Cue shareDecided() {
    return gone([]() -> DisplayObject* { return SharedObjects::find<SharePopup>(); });
}

void closeWindows() {
    // A room goes on without its screen, and others would wait there for the player.
    auto* const rooms = dynamic_cast<RoomsView*>(ModuleManager::showingFullWindow());
    // The cast gives null when another window, or none, is showing. The room has to be closed
    // before closeAllModule(), while its view is still the one on display.
    if (rooms && rooms->model()->room()->isEntered())
        rooms->dispatchEventWith("closeRoom");
    ModuleManager::closeAllModule();
    CustomPopUpManager::removePopUpsOf(LayerManager::chat());
    ScrollTip::instance().hide();
}

}
