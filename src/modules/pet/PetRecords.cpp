/*
 * Turns the server's entries into records for the pet list and the shop, and gives the texts for
 * quality and character. read completes what the plain conversion leaves open, and copy and clear
 * let a place of the list change its content while the record stays the same.
 */
#include "modules/pet/PetRecords.h"

#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "data/DataManager.h"

namespace game {

namespace {

Ref<PetSkillData> findSkill(const std::vector<Ref<PetSkillData>>& skills, std::int32_t id) {
    // An entry of the list may be null and is then passed over.
    const auto found = std::ranges::find_if(skills, [id](const auto& skill) { return skill && skill->id == id; });
    return found == skills.end() ? nullptr : *found;
}

}

Ref<PetSkillData> PetSkillData::of(std::int32_t id, std::int32_t lv, Status status) {
    auto skill = make<PetSkillData>();
    skill->id = id;
    skill->lv = lv;
    skill->status = status;
    return skill;
}

Ref<PetInfoData> PetInfoData::read(const Value& entry) {
    const Ref<PetInfoData> pet = toRecord<PetInfoData>(entry);
    if (!pet)
        return nullptr;
    // The server sends bare ids here, so the records are built anew from them. If skill_info has 5
    // at level 3 and used_skills has 6 at level 2, the ids 5, 6, 7 become learned at 3, given up
    // at 2 and not learned at 1. A skill in both lists counts as learned.
    pet->base_skills.clear();
    const Value& ids = entry["base_skills"];
    for (std::size_t i = 0; i < ids.size(); ++i) {
        const std::int32_t id = ids[i].toInt();
        if (const auto learned = findSkill(pet->skill_info, id))
            pet->base_skills.push_back(PetSkillData::of(id, learned->lv));
        else if (const auto used = findSkill(pet->used_skills, id))
            pet->base_skills.push_back(PetSkillData::of(id, used->lv, PetSkillData::GIVEN_UP));
        else
            pet->base_skills.push_back(PetSkillData::of(id, 1, PetSkillData::NOT_LEARNED));
    }
    return pet;
}

void PetInfoData::copy(const PetInfoData& from) {
    // Saved first, because the assignment overwrites every field. The marks belong to the place
    // and not to the pet that comes in.
    const auto marks = std::pair(is_black, is_select);
    *this = from;
    std::tie(is_black, is_select) = marks;
}

void PetInfoData::clear() {
    *this = *make<PetInfoData>();
}

std::vector<Ref<PetFoodTrayData>> PetStoreInfo::trayList() const {
    std::vector<Ref<PetFoodTrayData>> trays;
    for (std::size_t i = 0; i < food_list.size(); ++i) {
        auto tray = make<PetFoodTrayData>();
        tray->type = food_list[i];
        tray->index = static_cast<std::int32_t>(i);
        // The second list may be shorter than the first. The 0 put in for a missing item is none
        // of petFoods, so food keeps its -1.
        const std::int32_t item = i < real_food_list.size() ? real_food_list[i] : 0;
        if (const auto food = std::ranges::find(petFoods, item); food != petFoods.end())
            tray->food = static_cast<std::int32_t>(food - petFoods.begin());
        trays.push_back(std::move(tray));
    }
    return trays;
}

std::string petQualityColored(std::int32_t quality, const std::string& text) {
    return HtmlTranslator::toFormat(text, DataManager::qualityColor(quality));
}

std::string petQualityName(std::int32_t quality) {
    return petQualityColored(quality, text("petEquip_color_" + std::to_string(quality)));
}

std::string petCharacterName(std::int32_t character) {
    return text("petEquip_character_" + std::to_string(character));
}

}
