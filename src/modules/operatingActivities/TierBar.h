#pragma once

#include "modules/operatingActivities/ActivityStates.h"

namespace game {

/// How full the bar under the tiers is, of `tierBarLength`. A player is never shown further than the first tier whose
/// rewards have not been sent.
double tierBarValue(const DayAcclumateVO& activity);
/// 0 without tiers.
double tierBarLength(const DayAcclumateVO& activity);

}
