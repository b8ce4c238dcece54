#pragma once

#include "engine/base/Ref.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace tinyxml2 {
class XMLElement;
}

namespace engine {

/// An element of an XML document. It keeps the whole document alive, so it may be stored and passed on freely. An
/// empty one, such as a child that does not exist, has no name, no attributes and no children.
class XmlElement {
public:
    XmlElement() = default;

    /// Reads a document and gives its root element; throws a FormatError when the text is malformed. Entities that a
    /// document declares itself are not read.
    static XmlElement parse(std::string_view text);

    explicit operator bool() const { return _element != nullptr; }

    /// The name without its namespace prefix.
    std::string name() const;
    /// The character data directly inside.
    std::string text() const;

    bool has(const char* attribute) const;
    /// Empty when there is no such attribute.
    std::string attribute(const char* name) const;
    /// The whole number that the attribute begins with ("2W" is 2), else 0.
    std::int32_t leadingInt(const char* attribute) const;
    /// The attribute read as one number and cut to a whole one ("2W" is 0).
    std::int32_t wholeInt(const char* attribute) const;
    /// The number that the attribute begins with, else not-a-number.
    double real(const char* attribute) const;

    /// The first child of that name.
    XmlElement child(const char* name) const;
    /// The children of that name, or all, in document order.
    std::vector<XmlElement> children(const char* name = nullptr) const;

private:
    XmlElement(Ref<RefCounted> document, const tinyxml2::XMLElement* element)
        : _document(std::move(document)), _element(element) {}
    const char* find(const char* attribute) const;

    Ref<RefCounted> _document;
    const tinyxml2::XMLElement* _element = nullptr;
};

}
