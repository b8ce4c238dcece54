#pragma once

#include "engine/lists/List.h"
#include "modules/tower/TowerModel.h"

namespace game {

/// All floors of the tower, five on a page. The player climbs up and down in it with a finger.
class TowerFloorCanvas : public Control {
public:
    explicit TowerFloorCanvas(const TowerModel& model) : _model(model) {}

    /// Goes to the floor that is fought next.
    void setListItemPosition();

protected:
    void initialize() override;

private:
    const TowerModel& _model;
    Ref<List> _list;
};

}
