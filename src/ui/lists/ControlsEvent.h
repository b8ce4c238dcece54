#pragma once

namespace game {

/// Names of the events that the client's own controls send.
namespace ControlsEvent {
/// The player tapped what is shown; as a rule with the shown item as data.
inline constexpr const char* TAP = "Tap";
inline constexpr const char* DOUBLE_TAP = "DoubleTap";
inline constexpr const char* START_HOLD = "StartHold";
inline constexpr const char* END_HOLD = "EndHold";
/// A module's view asks to be closed.
inline constexpr const char* CLOSE = "Close";
}

}
