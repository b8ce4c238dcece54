#pragma once

#include "core/Engine.h"

namespace game {

/// The choices by which card lists are filtered: records of the `text` shown and the value, `quality` or `career`. Each
/// list is made on its first use and stays the same.
namespace PickLists {
/// All (0) and the stars 1 to 6.
const Ref<Array>& qualityPickData();
/// All (0) and the races of soldiers, 1 to 7.
const Ref<Array>& armyCareerPickData();
/// All (0) and every race, 1 to 8.
const Ref<Array>& expCareerPickData();
/// All skill cards (50) and those of each class, 51 to 54.
const Ref<Array>& skillCareerPickData();
}

}
