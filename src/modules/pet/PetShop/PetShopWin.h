#pragma once

#include "engine/lists/List.h"
#include "modules/pet/PetShop/BoxCanvas.h"
#include "modules/pet/PetShop/FoodCanvas.h"
#include "modules/pet/parts/PetCard.h"
#include "modules/pet/parts/PetPricePopup.h"
#include "ui/controls/PictureButton.h"
#include "ui/windows/Shield.h"

namespace game {

/// On the left the egg, from which a pet or something else comes; on the right the bowls.
///
/// Events, which bubble: "adoptionPet" {type}: 1 for silver, 2 for garnets; "refreshFood", "pickFood" and "addFoodTary"
/// {food_order_id}; "getShrimp", "getAllFood", "boxAward".
class PetShopWin : public Control {
public:
    PetShopWin();

    void setData(const Ref<PetStoreInfo>& state);
    /// Lets the egg hatch.
    void showPet(const Ref<PetInfoData>& content);
    /// Lets the player choose anew when no pet will come out of the egg.
    void init();
    const Ref<FoodCanvas>& foodCanvas() const { return _foodCanvas; }
    const Ref<CustomButton>& adoptionSBtn() const { return _adoptionSBtn; }

protected:
    void initialize() override;

private:
    void createNest();
    void createBowls();
    void showPrices();
    void showBox();

    /// The player wants something, so he has seen what was in the last egg.
    void ask(const char* event, const Value& data = {});
    void adopt(int type);
    void setChoosing(bool isChoosing);
    void rock();
    void crack();
    void reveal();
    void putEggBack();

    void onBowlTapped(const Ref<PetFoodTrayData>& bowl);
    void showBowls();

    Ref<PetStoreInfo> _state;
    Ref<PetInfoData> _content;
    bool _isContentSeen = true;

    const Ref<Image> _egg = make<Image>();
    const Ref<PetCard> _card = make<PetCard>();
    const Ref<PetShopItem> _item = make<PetShopItem>();
    Ref<CustomButton> _adoptionSBtn;
    Ref<CustomButton> _adoptionGBtn;
    const Ref<AddImageLabel> _silverPrice = make<AddImageLabel>();
    const Ref<AddImageLabel> _goldPrice = make<AddImageLabel>();
    Ref<PictureButton> _boxBtn;
    Ref<CustomLabel> _boxCount;
    /// Keeps the player's fingers off while the egg rocks.
    const Ref<Shield> _blocker = make<Shield>();

    const Ref<List> _bowls = make<List>();
    Ref<CustomButton> _shrimpBtn;
    const Ref<FoodCanvas> _foodCanvas = make<FoodCanvas>();
    const Ref<BoxCanvas> _boxCanvas = make<BoxCanvas>();
    Ref<PetPricePopup> _shrimpCanvas;
    /// The bowl that is open.
    std::int32_t _openBowl = 0;
};

}
