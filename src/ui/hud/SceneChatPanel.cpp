/*
 * Shows one chat line, cut and shrunk to fit its panel. Setting the line or the type only marks
 * the data as invalid; the next draw rebuilds icon, indent and text together. The cut is measured
 * on a label of its own, before the visible one gets its text.
 */
#include "ui/hud/SceneChatPanel.h"

#include "core/Translators.h"
#include "engine/text/Utf.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/ChatLook.h"

namespace game {

namespace {

constexpr int fontSize = 22;
constexpr double longestLine = 500;
constexpr std::size_t longestMessage = 30;

/// The message, or its begin when the line would grow too long. Few characters more are let through.
std::string cut(const std::string& head, const std::string& message) {
    const auto measure = make<CustomLabel>();
    measure->setTextFormat(fontSize);
    measure->setMarkup(true);
    const std::size_t length = utf::length16(message);
    std::size_t shown = 0;
    for (std::size_t position = 0; position < message.size();) {
        const std::size_t begin = position;
        const std::size_t units = utf::units(utf::next(message, position));
        measure->setText(head + HtmlTranslator::escape(message.substr(0, position)));
        measure->validate();
        // With a message of length 20 of which 12 fit, 12 + 20 = 32 exceeds 30, so those 12 are
        // shown with dots. With 10 that fit, the sum is 30 and the message stays whole.
        if (measure->width() > longestLine)
            return shown + length > longestMessage ? message.substr(0, begin) + "..." : message;
        shown += units;
    }
    return message;
}

}

SceneChatPanel::SceneChatPanel() {
    setName("chatPanel");
    setSize(580, 35);
}

void SceneChatPanel::setData(Ref<ChatContentData> line) {
    if (_data == line)
        return;
    _data = std::move(line);
    invalidate(Invalid::Data);
}

void SceneChatPanel::setType(Type type) {
    if (_type == type)
        return;
    _type = type;
    // Indent, icon and room for the text depend on the type, so the line must be laid out again.
    setWidth(type == SCENE_TYPE ? 580 : 525);
    invalidate(Invalid::Data);
}

void SceneChatPanel::initialize() {
    _icon = putPicture(*this, "chat-icon", "scene", 0, 1);
    _line = make<CustomLabel>();
    _line->setTextFormat(fontSize);
    _line->setMarkup(true);
    addChild(_line);
}

void SceneChatPanel::draw() {
    Panel::draw();
    if (isInvalid(Invalid::Data))
        commitLine();
}

void SceneChatPanel::commitLine() {
    _icon->setVisible(_type == SCENE_TYPE);
    _line->setX(_type == SCENE_TYPE ? 48 : 8);
    if (!_data)
        return _line->setText({});
    const ChatLook& look = ChatLook::of(*_data);
    const std::string head = look.tag() + ChatLook::speaker(*_data) + ": ";
    // The line is short, so it goes without the colours and sizes that the message brings along.
    const std::string message = cut(head, ChatLook::plainMessage(*_data));
    // Escaping follows the cut, so the cut cannot split an escaped character.
    _line->setText(head + HtmlTranslator::toFormat(HtmlTranslator::escape(message), look.messageColor));
    // The room is 580 - 48 - 5 = 527 beside the icon and 525 - 8 - 5 = 512 without it.
    shrinkToFit(*_line, width() - _line->x() - 5);
    _line->setY(centered(height(), _line->height() * _line->scaleY()));
}

}
