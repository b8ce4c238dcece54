#pragma once

#include "modules/scene/hud/LevelUpPanel.h"
#include "ui/controls/CustomButton.h"
#include "ui/text/BalanceLabel.h"

namespace game {

/// The player at a glance: who, which level, what is in the purses. It follows the player's record, and celebrates new
/// levels.
///
/// Events: "TapUserInfo" and "TapPay", each with the navigation key of what to open.
/// For more stamina the campaign hears "BuyOrder" on its module.
class SceneUserInfoPanel : public Control {
public:
    SceneUserInfoPanel();

    /// Music or effects have been switched elsewhere.
    void onSettingChange();
    const Ref<LevelUpPanel>& levelUpPanel() const { return _levelUpPanel; }

protected:
    void initialize() override;
    void draw() override;

private:
    void addPortrait();
    void addPurses();
    void addStamina();
    void addSoundSwitch();
    Ref<CustomButton> addButton(const std::string& picture, double x, double y, const char* event, const char* key);
    void addPurse(const char* icon, std::int32_t UserData::* currency, double x, double room);
    void showBadge();

    void onUpdateValue(Event& event, const Value& change);
    void celebrate(int oldLevel, int newLevel);
    void showLevelUp();
    void switchSound();

    const Ref<LevelUpPanel> _levelUpPanel = make<LevelUpPanel>();
    LevelUpData _levelUp;
    /// A change does not always tell what was before.
    int _lastLevel = 0;
    Ref<CustomButton> _badge;
    Ref<CustomLabel> _name;
    Ref<CustomLabel> _level;
    Ref<CustomLabel> _stamina;
    Ref<CustomButton> _sound;
};

}
