#pragma once

#include "modules/alchemy/smelting/MeltingVO.h"
#include "ui/controls/CustomButton.h"
#include "ui/rewards/TapCell.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// A place of the luck shop. It is locked until there was an offer.
///
/// Events: "ClickToTellTheRule" with the offer for which the player wants to haggle.
class SmeltWinItemRender : public Panel {
public:
    static constexpr double cellWidth = 171;

    explicit SmeltWinItemRender(int index);
    void setData(const Ref<MeltingVO>& offer);

protected:
    void initialize() override;

private:
    const int _index;
    Ref<MeltingVO> _offer;
    Ref<Image> _imgLock;
    Ref<CustomLabel> _lblLevel;
    Ref<TapCardItemRenderer> _cardItemRenderer;
    Ref<CustomLabel> _lblCost;
    Ref<AddImageLabel> _lblPrice;
    Ref<CustomButton> _btnStart;
};

}
