#include "ui/text/ChatLook.h"

#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "data/DataManager.h"

namespace game {

namespace {

constexpr std::uint32_t nameColor = 0xFFF5AE;
constexpr std::uint32_t ownNameColor = 0x00C0FF;

/// By the channel's number.
constexpr ChatLook looks[] = {{"chat-shijiec", 0xFFD200, 0xFFFFFF},   {"chat-xitongc", 0xFFD200, 0xFFFFFF},
                              {"chat-juntuanc", 0x07B70E, 0x07B70E},  {"chat-siliaoc", 0xFF2FEE, 0xFF2FEE},
                              {"chat-fangjianc", 0x43EBEB, 0x43EBEB}, {"chat-duiwuc", 0xFFD200, 0xFFD200},
                              {"chat-zhandouc", 0xFFD200, 0xFFFFFF},  {"", 0xFF0000, 0xFF0000}};

}

const ChatLook& ChatLook::of(const ChatContentData& line) {
    const bool isKnown = line.channelId >= 0 && line.channelId < static_cast<int>(std::size(looks));
    return looks[isKnown ? line.channelId : ChatContentData::WORLD];
}

std::string ChatLook::tag() const {
    return *tagKey ? HtmlTranslator::toFormat(text(tagKey), tagColor) : std::string();
}

bool ChatLook::isOwn(const ChatContentData& line) {
    return DataManager::userData && line.playerId == DataManager::userData->id;
}

std::string ChatLook::speaker(const ChatContentData& line, Names names) {
    const auto name = [names](const std::string& text, std::uint32_t color) {
        const std::string safe = HtmlTranslator::escape(text);
        return HtmlTranslator::toFormat(names == Names::Underlined ? HtmlTranslator::toUnderline(safe) : safe, color);
    };
    if (line.channelId != ChatContentData::PRIVATE)
        return name(line.playerName, isOwn(line) ? ownNameColor : nameColor);
    if (isOwn(line))
        return text("chat-nidui") + name(line.pname, nameColor) + text("chat-shuo");
    return name(line.playerName, nameColor) + text("chat-duinishuo");
}

}
