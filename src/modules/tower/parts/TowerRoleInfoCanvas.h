#pragma once

#include "modules/tower/TowerModel.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The deck and the means with which the player climbs.
///
/// Events, bubbling: "startFightRequest" with {floor_id}, "buyTicketRequest".
class TowerRoleInfoCanvas : public Control {
public:
    explicit TowerRoleInfoCanvas(const TowerModel& model) : _model(model) { setSize(892, 196); }

    void fillAllRoleInfoData() { invalidate(Invalid::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    /// A caption, and the value behind it.
    Ref<CustomLabel> addLine(const char* caption, double x, double y);
    Ref<CustomButton> addButton(const char* style, const char* caption, double x, double y, Callback<> onTap);
    void showDeck();
    void begin();
    void fight();

    const TowerModel& _model;
    Ref<CustomLabel> _deck;
    Ref<CustomLabel> _rating;
    Ref<CustomLabel> _tokens;
    Ref<CustomLabel> _tickets;
    Ref<CustomLabel> _attempts;
    Ref<CustomButton> _btnBegin;
};

}
