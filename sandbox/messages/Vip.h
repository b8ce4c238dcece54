#pragma once

#include "sandbox/World.h"

/// Who has paid so much is a very important person.
namespace sandbox::vip {

/// For so many garnets that the player has bought.
void addPoints(World& world, int garnets);
/// How far he is: {vip_lv, need_gold, need_gold_max, point, get_gift}.
engine::Value info(World& world);
/// What the page of VIP levels promises the player in this column of `vip.xml`; 0 below the first level.
int privilege(World& world, const char* column);

}
