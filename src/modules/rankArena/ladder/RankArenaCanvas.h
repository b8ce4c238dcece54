#pragma once

#include "engine/lists/List.h"
#include "modules/rankArena/RankArenaModel.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomFlag.h"

namespace game {

/// The ladder: the player's place and what it brings, and whom he can challenge.
///
/// Events, bubbling: those of its rows; "buyChallenge" and "openRankArenaShop"; "openReports", "openRules" and
/// "openDefence" from the buttons that lead there.
class RankArenaCanvas : public Control {
public:
    explicit RankArenaCanvas(const RankArenaModel& model) : _model(model) {}

    /// The ladder is another one. The player sees his own place.
    void showLadder();
    /// His challenges or reports have changed.
    void showAthletics();
    /// Another challenge is being bought: the next one has a new price.
    void awaitPrice() { _btnBuyChallenge->setVisible(false); }

protected:
    void initialize() override;

private:
    void addHeader();
    void addList();
    void addFooter();
    Ref<CustomButton> addButton(const char* style, double x, double y, const char* event,
                                const std::string& label = {});
    Ref<CustomLabel> addLabel(double x, double y, const std::string& text = {});

    const RankArenaModel& _model;
    Ref<List> _list;
    Ref<CustomFlag> _newReports;
    Ref<CustomLabel> _rank;
    Ref<CustomLabel> _attempts;
    Ref<CustomButton> _btnBuyChallenge;
    Ref<CustomLabel> _income;
};

}
