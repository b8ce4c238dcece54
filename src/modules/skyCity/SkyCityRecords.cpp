/*
 * Turns the floors the server tells into the records the player sees. levelInfo() walks force_list
 * from the lowest floor up, lets setData() fill a new record for it, and reverses the result for
 * display.
 */
#include "modules/skyCity/SkyCityRecords.h"

#include "core/ResourceManager.h"
#include "ui/rewards/ReceivedGoods.h"

namespace game {

// Cards and awards are appended and nothing is cleared first, so a record must be filled once,
// while it is new.
void SkyLevelData::setData(const SkyFloorData& floor, std::int32_t index) {
    id = floor.id;
    name = floor.name;
    proc_flag = floor.proc_flag;
    no = index + 1;
    for (const std::int32_t card : floor.card_desc) {
        cardArr.push_back(make<SkyAwardData>());
        cardArr.back()->type = "card";
        cardArr.back()->id = card;
        cardArr.back()->flag = floor.proc_flag;
    }

    if (floor.exp > 0)
        addAward("E", 0, floor.exp);
    if (floor.silver > 0)
        addAward("S", 0, floor.silver);
    // The place in ext_award decides as well as the type: an item counts in entry 0, medals in
    // entry 1.
    const auto kindOf = [&floor](int place) {
        return static_cast<RewardKind>(floor.ext_award[place]["award_type"].toInt());
    };
    if (kindOf(0) == RewardKind::Item)
        addAward("item", floor.ext_award[0]["award_id"].toInt(), 0);
    if (kindOf(1) == RewardKind::Medals)
        addAward("H", 0, 0);
}

void SkyLevelData::addAward(const char* type, std::int32_t id, std::int32_t num) {
    const auto award = make<SkyAwardData>();
    award->type = type;
    award->id = id;
    award->num = num;
    awardArr.push_back(award);
}

std::vector<Ref<SkyLevelData>> SkyForceData::levelInfo() const {
    std::vector<Ref<SkyLevelData>> levels;
    for (const Ref<SkyFloorData>& floor : force_list) {
        const auto level = make<SkyLevelData>();
        // The size before the push is the index, so three floors get no 1, 2 and 3 and are then
        // listed as 3, 2, 1. Reversing earlier would number them from the top.
        level->setData(*floor, static_cast<std::int32_t>(levels.size()));
        levels.push_back(level);
    }
    std::ranges::reverse(levels);
    return levels;
}

std::string skyForceName(std::int32_t force) {
    return text("skyCity_" + std::to_string(force));
}

}
