#pragma once

#include "core/Module.h"
#include "modules/copy/CopyController.h"

namespace game {

/// Dungeons and treasure caves for two, from the hall to the draw after the victory. It lives as long as the city,
/// since the invitations to rooms of every kind come here.
///
/// The arenas have the same rooms: what they share is in `rooms/`. What other features ask of this one stands in
/// `data/ModuleEvents.h`.
class CopyModule : public ModuleOf<CopyModel, CopyView, CopyController> {
public:
    static constexpr const char* NAME = "copy";
};

}
