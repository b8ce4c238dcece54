#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"
#include "engine/storage/Files.h"

namespace game {

/// Whose servers this edition of the game speaks to, and the constants that sign its requests. The values come from the
/// settings file "assets/resources/edition.json". A host may carry a port and a scheme.
struct Edition : Record {
    std::string appId;
    std::string version;
    std::string channelListHost;
    std::string pushListHost;
    std::string accountHost;
    /// Where players look after their accounts themselves.
    std::string accountSite;
    /// Takes the reports of paid orders.
    std::string storeHost;
    /// The game's code at the publisher's services.
    std::string game;
    /// The edition's word in the paths of the web services.
    std::string platform;
    /// Signing constants of the game login, of purchases and of push registrations.
    std::string loginKey;
    std::string purchaseKey;
    std::string pushKey;
    /// With it the store signs its receipts.
    std::string storeKey;
    /// What the tracking service calls each event: a token by the event's name, or several by its values.
    Ref<Dictionary> trackingTokens;

    static Edition& current();
    /// Reads the settings file, and over it another one of the same kind where a path is given. Throws
    /// `std::invalid_argument` when that one cannot be read.
    static void load(const files::Path& overriding = {});
};
BOOST_DESCRIBE_STRUCT(Edition, (Record),
                      (appId, version, channelListHost, pushListHost, accountHost, accountSite, storeHost, game,
                       platform, loginKey, purchaseKey, pushKey, storeKey, trackingTokens))

}
