#pragma once

#include "modules/arenaInfo/ArenaInfoCanvases.h"
#include "ui/windows/FullWindow.h"

namespace game {

/// The player's standing in fights of one and of two a side, and the bulletin of his week.
///
/// Event: "arenaInfoCheckSportRequest" when he wants to know it anew.
class ArenaInfoView : public FullWindow {
public:
    void setData(const Ref<SportPointVO>& standing);

protected:
    void initialize() override;

private:
    const Ref<ArenaInfo1V1Canvas> _one = make<ArenaInfo1V1Canvas>();
    const Ref<ArenaInfo2V2Canvas> _two = make<ArenaInfo2V2Canvas>();
    const Ref<ArenaInfoUserCanvas> _user = make<ArenaInfoUserCanvas>();
};

}
