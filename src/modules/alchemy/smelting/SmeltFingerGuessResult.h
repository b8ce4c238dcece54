#pragma once

#include "modules/alchemy/smelting/MeltingVO.h"
#include "ui/rewards/TapCell.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Panel.h"
#include "ui/windows/Popup.h"

namespace game {

/// What the seller says to the result, what the player has paid and the card that he has got.
///
/// Events: "closeGuessResult" when the player has seen it.
class SmeltFingerGuessResult : public Popup {
public:
    SmeltFingerGuessResult() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }

    void setData(int flag, const Ref<MeltingVO>& offer);

protected:
    void initialize() override;
    void draw() override;

private:
    int _flag = FingerGuessVO::Won;
    Ref<MeltingVO> _offer;
    Ref<CustomLabel> _lblWords;
    Ref<Panel> _panel;
    Ref<AddImageLabel> _lblAmount;
    Ref<TapCardItemRenderer> _card;
    Ref<Image> _header;
};

}
