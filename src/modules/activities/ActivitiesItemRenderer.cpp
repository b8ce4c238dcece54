/*
 * Draws one tab out of a frame, an icon and a mark. initialize places all three with first
 * pictures; later commitData changes the icon and the mark for the tab's data, and commitSelection
 * changes the frame.
 */
#include "modules/activities/ActivitiesItemRenderer.h"

#include "core/ResourceManager.h"
#include "modules/activities/ActivityTabs.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void ActivitiesItemRenderer::initialize() {
    _frame = putPicture(*this, "activities/default", "modulesUI3");
    centerIn(*_frame, {0, 0, width(), height()});
    _icon = putPicture(*this, "activities/icon-5", "modulesUI3");
    _icon->setSize(140, 86);
    centerIn(*_icon, {0, 0, width(), height()});
    _mark = putPicture(*this, "task/xin", "modulesUI", width() - 32, 0);
    setQuickHitArea(true);
}

void ActivitiesItemRenderer::commitData() {
    const auto tab = data().as<ActivityTabData>();
    if (!tab)
        return;
    setName(tab->module);
    // Some features share a number, but not what the player calls them.
    const std::string icon = "activities/icon-";
    ResourceManager& assets = ResourceManager::instance();
    // A picture named after the module goes before one named after the number. For a module
    // "trade" with the id 7, icon-trade is sought first, and icon-7 is taken if there is none.
    const Ref<Texture> own = assets.findTexture(icon + tab->module, "modulesUI3");
    _icon->setTexture(own ? own : assets.getTexture(icon + std::to_string(tab->id), "modulesUI3"));
    // The state can change while the tab is shown, through ActivitiesModel::updateActivitiesFlag.
    _mark->setVisible(tab->isNew || tab->getState == 1);
}

void ActivitiesItemRenderer::commitSelection() {
    _frame->setTexture(getTexture(isSelected() ? "activities/selected" : "activities/default", "modulesUI3"));
}

}
