#pragma once

#include "modules/corps/techs/CorpsTechsItemRenderer.h"
#include "ui/controls/CustomButton.h"
#include "ui/windows/Panel.h"

namespace game {

/// One tech: what it does for the members, what its next level will add, and how far that is.
///
/// Events: "onClickDonate" with the tech's id; "onClickCheck" when the player wants to see what the next level unlocks.
class CorpsTechsItem : public Panel {
public:
    CorpsTechsItem() : Panel(PANEL_TWO) { setSize(440, 372); }

    void setData(const Ref<CorpsTechVO>& data);
    /// What the next level adds to the shop or the emblem.
    const CorpsTechsData::Groups& unlocks() const { return _unlocks; }

protected:
    void initialize() override;
    void draw() override;

private:
    void showTech(const CorpsTechsData& tech);
    /// Techs that unlock something.
    void showUnlocks(const CorpsTechsData::Groups& unlocks, const char* lineKey);
    /// Techs that raise values: `unit` follows each of them.
    void showBonus(const std::string& title, const CorpsTechsData::Groups& values,
                   std::initializer_list<const char*> labelKeys, const char* unit);
    void showLevel(const CorpsTechsData& level);
    void clearLevel();

    Ref<CorpsTechVO> _data;
    CorpsTechsData::Groups _unlocks;
    Ref<Image> _imgTitle;
    const Ref<CorpsTechPicture> _picture = make<CorpsTechPicture>();
    Ref<CustomLabel> _lblDesc;
    Ref<CustomLabel> _lblProgress;
    Ref<CustomLabel> _lblBonusTitle;
    Ref<CustomLabel> _lblBonus;
    Ref<CustomLabel> _lblNextTitle;
    Ref<CustomLabel> _lblNext;
    Ref<CustomButton> _btnCheck;
    Ref<CustomButton> _btnDonate;
};

}
