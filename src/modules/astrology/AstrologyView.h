#pragma once

#include "modules/astrology/AstrologyModel.h"
#include "modules/astrology/parts/AstrologyWin.h"
#include "modules/astrology/parts/ChipShopWin.h"
#include "ui/windows/Window.h"

namespace game {

/// The window of divination: the stars, and the shop that takes chips.
///
/// Events: "openDivineListRequest" or "getSkillStoreRequest" whenever a tab comes on screen, and those that bubble from
/// the tabs.
class AstrologyView : public ViewOf<Window, AstrologyModel> {
public:
    AstrologyView() : ViewOf("divination") {}

    AstrologyWin* astrologyWin() const { return _astrologyWin.get(); }
    ChipShopWin* chipShopWin() const { return _chipShopWin.get(); }

protected:
    void initialize() override;
    void onTabBarChange() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    void askForTab();

    const Ref<AstrologyWin> _astrologyWin = make<AstrologyWin>();
    const Ref<ChipShopWin> _chipShopWin = make<ChipShopWin>();
    /// The one whose data were asked for since the window was opened.
    int _askedTab = -1;
};

}
