#pragma once

#include "data/records/Awards.h"
#include "ui/rewards/TapCell.h"

namespace game {

/// One reward of a table of rewards: a card, an item, a pet or a currency, with its amount. A tap shows the tip that
/// fits. Features change what is drawn and what a tap does: one whose rewards are other records replaces `commitData`
/// and calls what fits of `showCard` to `showPicture`, then `showCount`.
class BaseAwardItemRenderer : public BaseListItemRenderer {
public:
    BaseAwardItemRenderer();

    /// The reward; made by field name from anything that is none.
    Ref<BaseAwardData> dataVO() const;

protected:
    void initialize() override;
    void commitData() override;
    /// Of the four only the one that was called last is seen.
    void showCard(const Value& data);
    void showItem(const Value& data);
    void showPet(const Value& data);
    void showPicture(Ref<Texture> picture);
    void showCount(const std::string& text);
    /// How an amount is written, such as "x3". Cards have none.
    virtual std::string countText(std::int32_t num) const;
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
    void showAward(const BaseAwardData& award);
};

}
