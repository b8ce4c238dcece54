/*
 * Moves settings between the record's fields and the "setting" store. Reading and writing both
 * take their key from `keyOf`, so a value is found again under the key it was written to.
 */
#include "data/SettingData.h"

#include "engine/storage/KeyValueStore.h"

namespace game {

namespace {

/// The one key that does not go by its field's name.
std::string_view keyOf(std::string_view field) {
    return field == "isBatch" ? "isBatchPush" : field;
}

}

void SettingData::load() {
    const std::pair<const char*, Value> defaults[] = {{"isShowBattleGrid", true},
                                                      {"isShowTearEffect", true},
                                                      {"isMusic", 1},
                                                      {"isEffect", 1},
                                                      {"isBatch", false},
                                                      {"isBindingMicroBlog", 0},
                                                      {"isAssistant", true},
                                                      {"isBindingMicroBlogTencent", 0}};
    // The server keeps it, for each account, and tells when the settings open.
    isShowInviteEffect = 0;
    const auto stored = KeyValueStore::open("setting");
    // The default counts only when the key is absent; a stored false or 0 wins over it. `isBatch`,
    // for example, is looked up as "isBatchPush".
    for (const auto& [field, value] : defaults)
        set(field, stored->has(keyOf(field)) ? stored->get(keyOf(field)) : value);
}

bool SettingData::store(std::string_view field, const Value& value) {
    // When `set` gives false, nothing is written. Otherwise the store gets what the field now
    // holds, not the argument.
    return set(field, value) && KeyValueStore::open("setting")->set(keyOf(field), get(field));
}

}
