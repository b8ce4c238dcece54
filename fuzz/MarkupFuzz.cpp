#include "engine/text/StyledText.h"
#include "ui/text/TextCut.h"

#include <cstdlib>

using namespace engine;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string source(reinterpret_cast<const char*>(data), size);
    const auto text = StyledText::markup(source, nullptr);
    if (text.runs.empty() || text.runs.front().begin != 0)
        std::abort();
    for (std::size_t i = 1; i < text.runs.size(); ++i)
        if (text.runs[i].begin <= text.runs[i - 1].begin || text.runs[i].begin > text.text.size())
            std::abort();

    // A label too narrow for anything has a row for every character at most, and one for what stands before them.
    const auto format = make<TextFormat>();
    for (const std::string& piece : game::splitAtMarks(source))
        if (game::wrapMarkup(piece, format, 1, 2).size() > piece.size() + 1)
            std::abort();
    return 0;
}
