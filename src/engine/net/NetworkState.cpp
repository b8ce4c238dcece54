/*
 * Answers how the device is connected by going through the system's network interfaces and keeping
 * the best state found among them. A state given from outside comes first, and then the system is
 * not asked at all. Nothing is cached, so each call looks afresh.
 */
#include "engine/net/NetworkState.h"

#include <algorithm>
#include <array>
#include <memory>
#include <string_view>

#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>

namespace engine {

namespace {

std::optional<NetworkState> givenState;

NetworkState stateOf(const ifaddrs& interface) {
    constexpr unsigned connected = IFF_UP | IFF_RUNNING;
    const bool hasAddress =
        interface.ifa_addr && (interface.ifa_addr->sa_family == AF_INET || interface.ifa_addr->sa_family == AF_INET6);
    if (!hasAddress || (interface.ifa_flags & connected) != connected || (interface.ifa_flags & IFF_LOOPBACK))
        return NetworkState::None;
    // Mobile networks, as the systems name them.
    constexpr std::array<std::string_view, 4> metered = {"ww", "ppp", "rmnet", "pdp_ip"};
    const std::string_view name = interface.ifa_name;
    // Only the start of the name counts: "rmnet0" is metered, while "wlan0" and "eth0" match
    // nothing and pass as Wi-Fi.
    const bool isMetered = std::ranges::any_of(metered, [&](auto start) { return name.starts_with(start); });
    return isMetered ? NetworkState::Metered : NetworkState::Wifi;
}

}

NetworkState networkState() {
    if (givenState)
        return *givenState;
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0)
        return NetworkState::None;
    const std::unique_ptr<ifaddrs, void (*)(ifaddrs*)> interfaces(first, freeifaddrs);
    // The enum's numbers rise from None to Wifi, so with both kinds up the maximum is Wifi.
    NetworkState best = NetworkState::None;
    for (const ifaddrs* interface = first; interface; interface = interface->ifa_next)
        best = std::max(best, stateOf(*interface));
    return best;
}

void setNetworkState(std::optional<NetworkState> state) {
    givenState = state;
}

}
