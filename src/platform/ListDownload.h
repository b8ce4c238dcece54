#pragma once

#include "core/Engine.h"
#include "engine/formats/Xml.h"
#include "engine/net/HttpRequest.h"

namespace game {

/// Fetches a list of channels that the game cannot do without, and does not give up: a failure, or something else than
/// such a list, is followed by another try, at growing distances. It lasts as long as somebody holds it.
class ListDownload : public RefCounted {
public:
    ListDownload(std::string address, Callback<const XmlElement&> onList);
    ~ListDownload() override;

private:
    void send();
    void onReply(HttpRequest& reply);
    void tryAgain();

    std::string _address;
    Callback<const XmlElement&> _onList;
    Ref<DelayedCall> _pause;
    std::size_t _failures = 0;
};

}
