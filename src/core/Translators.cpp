/*
 * Builds and strips label markup as plain strings and turns seconds into clock text. Both time
 * formats share clockParts and differ only in what they put around the parts. Values are dumped
 * only while the logger is open, which spares the work otherwise.
 */
#include "core/Translators.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "engine/base/Dump.h"

#include <cstdio>

namespace game {

namespace {

std::string twoDigits(int number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

// Fractions are cut off and hours do not wrap: 3725.9 gives "01", "02", "05", and 360000 gives
// "100" hours.
std::array<std::string, 3> clockParts(double seconds) {
    return {twoDigits(static_cast<int>(seconds / 3600)), twoDigits(static_cast<int>(std::fmod(seconds / 60, 60))),
            twoDigits(static_cast<int>(std::fmod(seconds, 60)))};
}

}

// The input goes in as it is, so tags in it stay active; text typed by players has to pass through
// escape first.
std::string HtmlTranslator::toFormat(const std::string& input, std::uint32_t color, int size) {
    char digits[12];
    std::snprintf(digits, sizeof digits, "%x", color);
    const std::string sizePart = size ? " size='" + std::to_string(size) + "'" : "";
    return "<font color='#" + std::string(digits) + "'" + sizePart + ">" + input + "</font>";
}

std::string HtmlTranslator::toUnderline(const std::string& input) {
    return "<u>" + input + "</u>";
}

std::string HtmlTranslator::escape(const std::string& input) {
    std::string text;
    for (const char character : input) {
        // The ampersand is replaced as well, or a typed "&lt;" would show as a bracket; it becomes
        // "&amp;lt;". A lone ">" opens no tag and stays.
        if (character == '&')
            text += "&amp;";
        else if (character == '<')
            text += "&lt;";
        else
            text += character;
    }
    return text;
}

std::string HtmlTranslator::deleteHtmlCode(const std::string& input) {
    std::string text;
    for (std::size_t position = 0; position < input.size(); ++position) {
        // The search starts two places on, so "<>" does not count as a tag. In "<b>Hi</b>" the
        // position jumps to each closing bracket and "Hi" remains; "1 < 2" has no closing one and
        // loses just the bracket.
        const std::size_t end = input[position] == '<' ? input.find('>', position + 2) : std::string::npos;
        if (end != std::string::npos && input[position + 1] != '>')
            position = end;
        else if (input[position] != '<' && input[position] != '>')
            text += input[position];
    }
    return text;
}

std::string StringTranslator::formatTime(double seconds) {
    const auto [hours, minutes, rest] = clockParts(seconds);
    return hours + ":" + minutes + ":" + rest;
}

std::string StringTranslator::formatChinaTime(double seconds) {
    const auto [hours, minutes, rest] = clockParts(seconds);
    return hours + ResourceManager::getLanguage("wishingWell_shi") + minutes +
           ResourceManager::getLanguage("wishingWell_fen") + rest + ResourceManager::getLanguage("wishingWell_miao");
}

std::string ObjectTranslator::toString(const Value& value) {
    return GameConfig::isOpenLogger ? dump(value) : std::string();
}

}
