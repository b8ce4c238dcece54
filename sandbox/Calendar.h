#pragma once

#include "sandbox/State.h"

namespace sandbox {

/// Seconds since 1970.
int now();
/// The date as one number.
int today();
/// True at the first question of a day, when what is counted by the day begins anew. The state remembers the date at
/// this place.
bool isNewDay(State& state, std::string_view place);
/// The next moment at which the hands show this hour, on this day of the week or of the month if one is given.
int next(int hour, int weekday = -1, int monthday = -1);

}
