#pragma once

namespace sandbox {

/// Seconds since 1970.
int now();
/// The date as one number. Counters of a day begin anew when this changes.
int today();
/// The next moment at which the hands show this hour, on this day of the week or of the month if one is given.
int next(int hour, int weekday = -1, int monthday = -1);

}
