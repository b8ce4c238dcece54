#pragma once

#include "modules/corps/CorpsRecords.h"
#include "ui/rewards/BaseItemItemRenderer.h"

namespace game {

/// A slot of the wheel: a reward, behind a lock until the guild is large enough.
class CorpsDiscItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double SIDE = 82;

    CorpsDiscItemRenderer() { setSize(SIDE, SIDE); }

protected:
    void initialize() override;
    void commitData() override;
    void onTap() override;

private:
    Ref<CorpsDiscSlotVO> slot() const { return data().as<CorpsDiscSlotVO>(); }

    const Ref<BaseItemItemRenderer> _item = make<BaseItemItemRenderer>();
    Ref<Container> _lock;
};

}
