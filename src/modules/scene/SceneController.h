#pragma once

#include "core/Controller.h"
#include "modules/scene/SceneView.h"

namespace game {

/// Opens the features by their navigation keys, and marks the campaign for a player who does nothing for a while.
class SceneController : public ControllerOf<SceneView, SceneModel> {
public:
    void dispose() override;

protected:
    void initialize() override;

private:
    void onUpdateValue(const Value& change);
    void onIdle();
    void onLackOfGold();
    /// Midnight has passed: what each day gives waits again.
    void onNewDay();

    void onTapNavition(const std::string& key);
    void navigate(const std::string& key);
    void openPay();
    void openGuildWar();

    Ref<Timer> _idleTimer;
    /// What the server's clock has shown last, and when.
    std::string _time;
    double _toldAt = Timer::now();
};

}
