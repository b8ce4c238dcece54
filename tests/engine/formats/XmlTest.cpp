/*
 * Checks the XML reader: what it accepts, how attributes turn into numbers, how long elements live
 * and which texts it refuses. Missing elements and attributes are read as empty, whereas malformed
 * text throws a `FormatError`.
 */
#include "engine/formats/Xml.h"

#include "engine/formats/FormatError.h"

#include <cmath>

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Xml, ReadsDataFilesAsTheyAreShipped) {
    // The byte order mark, the prefix without a declaration and the missing space before `name`
    // must all be tolerated.
    const XmlElement root = XmlElement::parse("\xEF\xBB\xBF<?xml version=\"1.0\" encoding=\"utf-8\"?>\r\n"
                                              "<!-- rewards --><d:rewards>"
                                              "<!-- first --><row id = \"1\"name='a &amp;lt; &#x4E2D;'/>"
                                              "<other/><row id=\"2\"/>one<!-- - --><![CDATA[ <two>]]>"
                                              "</d:rewards>");
    EXPECT_EQ(root.name(), "rewards");
    // Text is joined across the comment and the CDATA section, whose `<two>` stays text.
    EXPECT_EQ(root.text(), "one <two>");
    EXPECT_EQ(root.children().size(), 3u);
    const auto rows = root.children("row");
    ASSERT_EQ(rows.size(), 2u);
    // Entities are resolved once: `&amp;lt;` becomes `&lt;` and not `<`.
    EXPECT_EQ(rows[0].attribute("name"), "a &lt; 中");
    EXPECT_EQ(rows[1].attribute("id"), "2");
    EXPECT_EQ(rows[1].attribute("name"), "");
    // A missing attribute reads like an empty one; only `has` tells them apart.
    EXPECT_FALSE(rows[1].has("name"));
}

TEST(Xml, ConvertsAttributesAsTheirFieldsAsk) {
    struct Case {
        const char* text;
        int leading, whole;
        double real;
    };
    // `leadingInt` stops at the first character that does not fit, `wholeInt` wants the entire
    // text to be a number: "2W" gives 2 and 0, "1e3" gives 1 and 1000. A leading zero does not
    // mean octal. 4294967297 is 2^32 + 1 and wraps to 1 as an integer.
    const Case cases[] = {
        {"12", 12, 12, 12},
        {" -7 ", -7, -7, -7},
        {"2.4", 2, 2, 2.4},
        {"2W", 2, 0, 2},
        {"1004,1005", 1004, 0, 1004},
        {"0x1F", 31, 31, 0},
        {"1e3", 1, 1000, 1000},
        {"010", 10, 10, 10},
        {"4294967297", 1, 1, 4294967297.0},
        {"", 0, 0, NAN},
        {"x", 0, 0, NAN},
        {"--1", 0, 0, NAN},
    };
    for (const Case& test : cases) {
        const XmlElement element = XmlElement::parse("<a v='" + std::string(test.text) + "'/>");
        EXPECT_EQ(element.leadingInt("v"), test.leading) << test.text;
        EXPECT_EQ(element.wholeInt("v"), test.whole) << test.text;
        // NaN equals nothing, so this line lets it pass and the next one demands that both or
        // neither are NaN.
        EXPECT_TRUE(element.real("v") == test.real || std::isnan(test.real)) << test.text;
        EXPECT_EQ(std::isnan(element.real("v")), std::isnan(test.real)) << test.text;
    }
}

TEST(Xml, ElementsOutliveTheirRootAndMissingOnesAreEmpty) {
    // The root is a temporary that is gone after this line, so the child has to keep what it needs
    // alive.
    XmlElement child = XmlElement::parse("<a><b c='1'/></a>").child("b");
    EXPECT_EQ(child.attribute("c"), "1");
    child = child.child("none");
    EXPECT_FALSE(child);
    EXPECT_EQ(child.child("deeper").attribute("c") + child.name() + child.text(), "");
    EXPECT_TRUE(child.children().empty());
}

TEST(Xml, MalformedTextIsAnError) {
    std::string deep;
    for (int i = 0; i < 100000; ++i)
        deep += "<a>";
    // The length is given for the text with a zero byte, since the constructor would otherwise
    // stop there. The deep text must end in an exception too, not in an exhausted stack.
    for (const std::string& text : {std::string(), std::string("text"), std::string("<a"), std::string("<a></b>"),
                                    std::string("<a b='1' b='2'/>"), std::string("<a/><b/>"), std::string("x<a/>"),
                                    std::string("<a><b></a>"), std::string("<a>\0</a>", 8), deep})
        EXPECT_THROW(XmlElement::parse(text), FormatError) << text.substr(0, 20);
}

}
}
