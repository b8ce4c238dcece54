#pragma once

#include "platform/AccountService.h"
#include "platform/ChannelData.h"
#include "platform/GameLogin.h"
#include "platform/Purchases.h"
#include "platform/PushRegistration.h"
#include "platform/ServerLine.h"
#include "platform/Sharing.h"
#include "platform/SystemKit.h"
#include "platform/Tracking.h"

namespace game {

/// Where the game meets what depends on edition and device. It lives from start to end and knows no screen: screens
/// listen to its services.
class PlatformManager {
public:
    /// The kit of this device's system; a desktop's unless given.
    static void initialize(Ref<SystemKit> system = nullptr);
    /// Forgets everything at the end of the program.
    static void reset();

    static SystemKit& system();
    static AccountService& accounts();
    static GameLogin& login();
    static ServerLine& line();
    static Purchases& purchases();
    static Sharing& sharing();
    static Tracking& tracking();
    static const DeviceInfo& device();

    /// The chosen game server; set before a login begins.
    static inline Ref<ChannelData> channelData;
    /// The publisher's id of the account that plays.
    static inline std::string userId;
    static inline int serverId = 0;
    /// The account plays on another device now, so a lost line is not brought back.
    static inline bool isSignedInElsewhere = false;

    /// 1 on Wi-Fi, 0 on a connection that may cost the player money, -1 without any.
    static int checkNetWork();
    static void exitGame();
};

}
