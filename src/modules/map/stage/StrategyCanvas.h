#pragma once

#include "engine/lists/List.h"
#include "modules/map/MapRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"
#include "ui/windows/Panel.h"

namespace game {

/// A stored battle of another player, with a button that plays it.
class StrategyButton : public BaseListItemRenderer {
public:
    StrategyButton() { setSize(484, 60); }

protected:
    void initialize() override;
    void commitData() override;

private:
    void play();

    Ref<Image> _class;
    Ref<CustomLabel> _name;
    Ref<CustomLabel> _level;
};

/// How other players have beaten a stage.
class StrategyCanvas : public Panel {
public:
    StrategyCanvas() : Panel(PANEL_TWO) {}
    void setData(const FightReportVO& reports) { _reports->setItems(reports.recent); }

protected:
    void initialize() override;

private:
    const Ref<Collection> _reports = make<Collection>();
};

}
