#include "ui/lists/ChatTextItemRenderer.h"

#include "data/records/Chat.h"

namespace game {

void ChatTextItemRenderer::initialize() {
    _message = make<CustomLabel>();
    _message->setTextFormat(20, 0xFF0000, {.leading = 5});
    _message->setWidth(LINE_WIDTH);
    _message->setWordWrap(true);
    addChild(_message);
}

void ChatTextItemRenderer::commitData() {
    const auto line = data().as<ChatContentData>();
    _message->setText(line ? line->msg : std::string());
    _message->validate();
    setMeasuredSize(LINE_WIDTH, _message->height());
}

}
