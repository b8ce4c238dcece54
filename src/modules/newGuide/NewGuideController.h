#pragma once

#include "core/Controller.h"
#include "modules/newGuide/GuidePointer.h"
#include "modules/newGuide/NewGuideModel.h"

namespace game {

/// Plays the script, see `script/Step.h`: it shows what a step says, waits for what leads on, and goes there. A player
/// who has not finished the tutorial goes on with it as soon as he is in the city; the chapters about what a level has
/// opened begin when the city asks for them.
///
/// Nobody is ever stuck. When a request has failed, a window was closed or the line was lost, the guide drops all that
/// she held and takes the way out: in a battle the player fights on alone; a chapter of the tutorial begins anew from
/// its last checkpoint, soon or as soon as the line is back, or when the player has closed what the game offers him to
/// fight better; any other chapter is over, and its gate open.
class NewGuideController : public ControllerOf<NewGuideView, NewGuideModel> {
public:
    void dispose() override;

protected:
    void initialize() override;

private:
    /// What the step under way waits for. All listening ends with it.
    struct Wait : RefCounted {
        std::vector<Ref<RefCounted>> listeners;
    };

    void resumeTutorial();
    /// What a level opens is told when the player has seen his new level, and what brought it. Until then his windows
    /// stay open.
    void beginAfterCelebration(const script::Chapter& chapter);
    void waitForCelebration();
    void begin(const script::Chapter& chapter);
    void play(const script::Step& step);
    void listen(const script::Step& step);
    /// The step waits for a screen that only the game itself can bring.
    bool isScreenMissing() const;
    void lookForScreen(int looks);
    void listenTo(const script::Cue& cue);
    void watch(DisplayObject* screen);
    void hold(const std::vector<const script::Hold*>& holds);
    void act(const script::Step& step);
    void show(const script::Step& step);
    void goOnIfPossible(const script::Step& step);
    /// Plays the step with that number, or the one below.
    void goOn(int next);

    void end();
    /// Ends all that is shown, held or waited for.
    void letGo();
    void openGate();

    void onLost();
    void takeWayOut();
    void beginAnewLater();
    void beginAnew();
    /// The tutorial's battles have no menu by which the player could leave one that never begins.
    void leaveDeadBattle();
    void onEntered();
    /// How the battle under way can end, and where in the chapter that leads.
    std::vector<script::Cue> endsOfBattle() const;

    Ref<GuidePointer> _pointer;
    const script::Chapter* _chapter = nullptr;
    const script::Step* _step = nullptr;
    const script::Step* _checkpoint = nullptr;
    std::vector<const script::Hold*> _holds;
    Ref<Wait> _wait;
    /// At the last look.
    bool _isBattleDead = false;
};

}
