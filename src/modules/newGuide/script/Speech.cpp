/*
 * Turns a line of the script into a talk bubble on the guide's layer. The speaker selects a row of
 * the table, which gives the name's key, the head and the side.
 */
#include "modules/newGuide/script/Speech.h"

#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "data/DataManager.h"

namespace game::script {

namespace {

struct Portrait {
    Speaker speaker;
    const char* name;
    int head;
    NewGuideTalkCallout::Direction side = NewGuideTalkCallout::DIR_LEFT;
};
constexpr Portrait portraits[] = {
    {Speaker::Nina, "guide-role5", 6},      {Speaker::Player, "guide-role6", 4},
    {Speaker::Valkyrie, "guide-role1", 1},  {Speaker::Devil, "guide-role2", 2, NewGuideTalkCallout::DIR_RIGHT},
    {Speaker::Archangel, "guide-role4", 8}, {Speaker::Warrior, "guide-role8", 9},
};
/// A player of the other sex.
constexpr int secondHero = 5;

}

void speak(NewGuideView& layer, const Line& line) {
    const UserData& player = *DataManager::userData;
    // Each speaker needs a row in the table, since the result is used without a check for the end.
    const Portrait& portrait = *std::ranges::find(portraits, line.speaker, &Portrait::speaker);
    const int head = line.speaker == Speaker::Player && player.sex == 0 ? secondHero : portrait.head;
    // The player's name is escaped within the spoken text, so that an angle bracket in it does not
    // open a tag.
    layer.showTalk(portrait.side, text(portrait.name, player.playerName),
                   text(line.text, HtmlTranslator::escape(player.playerName)), head, line.course, line.isCentered,
                   line.isLow);
}

}
