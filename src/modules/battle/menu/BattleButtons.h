#pragma once

#include "modules/battle/menu/BattleDestroyControl.h"
#include "modules/battle/menu/BattleMenuList.h"

namespace game {

/// The buttons around the battlefield: end of the turn, automatic play, the menu, and the exit of a replay. They show
/// what they are told; the battle's controller hears their taps.
class BattleButtons : public Control {
public:
    BattleButtons();

    CustomButton& btnEndRound() const { return *_btnEndRound; }
    /// Selected while the server plays.
    CustomButton& btnManualOrAuto() const { return *_btnManualOrAuto; }
    BattleMenuList& menuList() const { return *_menuList; }
    BattleDestroyControl& destroyControl() const { return *_destroyControl; }

    /// What only makes sense in the player's own turn.
    void setButtonEnabled(bool enabled);
    /// The round that is being played, on the button that ends it.
    void setRound(int round);
    void showDeadRound() { _imgDeadRound->setVisible(true); }
    /// The guide and the stories of tutorial battles take them away.
    void setMenuVisible(bool visible);
    void setEndRoundVisible(bool visible) { _btnEndRound->setVisible(visible); }
    /// The player removes units, or no more.
    void setDestroying(bool isDestroying);

protected:
    void initialize() override;

private:
    Ref<CustomButton> _btnEndRound = make<CustomButton>();
    Ref<CustomButton> _btnManualOrAuto = make<CustomButton>();
    Ref<CustomButton> _btnMenu = make<CustomButton>();
    Ref<BattleMenuList> _menuList = make<BattleMenuList>();
    Ref<BattleDestroyControl> _destroyControl = make<BattleDestroyControl>();
    Ref<Image> _imgDeadRound;
};

}
