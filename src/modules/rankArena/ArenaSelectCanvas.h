#pragma once

#include "data/ActionResult.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// The choice between the two arenas. The encounter arena has its hours; when they begin or end, the server has to be
/// asked again.
///
/// Events, bubbling: "enterRankArena", "enterArena", and "arenaTimeOut" when the hour has come.
class ArenaSelectCanvas : public Control {
public:
    /// The server's word on the encounter arena: whether it is open, from which level, and for how long that holds.
    void setAcData(const ActionResult& encounter);
    void stopTime();

protected:
    void initialize() override;

private:
    Ref<CustomButton> addArena(double x, const char* picture, const char* caption, const char* event);
    void countDown();

    Ref<CustomButton> _btnEncounter;
    std::int32_t _secondsLeft = 0;
};

}
