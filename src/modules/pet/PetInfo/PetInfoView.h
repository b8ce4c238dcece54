#pragma once

#include "core/View.h"
#include "modules/pet/PetInfo/PetFeedingWin.h"
#include "modules/pet/PetInfo/PetInfoCanvas.h"
#include "modules/pet/PetInfo/PetInheritanceWin.h"
#include "modules/pet/parts/NoPetsLabel.h"

namespace game {

/// The tab that tells of the chosen pet. Merging takes its place while the player is at it; feeding lies over it.
///
/// Events: those of the `PetInfoCanvas`, the `PetFeedingWin` and the `PetInheritanceWin`, which bubble.
class PetInfoView : public View {
public:
    PetInfoView() { setSize(900, 560); }

    const Ref<PetInfoCanvas> petinfoCanvas = make<PetInfoCanvas>();
    const Ref<PetFeedingWin> petFeedWin = make<PetFeedingWin>();
    const Ref<PetInheritanceWin> pettInheritanceWin = make<PetInheritanceWin>();

    /// The tab begins with the chosen pet, or tells where pets come from.
    void begin(bool hasPets);
    void showMerging(const Ref<PetInfoData>& pet);
    void showPetFeedWin(const Ref<PetFeedInfo>& info);

protected:
    void initialize() override;

private:
    void showOnly(const DisplayObject* part);

    const Ref<NoPetsLabel> _noPets = make<NoPetsLabel>();
};

}
