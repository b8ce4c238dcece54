/*
 * Turns a value into indented text: dump() writes a header with the value's type, then a Dumper
 * walks the value and appends to one string. Objects pass through writeOnce(), which marks them by
 * address and counts the depth, and their items come back through write(), so marks and limit hold
 * for the whole tree. The marks are never cleared, so each dump needs a Dumper of its own.
 */
#include "engine/base/Dump.h"

#include "engine/base/Record.h"

#include <unordered_set>

#include <boost/core/demangle.hpp>

namespace engine {

namespace {

std::string typeName(const Value& value) {
    switch (value.kind()) {
    case Value::Kind::Absent:
        return "void";
    case Value::Kind::Null:
        return "null";
    case Value::Kind::Boolean:
        return "Boolean";
    case Value::Kind::Integer:
        return "int";
    case Value::Kind::Number:
        return "Number";
    case Value::Kind::Text:
        return "String";
    case Value::Kind::Array:
        return "Array";
    case Value::Kind::Dictionary:
        return "Object";
    case Value::Kind::Bytes:
        return "Bytes";
    case Value::Kind::Object:
        break;
    }
    // Reached only for Kind::Object. A record with a class name of its own goes by that; another
    // object goes by its real C++ class, which typeid finds through the reference because
    // RefCounted is polymorphic.
    const auto object = value.as<RefCounted>();
    const auto* record = dynamic_cast<const Record*>(object.get());
    if (record && !record->type().className().str().empty())
        return record->type().className().str();
    const RefCounted& instance = *object;
    return boost::core::demangle(typeid(instance).name());
}

class Dumper {
public:
    explicit Dumper(int maxDepth) : _maxDepth(maxDepth) {}

    void write(const Value& value) {
        if (value.isNull())
            text += value.isAbsent() ? "undefined" : "null";
        else if (value.isText())
            quote(value.text());
        else if (const auto object = value.as<RefCounted>())
            writeOnce(value, object.get());
        else
            text += value.toText();
    }

    std::string text;

private:
    void quote(std::string_view content) {
        text += '"';
        for (const char c : content) {
            if (c == '"')
                text += '\\';
            text += c;
        }
        text += '"';
    }

    void writeOnce(const Value& value, const RefCounted* object) {
        // The mark is set before the content is written, so an object that contains itself meets
        // its own mark. One that merely occurs twice, side by side, is also written out only once.
        if (!_written.insert(object).second) {
            text += "/*!!!-Recursion - call to already traced object '[object " + typeName(value) + "]' !!!*/";
            return;
        }
        // With a limit of 1 a list is written, but a list inside it gives way to this note; with 0
        // even the outermost object does.
        if (_depth == _maxDepth) {
            text += "/*!!!-The maximum limit of " + std::to_string(_depth) + " levels to trace has been reached-!!!*/";
            return;
        }
        ++_depth;
        writeContent(value);
        --_depth;
    }

    void writeContent(const Value& value) {
        if (const Array* array = value.asArray()) {
            writeItems('[', ']', array->items.size(), [&](std::size_t i) {
                text += "/*" + std::to_string(i) + "*/ ";
                write(array->items[i]);
            });
        } else if (const Bytes* bytes = value.asBytes()) {
            text += "{/*" + std::to_string(bytes->data.size()) + " bytes*/}";
        } else {
            // An object that is neither a record nor a dictionary has no fields to show and comes
            // out as {}.
            const auto record = value.as<Record>();
            const Ref<Dictionary> fields = record ? record->toDictionary() : Ref<Dictionary>(value.asDictionary());
            // toDictionary() puts a vector field into a new array. Were that freed here, a later
            // object could get its address and pass for one already written.
            if (fields)
                _kept.push_back(fields);
            writeItems('{', '}', fields ? fields->fields.size() : 0, [&](std::size_t i) {
                text += fields->fields[i].key.str() + ": ";
                write(fields->fields[i].value);
            });
        }
    }

    template <class Write>
    void writeItems(char open, char close, std::size_t count, Write writeItem) {
        text += open;
        for (std::size_t i = 0; i < count; ++i) {
            text += i ? ",\n" : "\n";
            // writeOnce() has already raised the depth: items of the outermost object get one tab,
            // its closing bracket none.
            text.append(static_cast<std::size_t>(_depth), '\t');
            writeItem(i);
        }
        if (count) {
            text += '\n';
            text.append(static_cast<std::size_t>(_depth - 1), '\t');
        }
        text += close;
    }

    int _maxDepth;
    int _depth = 0;
    std::unordered_set<const RefCounted*> _written;
    /// Lists made from records on the way: `_written` knows them by address.
    std::vector<Ref<Dictionary>> _kept;
};

}

std::string dump(const Value& value, std::string_view title, int maxDepth) {
    constexpr std::string_view line = "-------------------------";
    Dumper dumper(maxDepth);
    dumper.text = line;
    if (!title.empty())
        dumper.text.append("\n").append(title);
    dumper.text += "\nObject type is: [" + typeName(value) + "]\nObject content is: ";
    dumper.write(value);
    return dumper.text.append("\n").append(line).append("\n");
}

}
