#include "modules/battle/field/BattleFactory.h"

#include "data/DataManager.h"
#include "modules/battle/BattleState.h"

namespace game {

namespace {

constexpr double framesPerSecond = 8 * BattleState::playRate;

KeyFrame sequence(const char* name, const std::string& atlas, const std::string& folder = {}) {
    if (atlas.empty())
        return {name, {}};
    return {name, ResourceManager::instance().getTextures(folder + name, atlas)};
}

}

Ref<BattleRoleAnimation> BattleFactory::createRoleAnimation(const Ref<BattleActionData>& actionData) {
    const Ref<CardData> card = DataManager::getCardByID(actionData->id);
    const std::string atlas = card ? card->res : std::string();
    auto figure = make<BattleRoleAnimation>(atlas, sequence(AnimationStatus::STAND, atlas), framesPerSecond,
                                            actionData->direction);
    figure->addKeyFrame(sequence(AnimationStatus::ATTACK, atlas));
    figure->addKeyFrame(sequence(AnimationStatus::WALK, atlas));
    figure->setHeroType(card ? card->hero_type : 0);
    // An army does not breathe in step.
    figure->mc().setCurrentFrame(actionData->tid % figure->mc().frameCount());
    return figure;
}

Ref<BattleUserAnimation> BattleFactory::createUserAnimation(const Ref<BattleUserData>& userData, int dir) {
    if (userData->img_id.empty())
        userData->img_id = "51-0";
    const std::string& look = userData->img_id;
    const bool isOwnAtlas = look.find_first_not_of("0123456789") == std::string::npos;
    const std::string atlas = isOwnAtlas ? look : "hero";
    const std::string folder = isOwnAtlas ? "" : look + "/";
    auto figure = make<BattleUserAnimation>(look, userData->onload_item,
                                            sequence(AnimationStatus::STAND, atlas, folder), framesPerSecond, dir);
    figure->addKeyFrame(sequence(AnimationStatus::ATTACK, atlas, folder));
    figure->setUserData(userData);
    return figure;
}

Ref<BattleRoleAnimation> BattleFactory::createPetAnimation(const Ref<BattleActionData>& actionData) {
    const std::string atlas = std::to_string(actionData->id);
    auto figure = make<BattleRoleAnimation>(atlas, sequence(AnimationStatus::STAND, atlas), framesPerSecond,
                                            actionData->direction);
    figure->addKeyFrame(sequence(AnimationStatus::ATTACK, atlas));
    return figure;
}

}
