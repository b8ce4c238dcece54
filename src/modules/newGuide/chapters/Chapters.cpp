/*
 * Keeps all chapters in one table, built at first use, and finds the one that owns a step.
 */
#include "modules/newGuide/chapters/Chapters.h"

namespace game::script {

namespace {

const std::vector<Chapter>& chapters() {
    static const std::vector<Chapter> all = {
        prologue(),   firstFight(),  waitingCards(),   deck(),     strongEnemies(), equipment(),
        fightAlone(), classChange(), automaticFight(), cardPack(), lastFight(),     dungeon(),
        arena(),      smithy(),      alchemy(),        aquarium(), caravan(),       luckShop(),
        pets(),       guild(),       divination(),     awakening()};
    return all;
}

}

const Chapter* findChapter(int step) {
    // The integer division cuts off the last three digits: 24013 becomes 24000. Chapter numbers
    // must therefore be multiples of 1000.
    const auto found = std::ranges::find(chapters(), step / 1000 * 1000, &Chapter::number);
    return found == chapters().end() ? nullptr : &*found;
}

// Depends on the prologue staying first in the table.
const Chapter& firstChapter() {
    return chapters().front();
}

}
