/*
 * Builds the popup that shows two rows of skills, one above the other, with three buttons below.
 * setData fills both rows, and each button closes the popup and then sends its own event, leaving
 * what follows to the listener.
 */
#include "modules/pet/PetSkill/PetSkillReplaceWin.h"

#include "engine/lists/LinearLayout.h"
#include "modules/pet/parts/PetSkillListItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

PetSkillReplaceWin::PetSkillReplaceWin() : Popup(POPUP_TWO) {
    setIsHasCloseButton(false);
}

void PetSkillReplaceWin::initialize() {
    Popup::initialize();
    createRow(_before, "petSkill_ResetAgo", 28);
    const auto arrow = putPicture(*this, "alchemy/arrow", "modulesUI", width() / 2, 195);
    // Turned and scaled about its middle, the arrow stays centred at y 195, halfway between the
    // end of the upper row, 28 + 150 = 178, and the top of the lower one, 212.
    arrow->setPivot(arrow->width() / 2, arrow->height() / 2);
    arrow->setRotation(std::numbers::pi / 2);
    arrow->setScale(0.5);
    createRow(_after, "petSkill_AfrerReset", 212);
    putLabel(*this, {24, 0xFFFF00, {.align = TextAlign::Center}}, text("petSkill_SureReplace"), 30, 372, 500);
    // The centres lie 170 apart around the middle of the rows, 30 + 500 / 2 = 280.
    addChoice(CustomButton::BLUE48, "petSkill_Cancel", "cancel", 110);
    addChoice(CustomButton::BLUE48, "petSkill_ResetAgain", "again", 280);
    addChoice(CustomButton::RED48, "petSkill_Replace", "replace", 450);
}

void PetSkillReplaceWin::createRow(const Ref<List>& skills, const char* caption, double y) {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {30, y, 500, 150});
    putLabel(*panel, {18, 0xFFE4AB}, text(caption), 14, 8);
    skills->setLayout(make<HorizontalLayout>(20, Align::Center));
    skills->setCellFactory([] { return make<PetSkillInfoListItemRenderer>(); });
    skills->setSelectable(false);
    put(*panel, skills, {12, 38, 476, PetSkillInfoListItemRenderer::HEIGHT});
}

void PetSkillReplaceWin::addChoice(const char* style, const char* label, const char* event, double center) {
    const auto choose = [this, event] {
        // Closed before the event goes out, because the listener to "again" puts up its blocker at
        // once.
        removeFromParent();
        dispatchEventWith(event);
    };
    const auto button = putButton(*this, style, text(label), {this, choose});
    centerAcross(*button, 0, center);
    button->setY(414);
}

void PetSkillReplaceWin::setData(const std::vector<Ref<PetSkillData>>& before,
                                 const std::vector<Ref<PetSkillData>>& after) {
    _before->setDataProvider(make<Collection>(before));
    _after->setDataProvider(make<Collection>(after));
}

}
