#pragma once

#include "modules/alchemy/awaken/AwakenWin.h"

namespace game {

/// The tab that awakens cards.
///
/// Events: those of the `AwakenCardMaterialCanvas`.
class AwakenView : public SubModuleView<AwakenModel> {
public:
    const Ref<AwakenWin>& awakenWin() const { return _awakenWin; }

protected:
    void initialize() override {
        _awakenWin->settle(model());
        addChild(_awakenWin);
    }

private:
    const Ref<AwakenWin> _awakenWin = make<AwakenWin>();
};

}
