/*
 * Reads rows of names and values out of XML files and remembers them. rows() answers from known if
 * it can; otherwise it parses the file, and collect() walks the tree and turns each matching
 * element into a row with rowOf().
 */
#include "DataFiles.h"

#include "Value.h"

#include <boost/property_tree/xml_parser.hpp>

namespace art {

namespace {

using boost::property_tree::ptree;

DataFiles::Row rowOf(const ptree& element) {
    DataFiles::Row row;
    // Attributes and child elements end up alike in one row, in the order of the file.
    for (const auto& [name, child] : element) {
        if (name == "<xmlattr>")
            for (const auto& [attribute, value] : child)
                row.emplace_back(attribute, value.data());
        else if (name != "<xmlcomment>")
            row.emplace_back(name, child.data());
    }
    return row;
}

void collect(const ptree& tree, const std::string& wanted, std::vector<DataFiles::Row>& rows) {
    // A matching element is taken as a row and not searched further.
    for (const auto& [name, child] : tree) {
        // Some files wrap their rows into a list element of the same name.
        if (name == wanted && child.find(wanted) == child.not_found())
            rows.push_back(rowOf(child));
        else if (name != "<xmlattr>")
            collect(child, wanted, rows);
    }
}

}

const std::vector<DataFiles::Row>& DataFiles::rows(const std::string& file, const std::string& element) {
    auto [entry, isNew] = known.try_emplace(file + "/" + element);
    if (!isNew)
        return entry->second;
    // A file that does not exist gives an empty list of rows, which is remembered too.
    const auto path = directory / file;
    if (!exists(path))
        return entry->second;
    try {
        ptree tree;
        read_xml(path.string(), tree, boost::property_tree::xml_parser::no_comments);
        collect(tree, element, entry->second);
    } catch (const boost::property_tree::xml_parser_error& error) {
        throw ArtError(file + " is no sound XML: " + error.message());
    }
    return entry->second;
}

}
