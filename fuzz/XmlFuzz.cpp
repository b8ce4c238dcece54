/*
 * Parses arbitrary bytes as XML and reads through the whole tree that results; a FormatError is an
 * accepted answer.
 */
#include "engine/formats/FormatError.h"
#include "engine/formats/Xml.h"

namespace {

std::size_t visit(const engine::XmlElement& element) {
    // The sum only gives the reading a purpose; the caller drops it.
    std::size_t size = element.name().size() + element.text().size() + element.attribute("a").size();
    for (const auto& child : element.children())
        size += visit(child);
    return size;
}

}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    try {
        visit(engine::XmlElement::parse({reinterpret_cast<const char*>(data), size}));
    } catch (const engine::FormatError&) {
    }
    return 0;
}
