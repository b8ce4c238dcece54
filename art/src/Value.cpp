/*
 * Turns a held number or text into what a script line asks for, and looks names up through nested
 * scopes. Truth is decided on the printed form, so isTrue depends on how text() rounds.
 */
#include "Value.h"

#include <charconv>
#include <cmath>
#include <cstdio>

namespace art {

namespace {

bool parseNumber(const std::string& text, double& number) {
    const char* end = text.data() + text.size();
    auto [stop, error] = std::from_chars(text.data(), end, number);
    // The whole text must be used up: "12" and "-0.5" pass, "12px" and "+3" do not.
    return error == std::errc() && stop == end && !text.empty();
}

}

bool Value::isTrue() const {
    if (!isSet())
        return false;
    double number = 0;
    const std::string shown = text();
    // "0" and "0.00" are false, "no" is true; the number 0.00001 prints as "0.0000" and is false.
    return parseNumber(shown, number) ? number != 0 : !shown.empty();
}

bool Value::isNumeric() const {
    double number = 0;
    return std::holds_alternative<double>(held) ||
           (std::holds_alternative<std::string>(held) && parseNumber(std::get<std::string>(held), number));
}

double Value::number() const {
    if (auto* number = std::get_if<double>(&held))
        return *number;
    double parsed = 0;
    if (auto* text = std::get_if<std::string>(&held); text && parseNumber(*text, parsed))
        return parsed;
    throw ArtError("'" + text() + "' is no number");
}

std::string Value::text() const {
    if (auto* text = std::get_if<std::string>(&held))
        return *text;
    auto* number = std::get_if<double>(&held);
    if (!number)
        return "";
    // The bound keeps the cast inside long long; 3.0 gives "3", 2.5 gives "2.5000".
    if (*number == std::floor(*number) && std::abs(*number) < 1e15)
        return std::to_string(static_cast<long long>(*number));
    char buffer[32];
    std::snprintf(buffer, sizeof buffer, "%.4f", *number);
    return buffer;
}

Value Scope::find(const std::string& name) const {
    // The innermost scope wins.
    for (const Scope* scope = this; scope; scope = scope->outer)
        if (auto found = scope->values.find(name); found != scope->values.end())
            return found->second;
    return {};
}

}
