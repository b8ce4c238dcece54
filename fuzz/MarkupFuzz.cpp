#include "engine/text/StyledText.h"
#include "ui/text/TextCut.h"

#include <cstdlib>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto text = engine::StyledText::markup({reinterpret_cast<const char*>(data), size}, nullptr);
    if (text.runs.empty() || text.runs.front().begin != 0)
        std::abort();
    for (std::size_t i = 1; i < text.runs.size(); ++i)
        if (text.runs[i].begin <= text.runs[i - 1].begin || text.runs[i].begin > text.text.size())
            std::abort();

    // A label cuts its text row by row until nothing is left.
    const std::string source(reinterpret_cast<const char*>(data), size);
    for (std::string rest : game::splitAtMarks(source))
        for (std::size_t rows = 0; !rest.empty(); rest = game::cutText(rest, 5, true).rest)
            if (++rows > size)
                std::abort();
    return 0;
}
