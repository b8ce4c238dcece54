#pragma once

#include "core/View.h"
#include "modules/shop/creditsExchange/CreditsExchangeModel.h"
#include "modules/shop/creditsExchange/MainSlotCanvas.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The player's points, and a machine that turns them into cards.
///
/// Events: "ClickExchange" when the player draws, "Shown" when the card drawn comes out of the machine.
class CreditsExchangeView : public View {
public:
    CreditsExchangeView() { setSize(935, 572); }

    /// Shows the numbers as they are now.
    void update(const CreditsExchangeModel& model);
    void showDraw(const CreditsExchangeModel& model, int card);
    /// The next draw may begin.
    void onHideSolt();
    /// Ends a draw under way. The player is told what it was.
    void removeAll();

protected:
    void initialize() override;

private:
    void addTexts();
    void addPriceTag();
    void onStartExchange();
    void showEvolutionSuccEffect();

    const Ref<MainSlotCanvas> _machine = make<MainSlotCanvas>();
    Ref<CustomLabel> _lblPoints;
    Ref<CustomLabel> _lblCaption;
    const Ref<Container> _priceTag = make<Container>();
    Ref<CustomLabel> _lblPrice;
    const Ref<Tween> _sway = make<Tween>(_priceTag, 0.5);
    Ref<Image> _imgRemain;
    Ref<CustomLabel> _lblRemain;
    /// Until the player sees it.
    int _drawnCard = 0;
};

}
