#include "server/LogMask.h"

#include "engine/base/Record.h"
#include "engine/base/Strings.h"

#include <map>

namespace game {

namespace {

constexpr std::array secretParts = {"pass", "pwd", "receipt", "session", "token", "secret"};
/// As parts of a name these mean something else: "gold_ticket" is a balance. A guest logs in by the device's number.
constexpr std::array secretNames = {"ticket", "sign", "signature", "signeddata", "udid", "openid"};

bool isSecret(const std::string& key) {
    const std::string name = toLowerAscii(key);
    return std::ranges::find(secretNames, name) != secretNames.end() ||
           std::ranges::any_of(secretParts, [&](const char* part) { return name.find(part) != std::string::npos; });
}

class Masker {
public:
    Value mask(const Value& value) {
        const Ref<Record> record = value.as<Record>();
        const Ref<RefCounted> object = value.as<RefCounted>();
        if (!value.asArray() && !value.asDictionary() && !record)
            return value;
        // Once for each object: messages may share parts so often that all copies together would never end.
        const auto [known, isNew] = _masked.try_emplace(object, nullptr);
        if (isNew)
            known->second = record                 ? maskFields(*record->toDictionary())
                            : value.asDictionary() ? maskFields(*value.asDictionary())
                                                   : maskItems(*value.asArray());
        return known->second;
    }

private:
    Value maskItems(const Array& array) {
        std::vector<Value> items;
        for (const Value& item : array.items)
            items.push_back(mask(item));
        return Value::array(std::move(items));
    }

    Value maskFields(const Dictionary& dictionary) {
        auto result = make<Dictionary>();
        for (const auto& [key, field] : dictionary.fields)
            result->set(key, isSecret(key.str()) && !field.isNull() ? Value("***") : mask(field));
        return result;
    }

    std::map<Ref<RefCounted>, Value> _masked;
};

}

Value withoutSecrets(const Value& value) {
    return Masker().mask(value);
}

}
