#pragma once

#include "modules/newGuide/script/Step.h"

namespace game::script {

// The tutorial, in its order.
Chapter prologue();
Chapter firstFight();
Chapter waitingCards();
Chapter deck();
Chapter strongEnemies();
Chapter equipment();
Chapter fightAlone();
Chapter classChange();
Chapter automaticFight();
Chapter cardPack();
Chapter lastFight();

// What levels open, in the order of those.
Chapter dungeon();
Chapter arena();
Chapter smithy();
Chapter alchemy();
Chapter aquarium();
Chapter caravan();
Chapter luckShop();
Chapter pets();
Chapter guild();
Chapter divination();
Chapter awakening();

/// The chapter to which the step belongs, or null.
const Chapter* findChapter(int step);
const Chapter& firstChapter();

}
