#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <utility>
#include <vector>

namespace art {

/** The game's data rows from which families of pictures are drawn. */
class DataFiles {
public:
    using Row = std::vector<std::pair<std::string, std::string>>;

    explicit DataFiles(std::filesystem::path directory) : directory(std::move(directory)) {}

    /** The attributes and text children of every element of that name, wherever it stands; none without the file. */
    const std::vector<Row>& rows(const std::string& file, const std::string& element);

private:
    std::filesystem::path directory;
    std::map<std::string, std::vector<Row>> known;
};

}
