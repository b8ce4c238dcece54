#pragma once

#include "core/Module.h"
#include "modules/copy/CopyController.h"

namespace game {

/// Dungeons and treasure caves for two, from the hall to the draw after the victory. It lives as long as the city,
/// since the invitations to rooms of every kind come here.
///
/// What it shares with the encounter arena is in `modules/rooms`, what other features ask of it in
/// `data/ModuleEvents.h`.
class CopyModule : public ModuleOf<CopyModel, CopyView, CopyController> {
public:
    static constexpr const char* NAME = "copy";
};

}
