#pragma once

#include "DataFiles.h"
#include "Expression.h"

#include <functional>
#include <string>
#include <vector>

namespace art {

/** One source text by lines, which knows where each line stands for error messages. */
struct SourceText {
    std::string name;
    std::vector<std::string> lines;

    static SourceText read(const std::filesystem::path& file);
};

/**
 * The control lines that tables and templates share:
 *   %set name expression                       names a value from here on
 *   %for name in a b c | 1..8 | file.xml/tag   repeats the lines down to %end; a data row gives name.attribute
 *   %if expression … %else … %end              keeps or drops lines
 *   %map name … %end                           names a list: of key=value pairs for find(key, name, fallback), or
 *                                              of lines that begin with a key for row(key, name, fallback)
 * Every other line goes to the handler with its {expressions} still in place.
 */
class LineScript {
public:
    using Handler = std::function<void(const std::string& line, Scope& scope)>;

    LineScript(const SourceText& source, const IconSet& icons, DataFiles& data, Handler handler)
        : source(source), icons(icons), data(data), handler(std::move(handler)) {}

    void run(Scope& scope) { run(0, source.lines.size(), scope); }

private:
    void run(size_t from, size_t to, Scope& scope);
    size_t runLine(size_t index, Scope& scope);
    size_t endOf(size_t opening, size_t& alternative) const;
    void repeat(const std::string& head, size_t from, size_t to, Scope& scope);

    const SourceText& source;
    const IconSet& icons;
    DataFiles& data;
    Handler handler;
};

/** The next word of a line, taken off its front; quotes and braces keep spaces inside a word. */
std::string takeWord(std::string_view& line);

}
