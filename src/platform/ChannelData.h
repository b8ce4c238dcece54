#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"
#include "engine/formats/Xml.h"

namespace game {

/// One game server that the player can choose, and what it offers.
struct ChannelData : Record {
    std::int32_t id = 0;
    std::string name;
    /// Of the web services too; it may name their port, while `port` is the game's.
    std::string host;
    std::int32_t port = 0;
    bool isNew = false;
    /// Where resource packs are, without a scheme.
    std::string assetsUrl;
    /// Megabytes of all resource packs; not-a-number when the list does not say.
    double assetsSise = std::numeric_limits<double>::quiet_NaN();
    std::int32_t isPay = 0;
    std::int32_t isMultiuser = 0;
    std::int32_t isVip = 0;
    /// 0 hides the cards that the player lacks in the card manual.
    std::int32_t isDisplayCard = 0;
    std::int32_t isweibo = 0;
    std::int32_t isGooglePlayPay = 0;

    static Ref<ChannelData> read(const XmlElement& element);
};
BOOST_DESCRIBE_STRUCT(ChannelData, (Record),
                      (id, name, host, port, isNew, assetsUrl, assetsSise, isPay, isMultiuser, isVip, isDisplayCard,
                       isweibo, isGooglePlayPay))

}
