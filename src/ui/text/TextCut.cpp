#include "ui/text/TextCut.h"

#include "engine/base/Strings.h"
#include "engine/text/Utf.h"

#include <algorithm>

namespace game {

namespace {

using namespace engine;

constexpr std::string_view breakMark = "#!br#";

bool isIdeograph(char32_t character) {
    return character >= 0x4E00 && character <= 0x9FA5;
}

/// Walks over a text and tells tags from characters that are seen. `onTag` gets the tag, `onCharacter` the character
/// and its place.
template <class OnTag, class OnCharacter>
void walk(const std::string& text, const OnTag& onTag, const OnCharacter& onCharacter) {
    for (std::size_t position = 0; position < text.size();) {
        const std::size_t start = position;
        const std::size_t end = text[start] == '<' ? text.find('>', start) : std::string::npos;
        if (end != std::string::npos) {
            position = end + 1;
            onTag(std::string_view(text).substr(start, position - start));
        } else {
            onCharacter(utf::next(text, position), start);
        }
    }
}

std::string closingTag(std::string_view tag) {
    return "</" + std::string(tag.substr(1, tag.find_first_of(" >") - 1)) + ">";
}

/// The characters that are seen, and the tags that are open at a place of the text.
struct Reading {
    std::u32string characters;
    std::vector<std::size_t> places;

    explicit Reading(const std::string& text) {
        walk(
            text, [](std::string_view) {},
            [&](char32_t character, std::size_t place) {
                characters += character;
                places.push_back(place);
            });
        places.push_back(text.size());
    }

    /// Where to cut so that no word is torn: after the last space, or within Chinese text anywhere.
    std::size_t cutNear(std::size_t limit) const {
        const auto isSpace = [&](std::size_t i) { return i < characters.size() && characters[i] == U' '; };
        const auto head = std::u32string_view(characters).substr(0, limit);
        if (std::ranges::any_of(head, isIdeograph) || isSpace(limit) || isSpace(limit + 1))
            return limit + 1;
        const std::size_t space = head.rfind(U' ');
        return space == std::u32string_view::npos || space == 0 ? 0 : space + 1;
    }
};

std::vector<std::string_view> openTagsAt(const std::string& text, std::size_t place) {
    std::vector<std::string_view> open;
    walk(
        text,
        [&](std::string_view tag) {
            if (tag.data() >= text.data() + place)
                return;
            if (!tag.starts_with("</"))
                open.push_back(tag);
            else if (!open.empty())
                open.pop_back();
        },
        [](char32_t, std::size_t) {});
    return open;
}

}

std::vector<std::string> splitAtMarks(const std::string& text) {
    std::string rest = replaceAll(replaceAll(text, "\\n", breakMark), "\n", breakMark);
    std::vector<std::string> pieces;
    const auto add = [&](std::string piece) {
        if (!piece.empty())
            pieces.push_back(std::move(piece));
    };
    while (true) {
        const std::size_t start = rest.find("#!");
        const std::size_t end = start == std::string::npos ? start : rest.find('#', start + 2);
        if (end == std::string::npos)
            break;
        add(rest.substr(0, start));
        add(rest.substr(start + 2, end - start - 2));
        rest.erase(0, end + 1);
    }
    add(std::move(rest));
    return pieces;
}

std::string visibleText(const std::string& text) {
    std::string marked = replaceAll(replaceAll(text, "\\n", ""), "\n", "");
    for (std::size_t start; (start = marked.find("#!")) != std::string::npos;) {
        const std::size_t end = marked.find('#', start + 2);
        marked.erase(start, end == std::string::npos ? 2 : end + 1 - start);
    }
    std::string visible;
    walk(
        marked, [](std::string_view) {}, [&](char32_t character, std::size_t) { utf::append(visible, character); });
    return visible;
}

TextCut cutText(const std::string& text, int characters, bool isRowStart) {
    const Reading reading(text);
    const std::size_t limit = static_cast<std::size_t>(std::max(characters, 1));
    if (reading.characters.size() <= limit)
        return {text, {}};
    std::size_t cut = reading.cutNear(limit);
    if (cut == 0 && !isRowStart)
        return {{}, text};
    // A word that no row can hold is torn.
    cut = std::min(cut == 0 ? limit : cut, reading.characters.size());
    std::size_t next = cut;
    while (next < reading.characters.size() && reading.characters[next] == U' ')
        ++next;

    const std::size_t end = reading.places[cut];
    TextCut result{text.substr(0, end), {}};
    const std::vector<std::string_view> open = openTagsAt(text, end);
    for (auto tag = open.rbegin(); tag != open.rend(); ++tag)
        result.first += closingTag(*tag);
    if (next == reading.characters.size())
        return result;
    for (const std::string_view tag : openTagsAt(text, reading.places[next]))
        result.rest += tag;
    result.rest += text.substr(reading.places[next]);
    return result;
}

}
