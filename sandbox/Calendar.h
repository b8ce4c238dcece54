#pragma once

#include "sandbox/State.h"

namespace sandbox {

/// Seconds since 1970.
int now();
/// 0 once the moment has come, and also when it is further away than it can be: the clock has been set back since.
int secondsUntil(int moment, int longest);
/// The date as one number, of a day that begins at this hour.
int today(int begin = 0);
/// True at the first question of a day, when what is counted by the day begins anew. The state remembers the date at
/// this place.
bool isNewDay(State& state, std::string_view place, int begin = 0);
/// The same where a fresh state has something counted already: its first day or week is under way, unless it names one
/// that is over. Weeks begin on Monday, at this hour.
bool isNextDay(State& state, std::string_view place);
bool isNextWeek(State& state, std::string_view place, int begin = 0);
/// The next moment at which the hands show this hour, on this day of the week or of the month if one is given.
int next(int hour, int weekday = -1, int monthday = -1);
/// The last day of this week at noon, since days may have an hour more or less.
int sunday();
/// The local date and time as `std::put_time` writes them.
std::string textOf(int moment, const char* format);

}
