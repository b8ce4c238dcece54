#pragma once

#include "engine/base/Value.h"
#include "engine/formats/ByteView.h"

/// The game server's encoding of dynamic values.
namespace engine::amf3 {

enum class TypedObjects {
    /// Every object reads as a dictionary, so that what a reply looks like never depends on what ran before.
    AsDictionaries,
    /// Objects of a class that the program knows (see `RecordType::named`) read as such records.
    AsRecords
};

/// Reads one value; what follows it is left alone. Throws a FormatError when the data is malformed, nested too deep or
/// made of more than a million values.
/// Dates read as milliseconds since 1970, XML as text, typed lists as arrays. An object that contains itself has null
/// in that place: shared ownership could never free it.
Value decode(ByteView data, TypedObjects typedObjects = TypedObjects::AsDictionaries);

/// Records are written as typed objects under their class name, absent as undefined, objects of other kinds as null.
std::vector<std::uint8_t> encode(const Value& value);

}
