#pragma once

#include "modules/battle/field/BattleBuffTipItemRenderer.h"
#include "modules/battle/field/BattleRoleAnimation.h"
#include "ui/tips/CardTip.h"

namespace game {

/// Describes a unit on the battlefield: its card, who sent it, and its statuses as they are at this moment.
class BattleCardTip : public CardTip {
public:
    static void show(const Ref<BattleTipData>& unit);
    /// The new-player guide listens for its "addedToStage".
    static BattleCardTip& instance();
    void close() { placement().close(); }

protected:
    void initialize() override;
    void commitData() override;

private:
    void showBuffs(const std::vector<Ref<BuffData>>& buffs);

    Ref<CustomLabel> _lblSummoner;
    Ref<Image> _imgBuffLine;
    Ref<CustomLabel> _lblBuff;
    /// As many as were ever needed; the first ones are in the tip.
    std::vector<Ref<BattleBuffTipItemRenderer>> _lines;
};

}
