#pragma once

#include "sandbox/battle/Battle.h"

namespace sandbox {

/// Plays the card that helps this participant most. False when there is none to play.
bool playBestCard(Battle& battle, Participant& player);

}
