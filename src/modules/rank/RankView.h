#pragma once

#include "engine/lists/List.h"
#include "modules/rank/RankCanvas.h"
#include "ui/windows/Window.h"

namespace game {

/// The leaderboards' names in a column, and the chosen one beside it.
class RankView : public Window {
public:
    RankView() : Window("rank") {}
    /// Begins again with the first.
    void setRankings(const Ref<WorldRankInfoVO>& rankings);

protected:
    void initialize() override;

private:
    void showSelected();

    Ref<WorldRankInfoVO> _rankings;
    Ref<List> _names;
    Ref<RankCanvas> _ranking;
};

}
