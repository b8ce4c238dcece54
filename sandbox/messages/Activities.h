#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// When an event runs that began some days ago, in two texts for the player.
struct Period {
    std::string begin;
    std::string end;
};
Period periodOfEvents();
/// Its day, from 1 on.
int dayOfEvents();

/// How many events the player has not looked at yet, for the city's button.
void countNewEvents(World& world);

}
