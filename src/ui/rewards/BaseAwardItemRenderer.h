#pragma once

#include "data/records/Awards.h"
#include "ui/rewards/TapCell.h"

namespace game {

/// One reward of a table of rewards: a card, an item, a pet or a currency, with its amount. A tap shows the tip that
/// fits. Features change what is drawn and what a tap does.
class BaseAwardItemRenderer : public BaseListItemRenderer {
public:
    BaseAwardItemRenderer();

    /// The reward; made by field name from anything that is none.
    Ref<BaseAwardData> dataVO() const;

protected:
    void initialize() override;
    void commitData() override;
    virtual void onClickCardHandler();
    virtual void onClickItemHandler();
    virtual void onClickPetHandler();
    /// Whether the touch that ends now may be a tap; after a scroll it is none.
    bool isTapped() const { return touchId() >= 0; }

    Ref<Image> _imgGrayBg;
    Ref<TapCardItemRenderer> card;
    Ref<Image> _imgBg;
    Ref<TapItemItemRenderer> item;
    Ref<TapPetItemRenderer> _pet;
    Ref<Image> base;
    Ref<CustomLabel> _lblTips;

private:
    void showOnly(const DisplayObject* part);
};

}
