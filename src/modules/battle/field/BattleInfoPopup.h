#pragma once

#include "engine/display/StageTap.h"
#include "engine/lists/List.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Base of the boxes that tell about a hero or a pet, beside whom they open. A tap anywhere else closes them.
class BattleInfoPopup : public BaseAlert {
public:
    void close();

protected:
    BattleInfoPopup() = default;
    /// On the stage. What is open moves there; no part of it is cut off below.
    void openAt(Point place);

    void initialize() override;
    void onRemovedFromStage() override;
    Ref<CustomLabel> addLabel(int size, double x, std::uint32_t color = 0xFFFFFF, bool isBold = true);
    Ref<Image> addLine();
    /// Puts the part in the middle, below what ends at `bottom`, and gives where it ends itself.
    double centerBelow(Control& part, double bottom);
    /// Shows the list of {sT_id} below what ends at `bottom`, if there is any, and takes the height that is needed.
    void showStatuses(const Value& statuses, double bottom);

private:
    const Ref<StageTap> _tapBeside = make<StageTap>(Callback<>(this, &BattleInfoPopup::close), this);
    Ref<Image> _line;
    Ref<CustomLabel> _caption;
    Ref<List> _statuses;
};

}
