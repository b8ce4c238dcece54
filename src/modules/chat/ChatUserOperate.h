#pragma once

#include "data/records/Chat.h"
#include "engine/display/StageTap.h"
#include "ui/alerts/BaseAlert.h"

namespace game {

/// What the player can do with somebody who has said something. It hides by itself after each tap, on it or beside it.
///
/// Event: "OperateUser" with the name of the action: "PrivateChat", "BeFriend" or "PK".
class ChatUserOperate : public BaseAlert {
public:
    ChatUserOperate();

    /// The line whose speaker is meant.
    const Ref<ChatContentData>& data() const { return _data; }
    void setData(Ref<ChatContentData> line) { _data = std::move(line); }
    void show();
    void hide();

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    Ref<ChatContentData> _data;
    const Ref<StageTap> _tapBeside = make<StageTap>(Callback<>(this, &ChatUserOperate::hide), this);
};

}
