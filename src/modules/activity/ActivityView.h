#pragma once

#include "modules/activities/ActivityPage.h"
#include "modules/activity/CodeForm.h"
#include "modules/activity/EventBoard.h"

namespace game {

/// Shows what the hub was told of an event, or the form for exchange codes.
///
/// Event: "exchangeActiveNumEvent" with the code that the player has typed.
class ActivityView : public ActivityPage {
public:
    void setSelectedData(const Value& event) override;

protected:
    void initialize() override;

private:
    /// Beside a narrow table there is room for it.
    Ref<Image> _panel;
    const Ref<EventBoard> _event = make<EventBoard>();
    const Ref<CodeForm> _codeForm = make<CodeForm>();
};

}
