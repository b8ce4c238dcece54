#pragma once

#include "modules/battle/field/BattleUserAnimation.h"

namespace game {

/// Makes the figures of a battle. One whose pictures are still to be loaded, or missing, is an invisible place that can
/// be moved and hit all the same.
class BattleFactory {
public:
    /// The soldier of card `id`.
    static Ref<BattleRoleAnimation> createRoleAnimation(const Ref<BattleActionData>& actionData);
    static Ref<BattleUserAnimation> createUserAnimation(const Ref<BattleUserData>& userData, int dir);
    /// The pet of kind `id`.
    static Ref<BattleRoleAnimation> createPetAnimation(const Ref<BattleActionData>& actionData);
    /// Gives a figure the pictures of an atlas, at once or as soon as they are loaded.
    static void dress(Animation& figure, const std::string& atlas);
};

}
