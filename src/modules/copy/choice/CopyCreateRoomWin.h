#pragma once

#include "data/records/World.h"
#include "engine/lists/List.h"
#include "modules/copy/choice/CopyDropRender.h"
#include "ui/windows/Window.h"

namespace game {

/// Shows all dungeons and what they give, to choose one for a room. The choice is kept from one time to the next; at
/// first it is the one that suits the player's level.
///
/// Events: "openCopyRoomWin" with the id of the chosen dungeon; "closeCopyCreateRoomWin".
class CopyCreateRoomWin : public Window {
public:
    CopyCreateRoomWin() : Window("copy") {}
    /// The last dungeon made for the player's level; null below the first.
    static Ref<CopyData> suitableCopy();

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    void addDungeons();
    void addDescription();
    void selectSuitable();
    void showCopy();
    void onConfirm();
    Ref<CopyData> chosen() const { return _list->selectedItem().as<CopyData>(); }

    Ref<List> _list;
    Ref<CustomLabel> _level;
    Ref<CustomLabel> _size;
    Ref<CustomLabel> _desc;
    Ref<CopyDropRender> _drops;
};

}
