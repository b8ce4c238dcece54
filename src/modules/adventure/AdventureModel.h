#pragma once

#include "server/ServerModel.h"

namespace game {

/// Asks which side features are open.
///
/// Events: "openAdventureResult" with the five flags.
class AdventureModel : public ServerModel {
public:
    void initialize() override;

private:
    void onFlags(const Value& reply);
};

}
