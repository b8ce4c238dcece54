#pragma once

#include "engine/lists/List.h"
#include "modules/shop/tearPackage/reveal/TearCanvas.h"
#include "modules/shop/tearPackage/reveal/TearPackageMC.h"

namespace game {

/// Fans out ten packs and tears them together, then shows the cards that its list is given. A tap on one shows its tip.
///
/// Events, besides: "TearTenEffectComplete" when the packs are torn, and "TearTenPackageAgain" with the request. Both
/// bubble.
class TearTenPackagesCanvas : public TearCanvas {
public:
    using TearCanvas::TearCanvas;

    List* lstCards() const { return _lstCards.get(); }
    void showPackageEffect();
    /// The packs open now.
    bool isTearing() const { return _isTearing; }
    void setBuyButtonEnable(bool enable) override;
    void resetEffect() override;

protected:
    void initialize() override;
    void commitPrices() override { _price.show(_packageData->tearTenPrice); }
    /// The first row.
    drawnCards::Cards cardsToShare() const override;

private:
    static constexpr std::size_t CARDS_IN_ROW = 6;

    void fanOut();
    void showTearEffect();
    void onTorn();
    void buyAgain();

    const Ref<List> _lstCards = make<List>();
    Price _price;
    std::vector<Ref<TearPackageMC>> _allMcPackage;
    std::vector<Ref<Tween>> _moves;
    Ref<DelayedCall> _delayCall;
    bool _isTearing = false;
};

}
