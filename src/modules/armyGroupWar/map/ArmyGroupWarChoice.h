#pragma once

#include "engine/display/SlicedImage.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Counts the seconds in which the player can choose a city. When they have run out, the server chooses.
///
/// Event: "complete" then.
class ArmyGroupWarChoice : public Control {
public:
    ArmyGroupWarChoice();

    /// The player who has just won is told that his city is safe meanwhile.
    void start(int seconds, bool isProtected);
    void stop();
    /// Hides the choice until the next second.
    void hide() { setVisible(false); }

protected:
    void initialize() override;

private:
    void tick();

    int _seconds = 0;
    bool _isProtected = false;
    const Ref<Timer> _timer = make<Timer>(Callback<>(this, &ArmyGroupWarChoice::tick), 1000);
    Ref<SlicedImage> _imgInfoRight;
    Ref<CustomLabel> _label;
};

}
