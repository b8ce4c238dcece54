#pragma once

#include "engine/lists/List.h"
#include "modules/login/LoginChannelItemRenderer.h"
#include "platform/ChannelData.h"
#include "ui/alerts/BaseAlert.h"

namespace game {

/// All game servers, and above them the one where the player was last.
///
/// Events: "SelectedChannel" with the tapped `ChannelData`, "Close".
class LoginChannelPanel : public BaseAlert {
public:
    LoginChannelPanel() : BaseAlert(ALERT_TWO) {}
    void setChannels(const Ref<Collection>& channels, const Ref<ChannelData>& last);

protected:
    void initialize() override;

private:
    Ref<Image> addHeading(const char* picture);
    /// Without a last server the list begins further up.
    void placeList();
    void onSelected(const Value& channel);

    Ref<Image> _lastHeading;
    Ref<Image> _listHeading;
    const Ref<LoginChannelItemRenderer> _lastChannel = make<LoginChannelItemRenderer>();
    const Ref<List> _list = make<List>();
};

}
