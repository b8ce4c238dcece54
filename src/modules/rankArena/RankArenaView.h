#pragma once

#include "modules/rankArena/backup/RankArenaDefendSetPopup.h"
#include "modules/rankArena/defence/RankArenaDefendViewPopup.h"
#include "ui/windows/FullWindow.h"

namespace game {

/// The choice between the arenas, or the ladder of the ranked one. Over it open, one above the other, the defence and
/// what is set up from there.
class RankArenaView : public FullWindow {
public:
    void openDefence();
    void openBackup();

    const Ref<RankArenaDefendViewPopup> defence = make<RankArenaDefendViewPopup>();
    const Ref<RankArenaDefendSetPopup> backup = make<RankArenaDefendSetPopup>();
};

}
