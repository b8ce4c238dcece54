#pragma once

#include "modules/skyCity/parts/SkyCityChallengeWin.h"
#include "modules/skyCity/parts/SkyCitySelectWin.h"
#include "ui/windows/FullWindow.h"

namespace game {

/// Above the world map: all forces of the sky city, or the floors of the one that is under way.
///
/// Events: those that bubble from its two windows.
class SkyCityView : public FullWindow {
public:
    SkyCityView() { _hasButton = false; }

    SkyCitySelectWin* skyCitySelectWin() const { return _skyCitySelectWin.get(); }
    SkyCityChallengeWin* skyCityChallengeWin() const { return _skyCityChallengeWin.get(); }
    void showForces() { show(false); }
    void showForce() { show(true); }

protected:
    void initialize() override;

private:
    void show(bool isForceUnderWay);

    const Ref<SkyCitySelectWin> _skyCitySelectWin = make<SkyCitySelectWin>();
    const Ref<SkyCityChallengeWin> _skyCityChallengeWin = make<SkyCityChallengeWin>();
};

}
