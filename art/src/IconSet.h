#pragma once

#include <filesystem>
#include <string>
#include <unordered_map>

namespace art {

/** The silhouettes by name; each is SVG markup on a square of 512 by 512 drawn in "currentColor". */
class IconSet {
public:
    void load(const std::filesystem::path& file);
    const std::string& markup(const std::string& name) const;

private:
    std::unordered_map<std::string, std::string> bodies;
};

}
