#pragma once

#include "engine/lists/ScrollContainer.h"
#include "modules/achievement/parts/AchUnfoldListItemRenderer.h"

namespace game {

/// Achievements below one another, of which a tap unfolds one. Some empty places after them promise more.
class UnfoldList : public ScrollContainer {
public:
    static constexpr double HEIGHT = 540;

    UnfoldList();
    /// Other entries are folded at first.
    void setEntries(const std::vector<Ref<AchieveInfoVO>>& entries);

private:
    void addRow(const Ref<AchieveInfoVO>& entry);
    void onTapped(AchUnfoldListItemRenderer* row);
    void showWhole(const AchUnfoldListItemRenderer& row);

    Ref<AchUnfoldListItemRenderer> _unfolded;
};

}
