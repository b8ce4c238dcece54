#pragma once

#include "engine/time/Tween.h"
#include "modules/rooms/RoomRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// An invitation, a `RoomInviteVO`.
///
/// Events, bubbling with it: "onComfirmInvite" and "onCancelInvite".
class BeInviteItemRenderers : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 640;
    static constexpr double HEIGHT = 64;

    BeInviteItemRenderers();
    void dispose() override;

protected:
    void initialize() override;
    void commitData() override;
    void onTap() override {}
    void onRemovedFromStage() override;

private:
    static std::string roomText(const RoomInviteVO& invitation);
    /// Lets a text that is too long slide to its end and back.
    void slide();

    Ref<CustomLabel> _name;
    const Ref<Container> _roomArea = make<Container>();
    Ref<CustomLabel> _room;
    Ref<Tween> _sliding;
};

}
