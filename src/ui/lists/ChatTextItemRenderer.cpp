/*
 * Lays out a chat line as a title row with optional badge and colon, above a wrapped message of
 * fixed width, and reports the resulting height to the list. It handles touches itself instead of
 * passing them to the base cell, so a press starts no hold here. A tap counts only when the finger
 * goes down and up on the same label, and that label decides which event is sent.
 */
#include "ui/lists/ChatTextItemRenderer.h"

#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/text/ChatLook.h"

namespace game {

void ChatTextItemRenderer::initialize() {
    _title = addLabel();
    _title->setMarkup(true);
    _badge = make<Image>(nullptr);
    addChild(_badge);
    _colon = addLabel();
    _colon->setText("：");
    _colon->validate();
    _message = addLabel();
    _message->setWidth(LINE_WIDTH);
    _message->setWordWrap(true);
}

Ref<CustomLabel> ChatTextItemRenderer::addLabel() {
    auto label = make<CustomLabel>();
    label->setTextFormat(20, 0xFFFFFF, {.leading = 5});
    addChild(label);
    return label;
}

void ChatTextItemRenderer::commitData() {
    const auto line = data().as<ChatContentData>();
    if (!line)
        return;
    const ChatLook& look = ChatLook::of(*line);
    const bool isSystem = line->channelId == ChatContentData::SYSTEM;
    const bool isWarning = line->channelId == ChatContentData::WARN;
    // This comes before commitTitle(), which may hide the badge again, and before the title's
    // visibility decides where the message starts.
    for (const Ref<DisplayObject>& part : std::initializer_list<Ref<DisplayObject>>{_title, _badge, _colon})
        part->setVisible(!isSystem && !isWarning);
    _message->setY(_title->isVisible() ? commitTitle(*line) : 0);
    // Others may mark up what they say; what the client writes itself is shown as it is.
    _message->setMarkup(!isWarning);
    // The cell may have shown a line from another channel before, so colour and markup are set
    // each time.
    _message->setTextFormat(20, look.messageColor, {.leading = 5});
    _message->setText(isWarning ? line->msg : (isSystem ? look.tag() : std::string()) + ChatLook::message(*line));
    _message->validate();
    // With a title 28 high the message starts at 31; if it is 50 high, the cell becomes 81.
    setMeasuredSize(LINE_WIDTH, _message->y() + _message->height());
}

double ChatTextItemRenderer::commitTitle(const ChatContentData& line) {
    constexpr double gap = 5;
    _title->setText(ChatLook::of(line).tag() + ChatLook::speaker(line, ChatLook::Names::Underlined));
    _title->validate();
    double end = _title->width();
    const bool hasBadge = !line.tname.empty() && line.channelId != ChatContentData::PRIVATE;
    // A title without a matching texture gives null here, and the line is shown without a badge.
    const Ref<Texture> badge = hasBadge ? getTexture("chat/title-" + line.tname, "modulesUI") : nullptr;
    _badge->setVisible(badge != nullptr);
    if (badge) {
        showPicture(*_badge, badge);
        _badge->setPosition(end + gap, centered(_title->height(), _badge->height()));
        end += gap + _badge->width();
    }
    // After a title 120 wide, a badge 40 wide sits at 125 and the colon at 165; without a badge
    // the colon is at 120.
    _colon->setX(end);
    return _title->height() + 3;
}

void ChatTextItemRenderer::onTouch(const Touch& touch) {
    const auto touched = [&]() -> const CustomLabel* {
        for (const CustomLabel* label : {_title.get(), _message.get()})
            if (label->isVisible() && touch.isOver(label))
                return label;
        return nullptr;
    };
    if (touchId() < 0 && touch.phase == TouchPhase::Began) {
        trackTouch(touch);
        _touched = touched();
    } else if (touch.id == touchId() && touch.phase == TouchPhase::Ended) {
        forgetTouch();
        // A press that began beside both labels left _touched null and leads to nothing.
        if (_touched && _touched == touched())
            tap(touch);
    }
}

void ChatTextItemRenderer::tap(const Touch& touch) {
    const auto line = data().as<ChatContentData>();
    if (!line)
        return;
    if (_touched == _message && !line->common_id.empty())
        dispatchEventWith("ShowItem", true, line);
    else if (_touched == _title && !ChatLook::isOwn(*line))
        dispatchEventWith("ShowUser", true,
                          Value::dictionary({{"data", line}, {"x", touch.position.x}, {"y", touch.position.y}}));
}

}
