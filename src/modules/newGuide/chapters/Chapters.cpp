#include "modules/newGuide/chapters/Chapters.h"

#include "modules/newGuide/script/City.h"

namespace game::script {

namespace {

/// What a new level opens is told after the player has seen his new level.
std::vector<Chapter> afterCelebration(std::vector<Chapter> chapters) {
    for (Chapter& chapter : chapters)
        if (!chapter.isTutorial())
            chapter.steps.insert(chapter.steps.begin(), {.number = chapter.number, .until = {celebrated()}});
    return chapters;
}

const std::vector<Chapter>& chapters() {
    static const std::vector<Chapter> all =
        afterCelebration({prologue(),   firstFight(),  waitingCards(),   deck(),     strongEnemies(), equipment(),
                          fightAlone(), classChange(), automaticFight(), cardPack(), lastFight(),     dungeon(),
                          arena(),      smithy(),      alchemy(),        caravan(),  luckShop(),      pets(),
                          guild(),      divination(),  awakening(),      aquarium()});
    return all;
}

}

const Chapter* findChapter(int step) {
    const auto found = std::ranges::find(chapters(), step / 1000 * 1000, &Chapter::number);
    return found == chapters().end() ? nullptr : &*found;
}

const Chapter& firstChapter() {
    return chapters().front();
}

}
