#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// One line of a chat list, as high as its text. Only lines that the client itself has written are drawn: in red,
/// without a speaker.
class ChatTextItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double LINE_WIDTH = 870;

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _message;
};

}
