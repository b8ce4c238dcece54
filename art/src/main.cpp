/*
 * Builds the pictures from the command line, unless they are up to date. The inputs and the
 * running program are digested first, and if the output directory already matches that digest, the
 * icons and data rows are not even loaded. The exit code is 0 for built or current, 1 for an error
 * and 2 for wrong usage.
 */
#include "ArtBuild.h"
#include "Files.h"

#include <algorithm>
#include <iostream>
#include <thread>

namespace {

namespace fs = std::filesystem;

/** Everything that can change a picture: templates, tables, data rows, the silhouettes and the tool itself. */
std::string digestSources(const std::vector<fs::path>& places, const std::string& toolDigest) {
    std::vector<fs::path> files;
    for (const fs::path& place : places) {
        // A place may be a single file, like the icon list; one that does not exist adds nothing.
        if (is_regular_file(place))
            files.push_back(place);
        else if (is_directory(place))
            for (const auto& entry : fs::recursive_directory_iterator(place))
                if (entry.is_regular_file())
                    files.push_back(entry.path());
    }
    // Directories are listed in no fixed order, so without sorting the digest could change while
    // the files do not.
    std::sort(files.begin(), files.end());
    art::Digest digest;
    digest.add(toolDigest);
    for (const fs::path& file : files)
        digest.add(file.filename().string()).add(art::readFile(file));
    return digest.text();
}

int usage() {
    std::cerr
        << "usage: artpack <source dir> <output dir> [--icons <icons.json>] [--data <data dir>] [--threads <n>]\n";
    return 2;
}

}

int main(int count, char** words) {
    // The program's own name counts too, so two directories and complete option pairs give 3, 5 or
    // 7.
    if (count < 3 || count % 2 == 0)
        return usage();
    const fs::path source = words[1], output = words[2];
    fs::path icons = source / "node_modules/@iconify-json/game-icons/icons.json";
    fs::path data = source / "../assets/dataXML";
    // hardware_concurrency() may answer 0 when it cannot tell.
    unsigned threads = std::max(1u, std::thread::hardware_concurrency());
    for (int i = 3; i + 1 < count; i += 2) {
        const std::string option = words[i];
        if (option == "--icons")
            icons = words[i + 1];
        else if (option == "--data")
            data = words[i + 1];
        else if (option == "--threads")
            threads = std::max(1, std::atoi(words[i + 1]));
        else
            return usage();
    }

    try {
        // On Linux this link leads to the running program, so a rebuilt tool makes the pictures
        // outdated.
        const std::string tool = art::Digest().add(art::readFile(fs::canonical("/proc/self/exe"))).text();
        const std::string sources = digestSources({source / "templates", source / "tables", data, icons}, tool);
        art::ArtBuild build(output, tool, threads);
        if (build.isCurrent(sources))
            return 0;
        art::IconSet silhouettes;
        silhouettes.load(icons);
        art::DataFiles rows(data);
        build.run(art::ArtPlan(source, silhouettes, rows), sources);
    } catch (const std::exception& error) {
        std::cerr << "art: " << error.what() << "\n";
        return 1;
    }
    return 0;
}
