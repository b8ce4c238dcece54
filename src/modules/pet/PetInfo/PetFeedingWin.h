#pragma once

#include "engine/lists/List.h"
#include "modules/pet/PetInfo/PetInfoModel.h"
#include "modules/pet/PetInfo/ViewLvUpCanvas.h"
#include "modules/pet/parts/PetExpBar.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// The player's pet food, and the pet that is to eat it.
///
/// Events, which bubble: "feedFood" {pet_id, item_tid, feed_time}; "viewLvUp" {obj_id} when the player wants to know
/// what higher levels bring.
class PetFeedingWin : public Popup {
public:
    PetFeedingWin() : Popup(POPUP_TWO) {}

    /// The chosen food stays chosen.
    void setData(const Ref<PetFeedInfo>& info);
    /// What the levels bring: the server's rows.
    void setLvUp(const Value& rows);

protected:
    void initialize() override;

private:
    void showEffect();
    void feed(int times);

    Ref<PetInfoData> _pet;
    const Ref<List> _foods = make<List>();
    Ref<CustomLabel> _lblEffect;
    Ref<ListCell> _icon;
    Ref<CustomLabel> _lblLevel;
    const Ref<PetExpBar> _exp = make<PetExpBar>(180);
    const Ref<ViewLvUpCanvas> _bonuses = make<ViewLvUpCanvas>();
};

}
