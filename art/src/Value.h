#pragma once

#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>

namespace art {

/** What an expression of a table or template yields; empty for a name that nobody has set. */
class Value {
public:
    Value() = default;
    Value(double number) : held(number) {}
    Value(std::string text) : held(std::move(text)) {}
    Value(const char* text) : held(std::string(text)) {}

    bool isSet() const { return !std::holds_alternative<std::monostate>(held); }
    bool isTrue() const;
    double number() const;
    std::string text() const;
    /** A text that reads as a number counts as one, since arguments arrive as text. */
    bool isNumeric() const;

private:
    std::variant<std::monostate, double, std::string> held;
};

/** Names visible to a line: its own first, then those of the scope around it. */
class Scope {
public:
    explicit Scope(const Scope* outer = nullptr) : outer(outer) {}

    void set(const std::string& name, Value value) { values[name] = std::move(value); }
    Value find(const std::string& name) const;

private:
    const Scope* outer;
    std::map<std::string, Value> values;
};

struct ArtError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

}
