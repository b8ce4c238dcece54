/*
 * Lays out the war page, with the map, the ranking button and a column of four more buttons, and
 * opens popups over it. The ranking, the decks and joining are passed on as events, while the
 * rules, the rewards and a tapped city are handled here. Popups open through openPopUp(), which
 * does nothing while the page is off stage.
 */
#include "modules/armyGroupWar/signUp/CorpsBattleWin.h"

#include "core/CustomPopUpManager.h"
#include "data/DataManager.h"
#include "modules/corps/CorpsPage.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double buttonsLeft = 690;
constexpr double buttonWidth = 190;

}

CorpsBattleWin::CorpsBattleWin() {
    setSize(CorpsPage::WIDTH, CorpsPage::HEIGHT);
}

void CorpsBattleWin::initialize() {
    using Type = ArmyGroupWarDescriptionPopup::Type;
    _map->spread(*this, {10, 4});
    _map->addEventListener("TapCity", this, &CorpsBattleWin::showCityReward);

    put(*this, make<Panel>(Panel::PANEL_TWO), {buttonsLeft - 20, 60, buttonWidth + 40, 400});
    const auto ranking = make<CustomButton>();
    ranking->setName("warRank");
    ranking->setSkin(getTexture("ArmyGroup/warRank_normal", "modulesUI5"));
    ranking->setSkin(getTexture("ArmyGroup/warRank_down", "modulesUI5"), ButtonState::Down);
    ranking->addEventListener("triggered", this, [this] { dispatchEventWith("BattleRankDataRequest"); });
    put(*this, ranking, buttonsLeft + centered(buttonWidth, 84), 76);

    double y = 180;
    // The reference to y lets each call move the next button down by 62, so they stand at 180,
    // 242, 304 and 366.
    const auto addButton = [this, &y](const char* style, const char* label, const Callback<>& onTap) {
        const Ref<CustomButton> button = putButton(*this, style, text(label), buttonsLeft, y, onTap);
        button->setWidth(buttonWidth);
        y += 62;
    };
    addButton(CustomButton::BLUE48, "family_guize", {this, [this] { describe(Type::Rules); }});
    addButton(CustomButton::BLUE48, "family_jiangli", {this, [this] { describe(Type::Rewards); }});
    addButton(CustomButton::BLUE48, "family_zhanzhengkatao", {this, [this] { dispatchEventWith("OpenKits"); }});
    addButton(CustomButton::RED48, "family_canjia", {this, [this] { dispatchEventWith("JoinWarRequest"); }});
}

void CorpsBattleWin::openPopUp(DisplayObject* popUp) {
    if (isOnStage())
        CustomPopUpManager::addDimmed(popUp, parent());
}

void CorpsBattleWin::describe(ArmyGroupWarDescriptionPopup::Type type) {
    // The popup is opened before it gets its type, since setType() needs the controls that
    // initialize() creates.
    openPopUp(_description);
    _description->setType(type);
}

void CorpsBattleWin::showCityReward() {
    // The map knows which city was tapped. One without data opens nothing.
    const Ref<FamilyCityData> city = DataManager::getFamilyCityDataById(_map->areaId());
    if (!city)
        return;
    openPopUp(_cityReward);
    _cityReward->setData(*city, _map->city(_map->areaId())->owner());
}

}
