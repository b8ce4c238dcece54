/*
 * Changes the player's fields by name and tells listeners through `announce`. Fields are set
 * before the event goes out, so a listener that reads the record finds the new value.
 */
#include "data/UserData.h"

namespace game {

void UserData::updateValue(const std::string& type, const Value& value) {
    const Value oldValue = get(type);
    if (oldValue.isAbsent() || oldValue.looselyEquals(value))
        return;
    set(type, value);
    announce(type, value, oldValue);
}

void UserData::addValue(const std::string& type, const Value& value) {
    const Value oldValue = get(type);
    if (oldValue.isAbsent())
        return;
    // With `order` at 190 and `max_order` at 200, adding 20 gives 200; other fields have no cap
    // here.
    const double sum = oldValue.toNumber() + value.toNumber();
    set(type, type == "order" ? std::min<double>(sum, max_order) : sum);
    announce(type, get(type));
}

// Events go out through this record's own dispatcher, so a replacement record needs
// `takeListeners` first to reach the old one's listeners.
void UserData::announceChanges(const UserData& since) {
    for (const RecordType::Field& field : Record::type().fields()) {
        const Value value = field.get(*this);
        const Value oldValue = field.get(since);
        if (!value.looselyEquals(oldValue))
            announce(field.name.str(), value, oldValue);
    }
}

void UserData::announce(const std::string& type, const Value& value, const Value& oldValue) {
    Value data = Value::dictionary({{"type", type}, {"value", value}});
    if (!oldValue.isAbsent())
        data.asDictionary()->set("oldValue", oldValue);
    _events->dispatchEventWith(UPDATE_VALUE, data);
}

void UserData::setHasLuckShop(bool has) {
    if (!ext_flag)
        ext_flag = make<Array>();
    // A list of two grows to four, the least that has a place 3; entries already there stay.
    if (ext_flag->items.size() <= LUCK_SHOP)
        ext_flag->items.resize(LUCK_SHOP + 1);
    ext_flag->items[LUCK_SHOP] = has ? 1 : 0;
}

}
