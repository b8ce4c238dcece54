#pragma once

#include "engine/lists/Collection.h"
#include "modules/pet/PetEquip/PetEquip.h"
#include "modules/pet/PetEvolution/PetEvolutionModel.h"
#include "modules/pet/PetInfo/PetInfoModel.h"
#include "modules/pet/PetShop/PetShopModel.h"
#include "modules/pet/PetSkill/PetSkillModel.h"

namespace game {

/// The player's pets, as all tabs but the shop list them, and the models of the tabs.
///
/// Events: "InitPetInfo" whenever the server has told the pets anew.
class PetModel : public ServerModel {
public:
    /// What the list has room for at once. It grows by whole pages, and keeps them.
    static constexpr int PAGE = 25;

    void initialize() override;

    /// Asks for the pets. `onList` is called when the answer to this very question is in the list.
    void requestPets(Callback<> onList = {});
    /// Takes the server's list.
    void changeItemData(const Value& list);

    /// Of `PetInfoData`; the places stay the same records, whatever lies in them.
    const Ref<Collection> allItemCollection = make<Collection>();
    /// Null when there is none.
    Ref<PetInfoData> firstPet() const;
    /// The place that this pet or elixir has now; null when it is gone.
    Ref<PetInfoData> find(const PetInfoData& pet) const;
    /// The same for a pet that may have become another species.
    Ref<PetInfoData> findPet(std::int32_t id) const;
    /// Frames a pet, or no longer.
    void setMarked(const PetInfoData& pet, bool isMarked);
    /// It lies on the board of the rebirth: a pet cannot be taken again, of elixirs there is one less.
    void lend(const PetInfoData& pet) { lend(pet, 1); }
    void takeBack(const PetInfoData& pet) { lend(pet, -1); }

    /// Elixirs are of use in the rebirth only.
    enum class Listed { Pets, PetsAndElixirs };
    Listed open_type = Listed::Pets;
    /// The place of the pet that goes into battle.
    int selectedPetIndex = 0;

    const Ref<PetShopModel> petShopModel = make<PetShopModel>();
    const Ref<PetInfoModel> petInfoModel = make<PetInfoModel>();
    const Ref<PetEvolutionModel> petEvolutionModel = make<PetEvolutionModel>();
    const Ref<PetSkillModel> petSkillModel = make<PetSkillModel>();
    const Ref<PetEquipModel> petEquipModel = make<PetEquipModel>();

private:
    void onPets(const Value& list, const Value& sent);
    bool isListed(const PetInfoData& pet) const;
    template <class Condition>
    Ref<PetInfoData> firstPlace(Condition condition) const;
    void lend(const PetInfoData& pet, int count);

    /// By what was sent.
    std::vector<std::pair<Value, Callback<>>> _awaited;
};

}
