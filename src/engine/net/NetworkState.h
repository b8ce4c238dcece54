#pragma once

#include <optional>

namespace engine {

/// How the device is connected, as far as it matters before a big download.
enum class NetworkState { None = -1, Metered = 0, Wifi = 1 };

/// A cable counts as Wi-Fi: it costs the player nothing either.
NetworkState networkState();

/// Tests and platforms that know better say it here; nothing goes back to asking the system.
void setNetworkState(std::optional<NetworkState> state);

}
