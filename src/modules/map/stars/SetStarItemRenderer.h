#pragma once

#include "engine/lists/List.h"
#include "modules/map/MapRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/rewards/TapCell.h"

namespace game {

/// A card that can be had for stars. Event: "exchange" with its id.
class SetStarCardItemRenderer : public BaseListItemRenderer {
public:
    SetStarCardItemRenderer() { setSize(BaseCardItemRenderer::faceWidth, 222); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<TapCardItemRenderer> _card;
    Ref<CustomLabel> _price;
    Ref<Image> _star;
    Ref<CustomButton> _btnExchange;
};

/// The cards of a chapter. Event, bubbling: "exchange" with {map_id, cid}.
class SetStarItemRenderer : public BaseListItemRenderer {
public:
    SetStarItemRenderer() { setSize(870, 240); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _chapter;
    Ref<List> _cards;
};

}
