#pragma once

#include "data/records/Economy.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A pack for sale: what it yields, what one costs and, for some packs, what ten cost.
///
/// Events, which bubble: "onBuyPackage" with {p_type, p_id, b_type}, and "TearTenPackage" with `is_ten` besides.
class TearPackageItemRenderer : public BaseListItemRenderer {
public:
    TearPackageItemRenderer() {
        setSize(450, 245);
        setQuickHitArea(false);
    }
    /// The new-player guide points at it.
    CustomButton* btnSilver() const { return _btnSilver.get(); }

protected:
    void initialize() override;
    void commitData() override;

private:
    struct Output {
        Ref<CustomLabel> label;
        Ref<Image> stars;
        void show(const std::string& text, std::int32_t quality) const;
    };
    Ref<Image> addPicture(double x, double y);
    Ref<CustomButton> addButton(const char* icon, const char* caption, Callback<> onTap);
    void buy(int currency);
    void buyTen();
    void commitPictures(const TearPackageData& package);
    void commitButtons(const TearPackageData& package);

    Ref<Image> _imgPackage;
    Ref<Image> _imgName;
    /// For the first tear.
    Ref<Image> _imgFirst;
    Ref<Image> _imgDiscount;
    std::array<Output, 3> _outputs;
    Ref<CustomButton> _btnSilver;
    Ref<CustomButton> _btnGold;
    Ref<CustomButton> _btnTearTen;
    Ref<CustomLabel> _lblTearTen;
    Ref<Image> _imgFirstPrice;
    Ref<CustomLabel> _lblFirstPrice;
};

}
