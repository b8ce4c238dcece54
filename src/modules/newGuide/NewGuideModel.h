#pragma once

#include "modules/battle/AwaitedBattle.h"
#include "server/ServerModel.h"

namespace game {

/// Where the guide is, and what she tells and asks the server.
class NewGuideModel : public ServerModel {
public:
    void initialize() override;

    /// The battle of the gods, with which the story begins.
    void beginPrologue();
    /// The player has come so far. The server finds out where he goes on the next time.
    void report(int progress);

    /// The step under way, or the last one; 0 before the first.
    int guideStep = 0;

private:
    /// The battle itself comes by its own messages.
    void onPrologue(const Ref<ActionResult>&) {}

    const Ref<AwaitedBattle> _prologue = make<AwaitedBattle>();
};

}
