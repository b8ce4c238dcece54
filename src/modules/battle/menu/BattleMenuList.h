#pragma once

#include "engine/display/StageTap.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The battle's menu: a column of buttons that is hidden until it is opened, and closes at a tap beside it. What the
/// buttons do, and whether they are selected, is said from outside.
class BattleMenuList : public Control {
public:
    BattleMenuList();

    CustomButton& btnSurrender() const { return *_btnSurrender; }
    /// Selected while turns end by themselves.
    CustomButton& btnAutoEnd() const { return *_btnAutoEnd; }
    /// Selected while the player removes units.
    CustomButton& btnDestroy() const { return *_btnDestroy; }
    /// Seconds until the player may surrender, shown on the button; 0 for at once.
    void setTimeCount(std::int32_t seconds);

    bool isOpen() const { return isVisible(); }
    void open();
    void close();

private:
    Ref<CustomButton> addButton(int row, const char* up, const char* down, const char* disabled, const char* selected);

    const Ref<CustomButton> _btnSurrender;
    const Ref<CustomButton> _btnAutoEnd;
    const Ref<CustomButton> _btnDestroy;
    const Ref<CustomLabel> _lblTime;
    const Ref<StageTap> _tapBeside;
};

}
