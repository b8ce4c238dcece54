#pragma once

#include "modules/rankArena/backup/RankArenaBackupModel.h"
#include "ui/windows/Window.h"

namespace game {

/// The backup soldiers: where they stand, and how good they are.
///
/// Events: those that bubble from its tabs; "openDefendListRequest", bubbling, when it closes.
class RankArenaDefendSetPopup : public ViewOf<Window, RankArenaBackupModel> {
protected:
    void initialize() override;
    void onClose() override;
};

}
