#pragma once

#include "modules/map/MapModule.h"
#include "modules/newGuide/script/Battles.h"
#include "modules/newGuide/script/City.h"

/// The way to the campaign's fights, as the script speaks of it.
namespace game::script {

/// The map asks for its chapter without a word, and the player can touch nothing until it is there.
extern const Hold awaitedChapter;
/// Opens the chapter in which the player fights now, unless it is open already.
void openCampaign();
/// The chapter is on screen, and so is the dialog of a stage.
std::vector<Cue> chapterShown();

/// The first six steps of a chapter about a stage, counted from 0: from the city's button to the moment when the battle
/// begins. Three of them tell the server of the player's progress, counting on from the given number. When the chapter
/// on screen does not have the stage, the way leads to `unlessThere`, or out.
std::vector<Step> wayToStage(int chapter, int stage, int firstReport, int unlessThere = 0);
/// From the chapter's own screen: the same without the city. Begins with this step.
std::vector<Step> wayFromChapter(int step, int stage, int firstReport, int unlessThere = 0);

/// What the game opens when it refuses a fight: more stamina, or the deck. Null when none is on screen.
DisplayObject* helpToFight();

}
