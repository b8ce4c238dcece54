#include "ui/hud/SceneChatPanel.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/text/Utf.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr int fontSize = 22;
constexpr double longestLine = 500;
constexpr std::size_t longestMessage = 30;
constexpr std::uint32_t nameColor = 0xFFF5AE;
constexpr std::uint32_t ownNameColor = 0x00C0FF;

/// How the lines of a channel look, by its number.
struct ChannelLook {
    const char* labelKey;
    std::uint32_t labelColor;
    std::uint32_t messageColor;
};
constexpr ChannelLook channelLooks[] = {{"chat-shijiec", 0xFFD200, 0xFFFFFF},   {"chat-xitongc", 0xFFD200, 0xFFFFFF},
                                        {"chat-juntuanc", 0x07B70E, 0x07B70E},  {"chat-siliaoc", 0xFF2FEE, 0xFF2FEE},
                                        {"chat-fangjianc", 0x43EBEB, 0x43EBEB}, {"chat-duiwuc", 0xFFD200, 0xFFD200},
                                        {"chat-zhandouc", 0xFFD200, 0xFFFFFF},  {"chat-", 0xFF0000, 0xFF0000}};

const ChannelLook& lookOf(const ChatContentData& line) {
    const bool isKnown = line.channelId >= 0 && line.channelId < static_cast<int>(std::size(channelLooks));
    return channelLooks[isKnown ? line.channelId : ChatContentData::WORLD];
}

std::string colored(const std::string& text, std::uint32_t color) {
    return HtmlTranslator::toFormat(HtmlTranslator::escape(text), color);
}

std::string speaker(const ChatContentData& line) {
    const bool isOwn = DataManager::userData && line.playerId == DataManager::userData->id;
    if (line.channelId != ChatContentData::PRIVATE)
        return colored(line.playerName, isOwn ? ownNameColor : nameColor);
    if (isOwn)
        return ResourceManager::getLanguage("chat-nidui") + colored(line.pname, nameColor) +
               ResourceManager::getLanguage("chat-shuo");
    return colored(line.playerName, nameColor) + ResourceManager::getLanguage("chat-duinishuo");
}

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
    const ChannelLook& look = lookOf(*_data);
    const std::string head =
        HtmlTranslator::toFormat(ResourceManager::getLanguage(look.labelKey), look.labelColor) + speaker(*_data) + ": ";
    _line->setText(head + colored(cut(head, _data->msg), look.messageColor));
    shrinkToFit(*_line, width() - _line->x() - 5);
    _line->setY(centered(height(), _line->height() * _line->scaleY()));
}

}
