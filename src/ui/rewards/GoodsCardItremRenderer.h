#pragma once

#include "ui/rewards/TapCell.h"

namespace game {

/// A received card, item or pet, with the count of an item.
class GoodsCardItremRenderer : public TapCell<BaseListItemRenderer> {
public:
    GoodsCardItremRenderer() { setSize(BaseCardItemRenderer::faceWidth, BaseCardItemRenderer::faceHeight); }

    /// How the count is written, if not as the theme says.
    void setTextFormat(double size = 24, std::uint32_t color = 0xFFFFFF,
                       const ResourceManager::FormatOptions& options = {}, bool isCacheable = true);
    /// Tells what the cell holds. Its owner decides whether a tap does so.
    void showTip() const;

protected:
    void initialize() override;
    void commitData() override;

    Ref<BaseCardItemRenderer> _baseCardItemRenderer;
    Ref<Image> _imgBg;
    Ref<Image> _imgGoodsIcon;
    Ref<CustomLabel> _lblDesc;
    Ref<TextFormat> _textFormat;

private:
    void showIcon(const std::string& name, const std::string& count);
};

}
