#pragma once

#include "core/View.h"
#include "modules/payReward/PayRewardModel.h"
#include "ui/effects/Blink.h"

namespace game {

/// Shows the gift for the first recharge, with its most precious parts shining.
///
/// Events: "Collect" when the player wants it, "Close".
class PayRewardView : public ViewOf<View, PayRewardModel> {
public:
    PayRewardView() { setSize(700, 460); }
    Kind kind() const override { return Kind::Window; }

    void hideFirstPayView() { dispatchEventWith("Close"); }

protected:
    void initialize() override;

private:
    void addCards();
    void addItems();
    void addShine(const char* picture, const Rectangle& area);

    const Ref<Container> _shine = make<Container>();
    const Ref<Blink> _blink = make<Blink>(_shine, 0.5);
};

}
