#pragma once

#include "core/Engine.h"
#include "platform/ListDownload.h"

namespace game {

/// Tells the push service which player has this device. `GameConfig::isPush` switches it on.
class PushRegistration : public RefCounted {
public:
    /// The player has entered the game.
    void start();

private:
    void onHosts(const XmlElement& list);
    void send(const std::string& token);

    Ref<ListDownload> _download;
    std::string _host;
};

}
