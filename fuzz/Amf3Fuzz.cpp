/*
 * Feeds arbitrary bytes to the AMF3 decoder, once for each way of treating typed objects, and
 * checks that a decoded value survives being written and read again. A FormatError is an accepted
 * answer; a difference between the two dumps aborts.
 */
#include "engine/base/Dump.h"
#include "engine/base/Record.h"
#include "engine/formats/Amf3.h"
#include "engine/formats/FormatError.h"

#include <cstdlib>

namespace engine {
namespace {

struct Node : Record {
    static constexpr std::string_view className = "N";
    std::int32_t a;
    std::string b;
    Value c;
    std::vector<double> d;
};
BOOST_DESCRIBE_STRUCT(Node, (Record), (a, b, c, d))

}
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    using namespace engine;
    RecordType::of<Node>();
    for (const auto typed : {amf3::TypedObjects::AsDictionaries, amf3::TypedObjects::AsRecords}) {
        try {
            const Value value = amf3::decode(ByteView(data, size), typed);
            // The record itself is dropped: the conversion may succeed or throw a FormatError, and
            // both are fine.
            toRecord<Node>(value);
            // What was written here reads as the same. The input itself may hold names that cannot be written.
            const Value own = amf3::decode(amf3::encode(value), typed);
            const Value again = amf3::decode(amf3::encode(own), typed);
            if (dump(again) != dump(own))
                std::abort();
        } catch (const FormatError&) {
        }
    }
    return 0;
}
