#pragma once

#include "modules/cards/CardController.h"

namespace game {

/// The player's cards. Others read them from `DataManager::ownedCards`.
///
/// "InitCard" loads them and is answered by "InitCardComplete". "UpdateCardInfo" takes a list of entries {cid, tid,
/// num, status} that came with another feature's reply.
class CardModule : public ModuleOf<CardModel, void, CardController> {
public:
    static constexpr const char* NAME = "main";
};

}
