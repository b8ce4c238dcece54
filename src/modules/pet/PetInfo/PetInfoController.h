#pragma once

#include "modules/pet/PetTabController.h"

namespace game {

class PetInfoController : public ControllerOf<PetInfoView, PetInfoModel, PetTabController> {
protected:
    void initialize() override;

private:
    void begin() { view()->begin(pets().firstPet() != nullptr); }
    void beginMerging(const Ref<PetInfoData>& pet);
    void endMerging(const Ref<PetInfoData>& pet);
    void onMerged();
    void showMerged();
    void onFailed(ServerModel::RequestEnd& end);
    /// The list tells whether the pet that was offered is gone.
    void settleMerging(std::int32_t offered);
};

}
