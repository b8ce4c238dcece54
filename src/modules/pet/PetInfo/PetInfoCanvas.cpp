/*
 * Shows one pet with its picture, values, talent and skills, and has buttons to send it to battle,
 * feed it and merge it. The widgets are built once in initialize; setPet only stores a copy and
 * marks the data invalid, and draw carries everything from the copy into the widgets. The buttons
 * send bubbling events and change nothing about the pet, so a new state shows only when setPet is
 * called again.
 */
#include "modules/pet/PetInfo/PetInfoCanvas.h"

#include "engine/lists/TiledLayout.h"
#include "modules/pet/parts/PetSkillListItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double buttonsTop = 204;
constexpr double boxesTop = 262;
constexpr double boxHeight = 284;

// The caption and the line take their size from the width, so the box can be of different widths;
// the line leaves 6 free on either side.
Ref<Panel> putBox(Container& parent, double x, double width, const char* caption) {
    const auto box = put(parent, make<Panel>(Panel::PANEL_TWO), {x, boxesTop, width, boxHeight});
    putLabel(*box, {17, 0xFFE4AB, {.align = TextAlign::Center}}, text(caption), 0, 8, width);
    putPicture(*box, "pet/line", "modulesUI4", 6, 34)->setWidth(width - 12);
    return box;
}

}

void PetInfoCanvas::initialize() {
    createPicture();
    createButtons();
    createSkills();
}

void PetInfoCanvas::createPicture() {
    put(*this, _portrait, 0, 0);
    put(*this, _imgAttack, 6, 146)->setTouchable(false);
    _lblAttack = put(*this, make<CustomLabel>("", true), 0, 0);
    _lblAttack->setFormat(ResourceManager::instance().createBitmapFontTextFormat(38));
    _lblAttack->setTouchable(false);
    _lblFacts = putLabel(*this, {20, 0xFFFFFF, {.leading = 6}}, {}, 208, 4, 222);
    _lblFacts->setMarkup(true);
    _lblLevel = putLabel(*this, {20, 0xFFE4AB, {.bold = true}}, {}, 208, 136);
    put(*this, _exp, 206, 164);
}

void PetInfoCanvas::createButtons() {
    _onBattleBtn = putButton(*this, CustomButton::RED48, text("petEquip_onBattle"), 0, buttonsTop,
                             {this, &PetInfoCanvas::goToBattle});
    _feedBtn =
        putButton(*this, CustomButton::BLUE48, text("petEquip_feeding"), 147, buttonsTop, {this, &PetInfoCanvas::feed});
    _mergeBtn = putButton(*this, CustomButton::BLUE48, text("petEquip_inheritance"), 294, buttonsTop,
                          {this, [this] {
                               if (_pet)
                                   dispatchEventWith("openInheritance", true, _pet);
                           }});
    // One width for all, whatever the caption: at 0, 147 and 294 a width of 136 leaves gaps of 11
    // and ends at 430, the width of the canvas.
    for (const Ref<CustomButton>& button : {_onBattleBtn, _feedBtn, _mergeBtn})
        button->setWidth(136);
}

void PetInfoCanvas::createSkills() {
    const Ref<Panel> talent = putBox(*this, 0, 116, "petEquip_petIA");
    _talent = put(*talent, make<PetSkillInfoListItemRenderer>(), 22, 50);

    const Ref<Panel> skills = putBox(*this, 120, 310, "petEquip_petSkill");
    _skills->setLayout(make<TiledRowsLayout>(Point{25, 5}, Align::Center));
    _skills->setCellFactory([] { return make<PetSkillInfoListItemRenderer>(); });
    _skills->setSelectable(false);
    put(*skills, _skills, {6, 46, 298, 230});
    _lblNoSkills =
        putLabel(*skills, {18, 0xA9A2CC, {.align = TextAlign::Center}}, text("petEquip_skillInfo"), 20, 130, 270);
}

void PetInfoCanvas::setPet(const Ref<PetInfoData>& pet) {
    if (!pet || pet->id == 0)
        return;
    _pet = clone(pet);
    invalidate(Invalid::Data);
}

void PetInfoCanvas::draw() {
    if (!isInvalid(Invalid::Data) || !_pet)
        return;
    _portrait->setPet(_pet->pid);
    if (_pet->ak_type == 1 || _pet->ak_type == 2)
        _imgAttack->setTexture(getTexture(_pet->ak_type == 1 ? "damage-type1" : "damage-type3", "cardParts"));
    _lblAttack->setText(std::to_string(_pet->ak_damage));
    // The label must be measured with its new text before it can be centred on the picture. With a
    // picture 60 wide at x 6 and a text 40 wide, the label goes to 6 + (60 - 40) / 2 = 16.
    _lblAttack->validate();
    _lblAttack->setPosition(_imgAttack->x() + (_imgAttack->width() - _lblAttack->width()) / 2,
                            _imgAttack->y() + (_imgAttack->height() - _lblAttack->height()) / 2);
    _lblFacts->setText(_pet->name + "\n" + text("petEquip_infoQua", petQualityName(_pet->quality)) + "\n" +
                       text("petEquip_infoATK", _pet->ak_damage) + "       " + text("petEquip_infoCrit", _pet->pcr) +
                       "%\n" + text("petEquip_infoChar", petCharacterName(_pet->character)));
    _lblLevel->setText(text("petEquip_infoLV", _pet->level));
    _exp->setExp(_pet->exp, _pet->nextExp());

    _onBattleBtn->setLabel(text(_pet->is_on ? "petEquip_outBattle" : "petEquip_onBattle"));
    // Fresh data ends the wait that goToBattle began, whichever way the pet went.
    _onBattleBtn->setEnabled(true);
    // In a merge this pet is the one that grows, so at the top level the button is off.
    _mergeBtn->setEnabled(!_pet->isAtTopLevel());
    _talent->setData(PetSkillData::of(_pet->gift_info, _pet->gift_level, PetSkillData::TALENT));
    _skills->setDataProvider(make<Collection>(_pet->skill_info));
    _lblNoSkills->setVisible(_pet->skill_info.empty());
}

void PetInfoCanvas::enableBattle() {
    // Null until initialize has run, and the call comes from outside.
    if (_onBattleBtn)
        _onBattleBtn->setEnabled(true);
}

void PetInfoCanvas::goToBattle() {
    if (!_pet)
        return;
    // Off until the outcome is known, so that a second press cannot send another request
    // meanwhile. New data switches it on again in draw; enableBattle does so when no new data
    // comes.
    _onBattleBtn->setEnabled(false);
    dispatchEventWith("petOnBattle", true, Value::dictionary({{"pet_id", _pet->id}}));
}

void PetInfoCanvas::feed() {
    if (!_pet)
        return;
    if (_pet->isAtTopLevel())
        CustomAlert::show(text("petInfo_feedingAlert"));
    else
        dispatchEventWith("openFeeding", true, _pet->id);
}

}
