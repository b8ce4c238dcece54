#pragma once

#include "engine/base/Value.h"

namespace engine {

/// What a drag carries, each thing under the name of its format. Drop targets look for the formats they know.
class DragData : public RefCounted {
public:
    DragData() = default;
    DragData(std::string_view format, Value value) { set(format, std::move(value)); }

    bool has(std::string_view format) const { return _formats.has(format); }
    /// Absent when the drag does not carry the format.
    const Value& get(std::string_view format) const { return _formats.get(format); }
    void set(std::string_view format, Value value) { _formats.set(format, std::move(value)); }
    void clear() { _formats.fields.clear(); }

private:
    Dictionary _formats;
};

}
