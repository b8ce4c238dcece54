#pragma once

#include "ui/effects/Blink.h"
#include "ui/rewards/TapCell.h"

namespace game {

/// A box for one card, which a hint asks for while there is none. Its data is a `CardItemData`.
///
/// Events: "Tap" when the player taps the card.
class DropCardToBoxItemRenderer : public BaseListItemRenderer {
public:
    DropCardToBoxItemRenderer();

    void setText(std::string text);
    void setTextFormat(const Ref<TextFormat>& format);
    /// Lets the hint blink until a card comes.
    void setFlash(bool flash);

protected:
    void initialize() override;
    void commitData() override;

private:
    void placeText();

    const Ref<CustomLabel> _lblText = make<CustomLabel>();
    const Ref<Blink> _blink = make<Blink>(_lblText, 0.8);
    Ref<TapCardItemRenderer> _cardItemRenderer;
};

}
