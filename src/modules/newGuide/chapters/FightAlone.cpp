#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Campaign.h"

namespace game::script {

/// The fourth stage: the player fights alone, until he wins.
Chapter fightAlone() {
    return {.number = 16000,
            .next = 17000,
            .steps = wayToStage(16000, 3, 10040) +
                     std::vector<Step>{
                         {.number = 16006, .says = nina("guide-talk1045"), .until = {tap()}},
                         {.number = 16007, .until = {ownTurn()}},
                         // In a deck of his own all cards may have to wait.
                         {.number = 16008,
                          .frame = handCard(0),
                          .slide = toCell(0, 0, 3),
                          .until = {cardPickedUp()},
                          .otherwise = 16009},
                         fightOn(16009, 10043),
                         {.number = 16010, .until = {after(0.45)}},
                         {.number = 16011, .frame = exitButton(), .until = {won(), lost(16002)}},
                         {.number = 16012, .report = 10044},
                     }};
}

}
