/*
 * Declares the control that shows a single leaderboard and redraws itself after setData().
 */
#pragma once

#include "engine/lists/List.h"
#include "modules/rank/RankRecords.h"
#include "ui/text/SlidingLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// One leaderboard, and below it where the player stands.
class RankCanvas : public Control {
public:
    RankCanvas() { setSize(680, 550); }
    void setData(const Ref<WorldRankingVO>& ranking, const Ref<RankingDataVO>& data);

protected:
    void initialize() override;
    void draw() override;

private:
    void addOwnPlace();
    void showTitles();
    void showRows();
    void showOwnPlace();
    std::string columnTitle(std::size_t column) const;

    // Set together with _data. Null until the first setData(), and draw() does nothing until then.
    Ref<WorldRankingVO> _ranking;
    Ref<RankingDataVO> _data;
    Ref<Image> _title;
    // Column titles, filled by the same index as item_type and the places in showTitles().
    std::array<Ref<CustomLabel>, 4> _columns;
    Ref<List> _rows;
    Ref<Panel> _ownPlace;
    Ref<CustomLabel> _myRank;
    Ref<CustomLabel> _thirdTitle;
    Ref<SlidingLabel> _third;
    Ref<CustomLabel> _fourth;
};

}
