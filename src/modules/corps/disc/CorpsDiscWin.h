#pragma once

#include "modules/corps/CorpsPage.h"
#include "modules/corps/disc/CorpsDiscItemRenderer.h"
#include "ui/windows/Shield.h"

namespace game {

/// A wheel of rewards, on which members spend what they have contributed.
///
/// Events, bubbling: "familyDayChooseRequest" with {choose_type}, the number of draws; "familyGetDaysRequest" after the
/// player has seen what he won; "openTechsRequest" when he wants to contribute more.
class CorpsDiscWin : public CorpsPage {
public:
    static constexpr int SLOTS = 8;

    void setData(const Ref<CorpsDiscReply>& data);

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    using Award = Ref<CorpsDiscAwardVO>;

    void addWheel();
    void addInfo();
    void addDraws();
    void setDrawing(bool isDrawing);

    void onDrawn(const Ref<CorpsDrawReply>& reply);
    /// Moves the light one slot on, slower with every round, until it reaches the slot that has won.
    void step();
    /// Lights the ray to a slot from 1 to 8 alone; to none for 0.
    void shine(int slot);
    void stop();
    void finish();
    void showAwards();

    std::array<Ref<CorpsDiscItemRenderer>, SLOTS> _slots;
    std::array<Ref<Image>, SLOTS> _shines;
    Ref<CustomLabel> _lblCount;
    Ref<CustomLabel> _lblPoints;
    Ref<CustomLabel> _lblPriceOne;
    Ref<CustomLabel> _lblPriceTen;
    Ref<CustomButton> _btnOne;
    Ref<CustomButton> _btnTen;

    /// While the light runs.
    const Ref<Shield> _shield = make<Shield>();
    const Ref<Timer> _timer = make<Timer>(Callback<>(this, &CorpsDiscWin::step), 25);
    Ref<DelayedCall> _settling;
    /// Where the light is, from 0, and how often it has gone round.
    int _light = 0;
    int _rounds = 0;
    int _winner = 0;
    /// One for each slot that was hit. They are shown once.
    std::vector<Award> _awards;
};

}
