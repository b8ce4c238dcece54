#pragma once

#include "engine/base/Value.h"
#include "engine/formats/FormatError.h"

#include <algorithm>

namespace engine {

/// The objects of a message that later ones can refer to by number. It also keeps values from becoming too deep,
/// because deep ones cost stack when they are read, walked and freed; real messages are some ten levels deep. And it
/// keeps them from becoming too many: a value takes far more memory than the byte that it can come as, and the largest
/// real message has some thirty thousand.
class SharedValues {
public:
    /// Reads the content of the next object. Until that is done the object itself is null to those inside it.
    template <class Read>
    Value add(Read readContent) {
        if (++_depth > maxDepth)
            throw FormatError("nested too deep");
        const std::size_t index = _entries.size();
        _entries.push_back({nullptr, 0, 0});
        const int besides = std::exchange(_height, 0);
        const int countBefore = _count;
        Value value = readContent();
        --_depth;
        _entries[index] = {value, ++_height, _count - countBefore};
        _height = std::max(_height, besides);
        return value;
    }

    /// To be called for each value.
    void count(int values = 1) {
        _count += values;
        if (_count > maxCount)
            throw FormatError("too many values");
    }

    const Value& at(std::size_t index) {
        if (index >= _entries.size())
            throw FormatError("reference to nothing");
        const Entry& entry = _entries[index];
        // References could otherwise pile up a deeper value than any that is nested in the data.
        if (_depth + entry.height > maxDepth)
            throw FormatError("nested too deep");
        // Lists that each hold the one before twice are few, but whoever walks through them never comes to an end.
        count(entry.count);
        _height = std::max(_height, entry.height);
        return entry.value;
    }

private:
    static constexpr int maxDepth = 100;
    static constexpr int maxCount = 1'000'000;
    struct Entry {
        Value value;
        int height;
        /// Of the values inside, also behind references.
        int count;
    };
    std::vector<Entry> _entries;
    int _depth = 0;
    int _count = 0;
    /// Levels of the highest value so far inside the object that is being read.
    int _height = 0;
};

}
