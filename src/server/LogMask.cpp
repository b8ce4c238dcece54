#include "server/LogMask.h"

#include "engine/base/Strings.h"

namespace game {

namespace {

constexpr std::array secretWords = {"pass", "pwd", "ticket", "receipt", "session", "token", "secret", "sign"};
/// Messages do not nest deeper than this, and one that holds itself would never end.
constexpr int deepest = 20;

bool isSecret(const std::string& key) {
    const std::string name = toLowerAscii(key);
    return std::ranges::any_of(secretWords, [&](const char* word) { return name.find(word) != std::string::npos; });
}

Value masked(const Value& value, int depth) {
    if (depth > deepest)
        return value;
    if (const Array* array = value.asArray()) {
        std::vector<Value> items;
        for (const Value& item : array->items)
            items.push_back(masked(item, depth + 1));
        return Value::array(std::move(items));
    }
    const Dictionary* dictionary = value.asDictionary();
    if (!dictionary)
        return value;
    auto result = make<Dictionary>();
    for (const auto& [key, field] : dictionary->fields)
        result->set(key, isSecret(key.str()) && !field.isNull() ? Value("***") : masked(field, depth + 1));
    return result;
}

}

Value withoutSecrets(const Value& value) {
    return masked(value, 0);
}

}
