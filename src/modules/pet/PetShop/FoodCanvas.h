#pragma once

#include "modules/pet/PetRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/TapPause.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Popup.h"

namespace game {

class FoodItemItemRenderer;

/// One bowl of the pet shop: the player takes the food in it, or pays for a new one. Nothing else in the shop can be
/// tapped meanwhile.
///
/// Events: "refreshFood" and "pickFood" {food_order_id}; "refreshOver" when the new food has been shown, or will not
/// come.
class FoodCanvas : public Popup {
public:
    FoodCanvas();

    /// After "refreshFood" the frame runs over the foods until it has found the new one.
    void setData(const Ref<PetFoodTrayData>& bowl);
    void setRedNum(std::int32_t price);
    /// Ends the wait for a refresh that has failed.
    void init();
    void close();
    /// Whoever taps a button twice does not mean what lies under it.
    bool hasJustClosed() const { return _afterClosing.isOn(); }

protected:
    void initialize() override;
    void onClose() override { close(); }

private:
    void refresh();
    void pick();
    void endRefresh();
    void step();
    void showFood(std::int32_t food);
    void setBusy(bool isBusy);
    Value order() const { return Value::dictionary({{"food_order_id", _bowl->index}}); }

    Ref<PetFoodTrayData> _bowl;
    std::array<Ref<FoodItemItemRenderer>, petFoods.size()> _foods;
    Ref<CustomButton> _refreshBtn;
    Ref<CustomButton> _pickBtn;
    const Ref<AddImageLabel> _price = make<AddImageLabel>();
    /// The food that is framed.
    std::int32_t _framed = 0;
    bool _isRefreshing = false;
    TapPause _afterClosing{0.5};
    /// What the frame has to run at least.
    int _stepsLeft = 0;
    Ref<DelayedCall> _running;
};

}
