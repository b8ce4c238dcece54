/*
 * Checks the AMF0 reader against bytes laid out by hand, and the writer against that reader, with
 * JSON text as the form in which values are compared.
 */
#include "engine/formats/Amf0.h"

#include "engine/formats/FormatError.h"
#include "engine/formats/Json.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

using Data = std::vector<std::uint8_t>;

TEST(Amf0, ReadsWhatServersWrite) {
    // References count containers in the order they begin: in the seventh case the list is 0 and
    // its first object 1, so `7, 0, 1` gives that object again. A list that refers to itself while
    // it is still being read yields null.
    const std::pair<Data, const char*> cases[] = {
        {{0, 0x40, 0x59, 0, 0, 0, 0, 0, 0}, "100"},
        {{2, 0, 2, 'a', 'b'}, R"("ab")"},
        {{12, 0, 0, 0, 1, 'a'}, R"("a")"},
        {{3, 0, 1, 'a', 1, 1, 0, 0, 9}, R"({"a":true})"},
        {{16, 0, 1, 'C', 0, 1, 'a', 5, 0, 0, 9}, R"({"a":null})"},
        {{8, 0, 0, 0, 9, 0, 1, 'a', 6, 0, 0, 9}, R"({"a":null})"},
        {{10, 0, 0, 0, 2, 3, 0, 0, 9, 7, 0, 1}, "[{},{}]"},
        {{10, 0, 0, 0, 1, 7, 0, 0}, "[null]"},
        {{11, 0x40, 0x59, 0, 0, 0, 0, 0, 0, 0, 0}, "100"},
        {{17, 9, 3, 1, 4, 5}, "[5]"},
    };
    for (const auto& [data, text] : cases)
        EXPECT_EQ(json::write(amf0::decode(data)), text);
}

TEST(Amf0, ReadsWhatItWrote) {
    const Value value = json::parse(R"({"a":[1,-2.5,"x",true,null,{}],"牌":{"b":""}})");
    // Longer than 65535 bytes, so a 16-bit length cannot hold it.
    value.asDictionary()->set("long", std::string(70'000, 'x'));
    EXPECT_EQ(json::write(amf0::decode(amf0::encode(value))), json::write(value));
    // The value now holds itself, which has no end to write; it is taken out again below to break
    // the cycle.
    value.asDictionary()->set("self", value);
    EXPECT_THROW(amf0::encode(value), FormatError);
    value.asDictionary()->remove("self");
}

TEST(Amf0, MalformedDataIsAnError) {
    for (const Data& data :
         {Data{}, Data{4}, Data{2, 0, 9, 'a'}, Data{7, 0, 0}, Data{3, 0, 0, 8}, Data{10, 255, 255, 255, 255}})
        EXPECT_THROW(amf0::decode(data), FormatError);
}

}
}
