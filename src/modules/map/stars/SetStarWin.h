#pragma once

#include "engine/lists/List.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Window.h"

namespace game {

/// Cards for the stars of the campaign, chapter by chapter.
///
/// Events: "exchange" with {map_id, cid} when the player has agreed; "Close".
class SetStarWin : public Window {
public:
    SetStarWin() : Window("collect", WINDOW2) {}

    /// A list of `MapChangeListVO`, which the window follows.
    void setData(const Ref<Collection>& chapters);

protected:
    void initialize() override;
    void draw() override;
    void onClose() override;

private:
    void ask(const Value& card);
    void showStars();

    Ref<Collection> _chapters;
    Ref<List> _list;
    Ref<CustomLabel> _starCount;
};

}
