/*
 * Builds the filter lists from language texts and career data. Each list sits in a function-local
 * static, so both sources must be ready before the first call, and later changes to them do not
 * show. Callers share one array, so a change made by one reaches the others.
 */
#include "data/PickLists.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"

namespace game {

namespace {

Value choice(const std::string& text, const char* field, int value) {
    return Value::dictionary({{"text", text}, {field, value}});
}

/// The careers of a range, where the first stands for all.
Ref<Array> careers(const char* allKey, int first, int last) {
    // With 50 and 54 this gives five records: "all" carrying 50, then the careers 51 to 54.
    auto list = make<Array>();
    list->items.push_back(choice(ResourceManager::getLanguage(allKey), "career", first));
    for (int id = first + 1; id <= last; ++id) {
        const Ref<CareerData> career = DataManager::getProfessionDataById(id);
        // An unknown career keeps its place with an empty text, so the record at index i still has
        // the value first + i.
        list->items.push_back(choice(career ? career->name : "", "career", id));
    }
    return list;
}

Ref<Array> qualities() {
    auto list = make<Array>();
    list->items.push_back(choice(ResourceManager::getLanguage("quality_all"), "quality", 0));
    for (int stars = 1; stars <= 6; ++stars)
        list->items.push_back(
            choice(ResourceManager::getLanguage("quality_" + std::to_string(stars)), "quality", stars));
    return list;
}

}

const Ref<Array>& PickLists::qualityPickData() {
    static const Ref<Array> list = qualities();
    return list;
}

const Ref<Array>& PickLists::armyCareerPickData() {
    static const Ref<Array> list = careers("race_all", 0, 7);
    return list;
}

const Ref<Array>& PickLists::expCareerPickData() {
    static const Ref<Array> list = careers("race_all", 0, 8);
    return list;
}

const Ref<Array>& PickLists::skillCareerPickData() {
    static const Ref<Array> list = careers("career_all", 50, 54);
    return list;
}

}
