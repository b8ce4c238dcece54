/*
 * Fills two rows of buttons from one of two phrase lists and sends the chosen phrase to the
 * battle's chat channel. A button's key gives its label, and the key with "c" added gives the
 * message: "battle-wenhou" is shown, "battle-wenhouc" is said. After sending, "Hide" tells the
 * owner to put the panel away.
 */
#include "modules/battle/menu/BattleShortcutChatPanel.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/ModuleEvents.h"
#include "data/records/Chat.h"
#include "engine/controls/ButtonGroup.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

// Longer than the 0.4 seconds of BattleQuickChat's slide, so a second tap during the slide sends
// no second "Hide", which would open the panel again.
constexpr double secondsBetweenPhrases = 1;
constexpr std::size_t phrasesInRow = 3;

/// The keys of the buttons' words. With a "c" behind it a key gives the whole phrase.
constexpr std::array phrasesAmongFriends = {"battle-wenhou",  "battle-woxian", "battle-nixian",
                                            "battle-chenzan", "battle-cuicu",  "battle-biefang"};
constexpr std::array phrasesAmongRivals = {"battle-wenhou",  "battle-cuicu",  "battle-chaofeng",
                                           "battle-chenzan", "battle-qiurao", "battle-renshu"};

}

BattleShortcutChatPanel::BattleShortcutChatPanel(Kind kind) : _kind(kind) {
    setSize(420, 170);
}

void BattleShortcutChatPanel::initialize() {
    // One reference can stand for either list only while both have the same length.
    const auto& phrases = _kind == Kind::FUBEN ? phrasesAmongFriends : phrasesAmongRivals;
    for (std::size_t first = 0; first < phrases.size(); first += phrasesInRow) {
        std::vector<ButtonGroup::Entry> entries;
        // Takes a full row each time, so the number of phrases must stay a multiple of three; the
        // heights 20 and 90 below place just two rows.
        for (std::size_t i = first; i < first + phrasesInRow; ++i) {
            const std::string key = phrases[i];
            entries.push_back({text(key), {this, [this, key] { say(key + "c"); }}});
        }
        const auto row = make<ButtonGroup>();
        row->setDirection(ButtonGroup::Direction::Horizontal);
        row->setButtonFactory([] { return make<CustomButton>(CustomButton::BLUE48); });
        row->setEntries(std::move(entries));
        put(*this, row, {20, first == 0 ? 20.0 : 90.0, 380, 60});
    }
}

void BattleShortcutChatPanel::say(const std::string& phrase) {
    if (_pause && !_pause->isComplete())
        return;
    // A call that does nothing serves as the timer; a tap before it completes is dropped, not
    // queued.
    _pause = UpdateManager::instance().delayCall({}, secondsBetweenPhrases);
    ModuleEvents::SAY.send(Value::dictionary({{"msg", text(phrase)}, {"channelID", ChatContentData::BATTLE}}));
    dispatchEventWith("Hide");
}

}
