/*
 * Turns chat lines into markup for display. The channel's number picks a row of a fixed table,
 * which gives the tag and the colours. Names are escaped and then wrapped in tags, while messages
 * are parsed first and rebuilt from their runs, so that only colour and underline survive.
 */
#include "ui/text/ChatLook.h"

#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/text/StyledText.h"

namespace game {

namespace {

constexpr std::uint32_t nameColor = 0xFFF5AE;
constexpr std::uint32_t ownNameColor = 0x00C0FF;
constexpr int mostBreaks = 3;

/// By the channel's number.
constexpr ChatLook looks[] = {{"chat-shijiec", 0xFFD200, 0xFFFFFF},   {"chat-xitongc", 0xFFD200, 0xFFFFFF},
                              {"chat-juntuanc", 0x07B70E, 0x07B70E},  {"chat-siliaoc", 0xFF2FEE, 0xFF2FEE},
                              {"chat-fangjianc", 0x43EBEB, 0x43EBEB}, {"chat-duiwuc", 0xFFD200, 0xFFD200},
                              {"chat-zhandouc", 0xFFD200, 0xFFFFFF},  {"", 0xFF0000, 0xFF0000}};

bool isLineEnd(char character) {
    return character == '\n' || character == '\r';
}

}

const ChatLook& ChatLook::of(const ChatContentData& line) {
    // Tested on both sides, since the number is used as an index into the table.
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
        // Escaped before the tags are added: a name that holds markup shows as typed, and the tags
        // added here still work.
        const std::string safe = HtmlTranslator::escape(text);
        return HtmlTranslator::toFormat(names == Names::Underlined ? HtmlTranslator::toUnderline(safe) : safe, color);
    };
    if (line.channelId != ChatContentData::PRIVATE)
        return name(line.playerName, isOwn(line) ? ownNameColor : nameColor);
    // For an own private line the name shown is that of the other player, pname; for one received
    // it is the sender's.
    if (isOwn(line))
        return joinWords({text("chat-nidui"), name(line.pname, nameColor)}) + text("chat-shuo");
    return joinWords({name(line.playerName, nameColor), text("chat-duinishuo")});
}

std::string ChatLook::message(const ChatContentData& line) {
    StyledText said = StyledText::markup(line.msg, nullptr);
    // A player's second paragraph could pass for a line of the system's.
    const int allowed = line.channelId == ChatContentData::SYSTEM ? mostBreaks : 0;
    int breaks = 0;
    // Each character is swapped for one space, so the text keeps its length and the begins of the
    // runs stay valid. A system line with five breaks keeps the first three, other lines keep
    // none.
    for (char& character : said.text)
        if (isLineEnd(character) && ++breaks > allowed)
            character = ' ';
    std::string shown;
    for (std::size_t i = 0; i < said.runs.size(); ++i) {
        const auto& [begin, style] = said.runs[i];
        // A run reaches to the begin of the next one, the last to the end of the text: begins 0
        // and 5 in 12 characters give 0 to 5 and 5 to 12.
        const std::size_t end = i + 1 < said.runs.size() ? said.runs[i + 1].begin : said.text.size();
        std::string part = HtmlTranslator::escape(said.text.substr(begin, end - begin));
        if (style.underline)
            part = HtmlTranslator::toUnderline(part);
        // Text in the default colour gets no tag, so it takes on the colour around it.
        shown += style.color == TextFormat::defaultColor ? part : HtmlTranslator::toFormat(part, style.color);
    }
    return shown;
}

// The result is not escaped again, so it suits a label that does not read markup.
std::string ChatLook::plainMessage(const ChatContentData& line) {
    std::string said = StyledText::markup(line.msg, nullptr).text;
    std::ranges::replace_if(said, isLineEnd, ' ');
    return said;
}

}
