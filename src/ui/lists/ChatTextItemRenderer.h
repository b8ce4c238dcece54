#pragma once

#include "data/records/Chat.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// One line of a chat list, as high as its text: who speaks on top, what they say below. System lines and the client's
/// own, which are red, have no speaker.
///
/// Events, which bubble: "ShowUser" with {data, x, y} at a tap on another player's name, `data` being the line and the
/// rest the place on the stage; "ShowItem" with the line at a tap on a message that links to something.
class ChatTextItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double LINE_WIDTH = 870;

protected:
    void initialize() override;
    void commitData() override;
    void onTouch(const Touch& touch) override;

private:
    Ref<CustomLabel> addLabel();
    /// Gives the place below it.
    double commitTitle(const ChatContentData& line);
    void tap(const Touch& touch);

    Ref<CustomLabel> _title;
    /// The speaker's rank.
    Ref<Image> _badge;
    Ref<CustomLabel> _colon;
    Ref<CustomLabel> _message;
    /// Where the finger went down.
    const CustomLabel* _touched = nullptr;
};

}
