#pragma once

#include "modules/alchemy/smelting/MeltingVO.h"
#include "server/ServerModel.h"

namespace game {

/// The luck shop.
///
/// Services: "openMelting" asks what is offered; "meltingFlash" and "meltingForceReflash" have it replaced, for one of
/// the free refreshes or for garnets; "meltingCard" haggles for the offer at {position}, with a scroll if {is_full}.
///
/// Events: "openSmeltingResult", "meltingFlashResult" and "meltingForceReflashResult" with a `SmeltingVO`;
/// "meltingCardResult" with a `FingerGuessVO`. "openSmelting" with the whole reply whenever "openMelting" was answered,
/// also when it was refused: it tells whether there is a luck shop.
class SmeltingModel : public ServerModel {
public:
    void initialize() override;

private:
    void onOpened(const Value& reply);
    void onRefreshed(const Ref<SmeltingVO>& shop);
    void onForceRefreshed(const Ref<SmeltingVO>& shop);
    void onHaggled(const Ref<FingerGuessVO>& result);
};

}
