/*
 * Wraps tinyxml2 elements in small handles. Parsing builds a document, checks its top level and
 * hands out the root; handles to children share the ownership of that document, which keeps their
 * bare element pointers valid. The attribute readers go through `find`, which gives null for an
 * empty handle and for a missing attribute alike, and each turns that null into its own fallback.
 */
#include "engine/formats/Xml.h"

#include "engine/base/Value.h"
#include "engine/formats/FormatError.h"

#include <tinyxml2.h>

namespace engine {

namespace {

// Counted, so that handles can hold it as a plain `Ref<RefCounted>` and the header needs no
// tinyxml2 types but the element.
struct Document : RefCounted {
    tinyxml2::XMLDocument xml;
};

/// The library lets a second root element and text before the first one pass.
bool isSingleRoot(const tinyxml2::XMLDocument& document) {
    int roots = 0;
    for (const auto* node = document.FirstChild(); node; node = node->NextSibling()) {
        if (node->ToText())
            return false;
        // Comments and declarations are neither text nor elements and are passed over.
        roots += node->ToElement() != nullptr;
    }
    return roots == 1;
}

}

XmlElement XmlElement::parse(std::string_view text) {
    const auto document = make<Document>();
    if (document->xml.Parse(text.data(), text.size()) != tinyxml2::XML_SUCCESS)
        throw FormatError(document->xml.ErrorStr());
    if (!isSingleRoot(document->xml))
        throw FormatError("an XML document has exactly one root element");
    return {document, document->xml.RootElement()};
}

std::string XmlElement::name() const {
    if (!_element)
        return {};
    const std::string_view name = _element->Name();
    // Without a colon `find` gives npos, and npos + 1 wraps to 0, so the whole name stays; "a:b"
    // gives "b".
    return std::string(name.substr(name.find(':') + 1));
}

std::string XmlElement::text() const {
    std::string text;
    // Text inside child elements is left out: "x<b>y</b>z" gives "xz".
    if (_element)
        for (const auto* node = _element->FirstChild(); node; node = node->NextSibling())
            if (node->ToText())
                text += node->Value();
    return text;
}

const char* XmlElement::find(const char* attribute) const {
    return _element ? _element->Attribute(attribute) : nullptr;
}

bool XmlElement::has(const char* attribute) const {
    return find(attribute) != nullptr;
}

std::string XmlElement::attribute(const char* name) const {
    const char* value = find(name);
    return value ? value : "";
}

std::int32_t XmlElement::leadingInt(const char* attribute) const {
    const char* value = find(attribute);
    return value ? numberToInt(leadingInteger(value)) : 0;
}

std::int32_t XmlElement::wholeInt(const char* attribute) const {
    const char* value = find(attribute);
    return value ? numberToInt(textToNumber(value)) : 0;
}

double XmlElement::real(const char* attribute) const {
    const char* value = find(attribute);
    return leadingNumber(value ? value : "");
}

XmlElement XmlElement::child(const char* name) const {
    // The library compares full names, prefix included, so "b" does not find an element written as
    // "a:b", although `name` gives "b" for it.
    const auto* found = _element ? _element->FirstChildElement(name) : nullptr;
    return found ? XmlElement(_document, found) : XmlElement();
}

std::vector<XmlElement> XmlElement::children(const char* name) const {
    std::vector<XmlElement> children;
    if (_element)
        for (const auto* child = _element->FirstChildElement(name); child; child = child->NextSiblingElement(name))
            children.push_back({_document, child});
    return children;
}

}
