#pragma once

#include "core/Engine.h"

namespace game {

/// Celebrates a card that the player has just got: its tip among rays, under a title.
namespace ImprovedCardTip {
/// `title` names a success effect, or is empty. The callback is called when the player has closed the tip.
void show(int cardId, const std::string& title, const Callback<>& onClosed = {});
}

}
