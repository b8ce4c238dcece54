#pragma once

namespace game {

/// Asks a player who has reached this level for a word in the store: from level 15 on every fifth one, once a day.
void askForRating(int level);

}
