#pragma once

#include "modules/pet/PetEquip/PetEquip.h"
#include "modules/pet/PetEvolution/PetEvolutionView.h"
#include "modules/pet/PetInfo/PetInfoView.h"
#include "modules/pet/PetShop/PetShopView.h"
#include "modules/pet/PetSkill/PetSkillView.h"
#include "modules/pet/list/PetItemCanvas.h"
#include "ui/windows/Window.h"

namespace game {

/// The shop, and three tabs that share the list of pets on the right. Each tab has a model, a view and a controller of
/// its own.
///
/// Events: those of the tabs and of the list, which bubble up to here.
class PetView : public Window {
public:
    const Ref<PetShopView> petShopView = make<PetShopView>();
    const Ref<PetInfoView> petInfoView = make<PetInfoView>();
    const Ref<PetEvolutionView> petEvolutionView = make<PetEvolutionView>();
    const Ref<PetSkillView> petSkillView = make<PetSkillView>();
    /// No tab shows it yet.
    const Ref<PetEquipView> petEquipView = make<PetEquipView>();
    const Ref<PetItemCanvas> petItemCanvas = make<PetItemCanvas>();

protected:
    void initialize() override;
    void onTabBarChange() override;
};

}
