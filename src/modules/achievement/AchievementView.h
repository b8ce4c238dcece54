#pragma once

#include "engine/lists/List.h"
#include "modules/achievement/AchievementRecords.h"
#include "modules/achievement/parts/UnfoldList.h"
#include "ui/windows/Window.h"

namespace game {

/// The classes on the left, the achievements of the chosen one on the right.
///
/// Events: "getAward" with the achievement whose reward is claimed, which bubbles up from its row.
class AchievementView : public Window {
public:
    AchievementView() : Window("achievement") {}

    /// The chosen class stays chosen; if it has gone, the first one is.
    void setData(const std::vector<Ref<AchieveClassInfoVO>>& classes);

protected:
    void initialize() override;

private:
    void onClassChosen();

    Ref<List> _classes;
    Ref<UnfoldList> _entries;
    /// The class that is shown.
    int _classId = 0;
};

}
