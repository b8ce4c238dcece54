#pragma once

#include "modules/battle/BattleModule.h"
#include "modules/newGuide/script/Screens.h"
#include "modules/newGuide/script/Step.h"

/// Battles, as the script speaks of them.
namespace game::script {

/// The battle stands still after what it is showing.
extern const Hold pausedBattle;
/// The tip over one of the units tells how it is closed.
extern const Hold unitTip;

/// Between battles it is made anew, so that it can be heard from the beginning.
EventDispatcher* battleModule();

/// The server has begun the battle that the campaign was asked for.
std::vector<Cue> battleBegins();
/// Something has happened on the battle's screen: "OwnRound", "WalkComplete".
Cue inBattle(const char* event, int next = 0);
/// The player's turn has begun, perhaps before anybody asked.
Cue ownTurn();
/// The battle's screen is there, and nobody holds it, but no turn has begun yet.
bool isWaitingForFirstTurn();
/// The player may have opened it while he could touch everything. It would lie over what comes next.
void closeGraveyard();
/// The result is shown.
Cue battleOver();
/// The player has seen the result.
Cue won(int next = 0);
Cue lost(int next = 0);

/// A card of the hand slides to a cell, and the player can pick it up. One that has to wait is not framed.
Frame handCard(std::size_t index);
std::function<Slide()> toCell(std::size_t index, int row, int column);
Cue cardPickedUp();
/// The cell where it belongs, or the first free one.
Frame cell(int row, int column);
/// The player has placed a card, or let go of it elsewhere.
std::vector<Cue> cardPlaced(int placed, int letGo);
/// A card that was placed stands on the field. A refused one leads back.
std::vector<Cue> cardJoins(int refusal = WAY_OUT);

/// A unit of that card. At a tap it tells what it can do.
Frame unit(int card);
Cue unitTipShown();
Cue unitTipClosed();
void closeUnitTip();

/// The player fights as he likes until the result is there. Once he has nothing left to play, he is shown how to end
/// his turn.
Step fightOn(int number, int report = 0);

/// Lets the troops fight on their own, and is shown until they do.
Frame automaticButton();
/// Leaves the result.
Frame exitButton();

/// Sends the first card of the hand to the cell; false when there is none.
bool placeCard(int row, int column);

}
