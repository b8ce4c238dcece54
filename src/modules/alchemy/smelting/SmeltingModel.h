#pragma once

#include "server/ServerModel.h"

namespace game {

/// The luck shop.
///
/// Services: "openMelting".
///
/// Events: "openSmelting" with the whole reply whenever "openMelting" was answered, also when it was refused: it tells
/// whether there is a luck shop.
class SmeltingModel : public ServerModel {
public:
    void initialize() override;

private:
    void onOpened(const Value& reply);
};

}
