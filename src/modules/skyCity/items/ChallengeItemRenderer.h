#pragma once

#include "engine/lists/List.h"
#include "modules/skyCity/SkyCityRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A floor: who defends it, and what it gives.
///
/// Event: "GoChallenge", bubbling, with the `SkyLevelData`.
class ChallengeItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 936;
    static constexpr double HEIGHT = 235;

    ChallengeItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<List> addList(const Rectangle& area, double gap, List::CellFactory factory);

    Ref<List> _cards;
    Ref<List> _awards;
    Ref<CustomButton> _btnFight;
    Ref<CustomLabel> _name;
};

}
