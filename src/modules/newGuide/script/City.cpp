#include "modules/newGuide/script/City.h"

#include "data/ModuleEvents.h"

namespace game::script {

namespace {

constexpr const char* navigationBar = "navition";
/// The picture within an entry of the bar.
constexpr Rectangle entryPicture{11, 18, 80, 80};

}

FindPlace cityButton(const char* key) {
    return [key] { return view<SceneModule>()->buttonByKey(key); };
}

DisplayObject* building(const char* key) {
    return view<SceneModule>()->getBuildByName(key);
}

Frame barEntry(Entry entry) {
    return {.place = [entry]() -> Place {
        const auto* const bar = dynamic_cast<List*>(view<SceneModule>()->childByName(navigationBar));
        return {bar->cellAt(entry), entryPicture};
    }};
}

Cue wentThere() {
    return on(view<SceneModule>, "TapNavition");
}

Cue sentThere() {
    return on([] { return view<SceneModule>()->owner(); }, ModuleEvents::GO_TO.name);
}

Cue celebrated() {
    return gone([]() -> DisplayObject* {
        const auto* const player = dynamic_cast<SceneUserInfoPanel*>(view<SceneModule>()->childByName("userPanel"));
        return player->levelUpPanel().get();
    });
}

void closeWindows() {
    ModuleManager::closeAllModule();
}

}
