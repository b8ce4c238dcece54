#pragma once

#include "data/records/Battle.h"
#include "engine/display/StageTap.h"
#include "modules/battle/menu/BattleButtons.h"
#include "ui/hud/NewGuideTalkCallout.h"

namespace game {

/// What is said in a tutorial battle, and how long its hand stays covered. Nothing waits for the player to read.
///
/// Event: "EndRound" when the player taps in a turn in which he cannot do anything yet.
class BattleStory : public EventDispatcher {
public:
    /// Covers the hand, whose cards begin at this point of the screen.
    BattleStory(Ref<BattleStoryData> data, Control& screen, Ref<BattleButtons> buttons, Point hand);
    ~BattleStory() override;

    /// Tells what belongs to the turn that begins.
    void play(int round, bool isOwnRound);

private:
    void uncoverHand();
    void showButtons(bool visible);
    void onTap();

    const Ref<BattleStoryData> _data;
    WeakRef<Control> _screen;
    const Ref<BattleButtons> _buttons;
    const Ref<NewGuideTalkCallout> _callout = make<NewGuideTalkCallout>();
    const Ref<StageTap> _tap;
    Ref<Image> _imgMaskCardList;
    bool _isTapEndingRound = false;
};

}
