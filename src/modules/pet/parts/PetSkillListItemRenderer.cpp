/*
 * Draws a skill as a stack of icon, level, lock, veil and light. commitData fills in the icon and
 * level, then showStatus chooses the overlays and starts or ends the blinking. The larger cell
 * adds the name and, on a tap, opens PetSkillTip for a learned skill or a talent.
 */
#include "modules/pet/parts/PetSkillListItemRenderer.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "modules/pet/parts/PetSkillTip.h"
#include "ui/controls/Parts.h"

namespace game {

void PetSkillListItemRenderer::initialize() {
    put(*this, _imgIcon, 0, 0);
    _lblLevel = put(*this, make<CustomLabel>("", true), 0, 0);
    _lblLevel->setFormat(ResourceManager::instance().createBitmapFontTextFormat(32));
    _imgLock = putPicture(*this, "pet/lock-petSkill-disable", "modulesUI4");
    _veil = put(*this, make<Quad>(SIZE, SIZE, 0x000000), 0, 0);
    _veil->setAlpha(0.8);
    // Stands out by 2 on each side of the cell, hence 4 more in width and height.
    _imgLight = putPicture(*this, "pet/skill-light", "modulesUI4", -2, -2);
    _imgLight->setSize(SIZE + 4, SIZE + 4);
    for (const Ref<DisplayObject>& overlay : std::initializer_list<Ref<DisplayObject>>{_imgLock, _veil, _imgLight})
        overlay->setVisible(false);
}

void PetSkillListItemRenderer::commitData() {
    const Ref<PetSkillData> skill = this->skill();
    setVisible(skill != nullptr);
    if (!skill)
        return;
    const Ref<SkillData> row = DataManager::getPetSkillByID(skill->id);
    _imgIcon->setTexture(getTexture("pet/skill-" + (row ? row->icon : ""), "modulesUI4"));
    _lblLevel->setText(skill->lv != 0 ? std::to_string(skill->lv) : "");
    _lblLevel->validate();
    _lblLevel->setPosition(SIZE - _lblLevel->width() - 6, SIZE - _lblLevel->height() - 4);
    showStatus(skill->status);
}

void PetSkillListItemRenderer::showStatus(std::int32_t status) {
    // A blink that is cut short leaves the light partly transparent, so it is ended and the alpha
    // restored before the new status is shown.
    UpdateManager::instance().remove(std::exchange(_blinking, nullptr));
    _imgLight->setAlpha(1);
    // The lit, found and dimmed states change the lock's picture but not whether it is visible. It
    // therefore still tells, all through the search, whether the skill was unlearned before.
    const bool isLocked = _imgLock->isVisible();
    switch (status) {
    case PetSkillData::LIT:
    case PetSkillData::FOUND:
        _imgLight->setVisible(true);
        _veil->setVisible(false);
        showLock("pet/lock-petSkill");
        break;
    case PetSkillData::DIMMED:
        _imgLight->setVisible(false);
        // A locked skill gets no veil, only the dull lock.
        _veil->setVisible(!isLocked);
        showLock("pet/lock-petSkill-disable");
        break;
    default:
        _imgLight->setVisible(false);
        // Given up gets the veil, not learned gets the lock, and the rest, such as a learned skill
        // or a talent, stay plain.
        _veil->setVisible(status == PetSkillData::GIVEN_UP);
        _imgLock->setVisible(status == PetSkillData::NOT_LEARNED);
        showLock("pet/lock-petSkill-disable");
    }
    if (status != PetSkillData::FOUND)
        return;
    _blinking = make<Tween>(_imgLight, 0.4);
    // Every second run goes backwards, so an even count ends with the light fully on, after 4
    // times 0.4 seconds.
    _blinking->animate(property::alpha, 0)->setRepeatCount(4)->setReverse(true);
    UpdateManager::instance().add(_blinking);
}

void PetSkillListItemRenderer::showLock(const char* picture) {
    _imgLock->setTexture(getTexture(picture, "modulesUI4"));
}

PetSkillInfoListItemRenderer::PetSkillInfoListItemRenderer() {
    setSize(SIZE, HEIGHT);
    addEventListener(ControlsEvent::TAP, this, [](const Ref<PetSkillData>& skill) {
        if (skill && (skill->status == PetSkillData::LEARNED || skill->status == PetSkillData::TALENT))
            PetSkillTip::show(skill);
    });
}

void PetSkillInfoListItemRenderer::initialize() {
    TapCell::initialize();
    // Wider than the cell by 3 on each side, from -3 to 75, so the name stays centred below the
    // icon.
    _lblName = putLabel(*this, {13, 0xFFE4AB, {.align = TextAlign::Center, .leading = -3}}, {}, -3, SIZE + 1, SIZE + 6);
}

void PetSkillInfoListItemRenderer::commitData() {
    TapCell::commitData();
    const Ref<PetSkillData> skill = this->skill();
    // Without a skill the name is cleared too, as the base class returns early and a cell used
    // again would keep the old one.
    const Ref<SkillData> row = skill ? DataManager::tables.petSkillMap.find(skill->id) : nullptr;
    _lblName->setText(row ? row->name : "");
    setName(row ? row->name : "");
}

}
