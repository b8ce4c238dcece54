/*
 * Shows the details of one skill in a popup that all callers share, with an upgrade button if the
 * caller passes a callback. show stores both, marks the data as new and opens the popup; draw
 * fills in the parts. Closing drops the skill and the callback, so nothing of one caller is left
 * for the next.
 */
#include "modules/pet/parts/PetSkillTip.h"

#include "core/SharedObjects.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

void PetSkillTip::show(const Ref<PetSkillData>& skill, Callback<> onUpgrade) {
    auto& tip = SharedObjects::get<PetSkillTip>();
    tip._skill = skill;
    tip._onUpgrade = std::move(onUpgrade);
    // The tip may have been drawn for another skill before, so it has to be told that its contents
    // are old.
    tip.invalidate(Invalid::Data);
    tip._placement->open(&tip);
}

PetSkillTip::PetSkillTip() : Popup(POPUP_TWO) {
    setIsHasCloseButton(false);
    _placement->addEventListener("close", this, [this] {
        _skill = nullptr;
        _onUpgrade = {};
    });
}

void PetSkillTip::initialize() {
    Popup::initialize();
    put(*this, _imgIcon, 60, 48);
    _lblName = putLabel(*this, {28, 0xFFE4AB, {.bold = true}}, {}, 150, 66, 350);
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {50, 140, 460, 250});
    _lblLevel = putLabel(*panel, {22, 0x7FE07A}, {}, 22, 16);
    putPicture(*panel, "goddess/line", "modulesUI3", 20, 52)->setWidth(420);
    _lblDesc = putLabel(*panel, {22}, {}, 22, 68, 416);
    _btnUpgrade =
        putButton(*this, CustomButton::BLUE48, text("rankArena_shenji"), 120, 412, {this, &PetSkillTip::upgrade});
    _btnClose =
        putButton(*this, CustomButton::RED48, text("guanbi"), 0, 412, {_placement.get(), &PopUpPlacement::close});
}

void PetSkillTip::draw() {
    Popup::draw();
    const Ref<SkillData> row = _skill ? DataManager::getPetSkillByID(_skill->id) : nullptr;
    // After closing there is no skill, and the parts keep what they showed until the next one.
    if (!isInvalid(Invalid::Data) || !row)
        return;
    const bool isTalent = _skill->status == PetSkillData::TALENT;
    _imgIcon->setTexture(getTexture("pet/skill-" + row->icon, "modulesUI4"));
    _lblName->setText(text(isTalent ? "petSkill_TipIASkillName" : "petSkill_TipSkillName", row->name));
    _lblLevel->setText(text("petSkill_TipSkillLevel", _skill->lv));
    _lblDesc->setText(text("petSkill_TipSkillInfo", row->desc));
    // With an upgrade the close button stands to the right of it, at 330; alone it moves to the
    // middle.
    _btnUpgrade->setVisible(static_cast<bool>(_onUpgrade));
    if (_onUpgrade)
        _btnClose->setX(330);
    else
        centerAcross(*_btnClose, width());
}

void PetSkillTip::upgrade() {
    // The "close" listener empties the member, so a copy is taken first. Calling it last lets the
    // callback show the tip again without having it closed at once.
    const Callback<> onUpgrade = _onUpgrade;
    _placement->close();
    onUpgrade();
}

}
