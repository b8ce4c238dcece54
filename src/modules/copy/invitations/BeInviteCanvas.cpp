/*
 * Lists waiting invitations and offers two ways to refuse: a button for those in the list, and a
 * check box for the lasting setting. Answers leave as events, and the list follows the collection
 * it was given. The check box shows the stored setting; a tap asks the setting module to change
 * it, and showSetting brings the box in line afterwards.
 */
#include "modules/copy/invitations/BeInviteCanvas.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/List.h"
#include "modules/copy/invitations/BeInviteItemRenderers.h"
#include "server/ServerModel.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double margin = 24;
constexpr double top = 66;
// Room for five rows, each with its gap of 6; the footer is placed from this, so it moves along.
constexpr double listHeight = 5 * (BeInviteItemRenderers::HEIGHT + 6);
constexpr double footer = top + listHeight + 12;

}

void BeInviteCanvas::initialize() {
    // The size comes before the rest because the button below is placed from width().
    setSize(BeInviteItemRenderers::WIDTH + 2 * margin, footer + 64);
    Popup::initialize();
    const auto list = putList<BeInviteItemRenderers>(*this, make<VerticalLayout>(6),
                                                     {margin, top, BeInviteItemRenderers::WIDTH, listHeight});
    list->setHorizontalScrollPolicy(ScrollPolicy::Off);
    list->setDataProvider(_invitations);

    _refuses = put(*this, make<CheckBox>(text("setting_jujuemoshengren")), margin, footer + 8);
    _refuses->setFormat(textFormat(24, 0xFFFFFF, {.bold = true}));
    _refuses->addEventListener("triggered", this, &BeInviteCanvas::onRefuse);
    const auto refuseAll = putButton(*this, CustomButton::RED48, text("arena_quanbujujue"),
                                     {this, [this] { dispatchEventWith("onDeleteAllInvite", true); }});
    refuseAll->setWidth(160);
    refuseAll->setPosition(width() - margin - 160, footer);

    if (Module* const setting = ModuleManager::getModuleByName("setting")) {
        setting->view()->addEventListener("upSettingData", this, &BeInviteCanvas::showSetting);
        // A failed request also leads to showSetting, which sets the box back to what is stored.
        setting->model()->addEventListener(ServerModel::REQUEST_FAILED, this, &BeInviteCanvas::showSetting);
    }
}

void BeInviteCanvas::onAddedToStage() {
    Popup::onAddedToStage();
    showSetting();
}

void BeInviteCanvas::showSetting() {
    _refuses->setSelected(DataManager::settingData->isShowInviteEffect != 0);
}

void BeInviteCanvas::onRefuse() {
    constexpr int accepted = 1;
    constexpr int refused = 2;
    // The wish is the opposite of the stored value, not the state of the box: 0 asks for 2,
    // anything else for 1.
    const int wanted = DataManager::settingData->isShowInviteEffect == 0 ? refused : accepted;
    if (View* const setting = ModuleManager::getViewByName("setting"))
        setting->dispatchEventWith("setInviteRequest", Value::dictionary({{"invite_flag", wanted}}));
}

}
