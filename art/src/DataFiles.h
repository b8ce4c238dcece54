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

    /** A file that the first directory lacks is taken from the sample directory. */
    DataFiles(std::filesystem::path directory, std::filesystem::path samples)
        : directory(std::move(directory)), samples(std::move(samples)) {}

    /** The attributes and text children of every element of that name, wherever it stands in the file. */
    const std::vector<Row>& rows(const std::string& file, const std::string& element);

private:
    std::filesystem::path directory, samples;
    std::map<std::string, std::vector<Row>> known;
};

}
