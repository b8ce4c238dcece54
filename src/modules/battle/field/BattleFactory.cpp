/*
 * Builds battle figures around a record that says where their pictures lie, and gives each its
 * standing, attacking and walking sequences. A maker passes the standing pictures it can get now
 * to the constructor, then either sets all three sequences or queues the atlas and sets them when
 * loading ends. The figure is returned at once in both cases.
 */
#include "modules/battle/field/BattleFactory.h"

#include "data/DataManager.h"
#include "modules/battle/BattleState.h"

namespace game {

namespace {

constexpr double framesPerSecond = 8 * BattleState::playRate;

/// Where a figure's pictures are: in an atlas, under names that begin like this.
struct Look {
    std::string atlas;
    std::string folder;
};

// Without an atlas name the sequence stays empty and the resource manager is not asked.
KeyFrame sequence(const char* state, const Look& look) {
    if (look.atlas.empty())
        return {state, {}};
    return {state, ResourceManager::instance().getTextures(look.folder + state, look.atlas)};
}

void dress(Animation& figure, const Look& look) {
    for (const char* const state : {AnimationStatus::STAND, AnimationStatus::ATTACK, AnimationStatus::WALK})
        figure.setKeyFrame(sequence(state, look));
}

/// What a skill calls onto the field may be in nobody's deck: its pictures come a moment later.
void dressSoon(Animation& figure, const Look& look) {
    ResourceManager& assets = ResourceManager::instance();
    if (look.atlas.empty() || assets.getTextureAtlas(look.atlas))
        return dress(figure, look);
    assets.enqueueBattleAtlas(look.atlas);
    // The callback keeps its own copy of `look`, since the caller's may be gone by then. Progress
    // below 1 is ignored.
    assets.loadQueue({&figure, [&figure, look](double ratio) {
                          if (ratio == 1)
                              dress(figure, look);
                      }});
}

}

// An unknown card gives an empty atlas name and hero type 0. The `tid` sets the starting picture:
// 10 in a sequence of 4 starts at index 2.
Ref<BattleRoleAnimation> BattleFactory::createRoleAnimation(const Ref<BattleActionData>& actionData) {
    const Ref<CardData> card = DataManager::getCardByID(actionData->id);
    const Look look{card ? card->res : ""};
    auto figure = make<BattleRoleAnimation>(look.atlas, sequence(AnimationStatus::STAND, look), framesPerSecond,
                                            actionData->direction);
    dressSoon(*figure, look);
    figure->setHeroType(card ? card->hero_type : 0);
    // An army does not breathe in step.
    figure->mc().setCurrentFrame(actionData->tid % figure->mc().frameCount());
    return figure;
}

Ref<BattleUserAnimation> BattleFactory::createUserAnimation(const Ref<BattleUserData>& userData, int dir) {
    // The default goes into the record itself. It must precede the digit test, which an empty id
    // would pass.
    if (userData->img_id.empty())
        userData->img_id = "51-0";
    const std::string& id = userData->img_id;
    // Digits alone name an atlas: "51" is used without a folder, while "51-0" has a dash and is
    // sought in "hero" under "51-0/".
    const bool isOwnAtlas = id.find_first_not_of("0123456789") == std::string::npos;
    const Look look = isOwnAtlas ? Look{id} : Look{"hero", id + "/"};
    auto figure = make<BattleUserAnimation>(id, userData->onload_item, sequence(AnimationStatus::STAND, look),
                                            framesPerSecond, dir);
    dressSoon(*figure, look);
    figure->setUserData(userData);
    return figure;
}

Ref<BattleRoleAnimation> BattleFactory::createPetAnimation(const Ref<BattleActionData>& actionData) {
    const Look look{std::to_string(actionData->id)};
    auto figure = make<BattleRoleAnimation>(look.atlas, sequence(AnimationStatus::STAND, look), framesPerSecond,
                                            actionData->direction);
    dressSoon(*figure, look);
    return figure;
}

void BattleFactory::dress(Animation& figure, const std::string& atlas) {
    dressSoon(figure, {atlas});
}

}
