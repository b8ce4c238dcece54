#pragma once

#include "engine/lists/List.h"
#include "ui/controls/CustomButton.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Panel.h"

#include <array>

namespace game {

/// The fry that are for sale, and what is known of the chosen one.
///
/// Event: "BuyFishFryRequest", bubbling, with {fid}.
class FishButtomCanvas : public Control {
public:
    static constexpr double HEIGHT = 130;

    FishButtomCanvas() { setSize(930, HEIGHT); }

    /// `BaseFishInfoVO`. The player's choice stays.
    void setFry(const Ref<Collection>& fry);

    List* lstFishFry() const { return _lstFishFry.get(); }
    Control* cavsFishData() const { return _cavsFishData.get(); }
    CustomButton* btnBuyFishFry() const { return _btnBuyFishFry.get(); }

protected:
    void initialize() override;

private:
    void onChosen();
    void buy();

    int _fishFrySelectedIndex = 0;
    Ref<List> _lstFishFry;
    Ref<CustomButton> _btnBuyFishFry;
    Ref<Panel> _cavsFishData;
    /// Price, time and what a ripe fish sells for.
    std::array<Ref<AddImageLabel>, 3> _rows;
};

}
