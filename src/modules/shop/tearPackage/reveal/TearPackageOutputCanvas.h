#pragma once

#include "modules/shop/tearPackage/reveal/TearCanvas.h"
#include "modules/shop/tearPackage/reveal/TearPackageMC.h"
#include "modules/shop/tearPackage/reveal/TearPackageOutputNewCanvas.h"

namespace game {

/// Tears one pack and shows its cards. The same pack can then be bought again, for silver or garnets.
///
/// Event, besides: "onBuyPackageAgain" with the request, which bubbles.
class TearPackageOutputCanvas : public TearCanvas {
public:
    using TearCanvas::TearCanvas;

    /// The cards are `CardData`.
    void showTearEffect(const Value& cards);
    void setBuyButtonEnable(bool enable) override;
    void resetEffect() override;

protected:
    void initialize() override;
    void commitPrices() override;
    drawnCards::Cards cardsToShare() const override { return _arrCards; }

private:
    void buyAgain(int currency);
    void tear();
    void createCardsByEffect();

    drawnCards::Cards _arrCards;
    Price _gold;
    Price _silver;
    const Ref<TearPackageOutputNewCanvas> _tearPackageOutputNewCanvas = make<TearPackageOutputNewCanvas>();
    Ref<TearPackageMC> _pack;
    Ref<DelayedCall> _start;
};

}
