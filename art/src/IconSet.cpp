/*
 * Fills a map of icon markup from JSON and hands it out by name, which needs load() first.
 */
#include "IconSet.h"

#include "Files.h"
#include "Value.h"

#include <boost/json.hpp>

namespace art {

void IconSet::load(const std::filesystem::path& file) {
    const auto document = boost::json::parse(readFile(file));
    // emplace() keeps an existing entry, so the first icon of a name wins across several loads.
    for (const auto& icon : document.at("icons").as_object())
        bodies.emplace(icon.key(), icon.value().at("body").as_string());
}

const std::string& IconSet::markup(const std::string& name) const {
    auto found = bodies.find(name);
    if (found == bodies.end())
        throw ArtError("there is no icon '" + name + "'");
    return found->second;
}

}
