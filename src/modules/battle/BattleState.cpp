/*
 * Answers lookups on the battle state: a participant by id, the side it stands on, and a fallen
 * card by id or the latest one. Raw server items become actions here, with the direction filled in
 * from the same side lookup.
 */
#include "modules/battle/BattleState.h"

namespace game {

namespace {

Ref<BattleUserData> findUser(const std::vector<Ref<BattleUserData>>& users, std::int32_t id) {
    const auto user = std::ranges::find_if(users, [id](const auto& other) { return other->id == id; });
    return user == users.end() ? nullptr : *user;
}

}

Ref<BattleUserData> BattleState::getUserData(std::int32_t id) const {
    // Attackers are searched first, which agrees with getUserDirection: an id in both lists counts
    // as an attacker.
    const Ref<BattleUserData> attacker = findUser(akUsers, id);
    return attacker ? attacker : findUser(dfUsers, id);
}

std::int32_t BattleState::getUserDirection(std::int32_t id) const {
    return findUser(akUsers, id) ? 1 : -1;
}

Ref<BattleActionData> BattleState::toAction(const Value& item) const {
    const auto action = toRecord<BattleActionData>(item);
    // An item that gives no record stays null, so callers have to test the result.
    if (action)
        action->direction = getUserDirection(action->userid);
    return action;
}

Ref<CardData> BattleState::getDeadCardByID(std::int32_t id) const {
    for (const Value& card : deadCardCollection->items())
        if (const auto dead = card.as<CardData>(); dead && dead->id == id)
            return dead;
    return nullptr;
}

Ref<CardData> BattleState::getLastDeadCard() const {
    return deadCardCollection->get(deadCardCollection->length() - 1).as<CardData>();
}

}
