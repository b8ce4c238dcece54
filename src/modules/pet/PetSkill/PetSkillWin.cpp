/*
 * Shows one pet's skills as a square grid, with the reset button below. setPet only stores a copy
 * and marks the data invalid, and draw fills the controls from it later. goAni runs shuffle on a
 * timer: it changes the status of the items in _skills and has the list redraw them, first at
 * random, then with the skills found, and at last sends "overAni".
 */
#include "modules/pet/PetSkill/PetSkillWin.h"

#include "core/UpdateManager.h"
#include "engine/base/Random.h"
#include "engine/lists/TiledLayout.h"
#include "modules/pet/list/PetInfoItemItemRenderer.h"
#include "modules/pet/parts/PetSkillListItemRenderer.h"
#include "modules/pet/parts/PetSkillTip.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

#include <numeric>

namespace game {

namespace {

constexpr double gridTop = 128;
constexpr double gridHeight = 368;

}

void PetSkillWin::initialize() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {17, 8, 420, 118});
    panel->setTouchable(false);
    _icon = put(*panel, make<PetInfoItemItemRenderer>(), 12, 18);
    _lblLevel = putLabel(*panel, {22, 0xFFE4AB, {.bold = true}}, {}, 108, 12);
    _lblCharacter = putLabel(*panel, {20}, {}, 190, 14);
    _lblLearning = putLabel(*panel, {20, 0x0099FF}, {}, 108, 48, 300);

    _grid->setLayout(make<TiledRowsLayout>(1));
    _grid->setCellFactory([] { return make<PetSkillListItemRenderer>(); });
    _grid->setName("petSkills");
    _grid->setSelectable(false);
    _grid->setScrollBarDisplay(ScrollBarDisplay::None);
    _grid->addEventListener("itemTapped", this, &PetSkillWin::onSkillTapped);
    addChild(_grid);

    _check->setLabel(text("petSkill_checkLabel"));
    put(*this, _check, 30, 502);
    _resetBtn = putButton(*this, CustomButton::RED48, {}, 262, 500, {this, [this] { dispatchEventWith("openReset"); }});
    _resetBtn->setName("resetSkills");
    _resetBtn->setWidth(170);
    _lblPrice->setTextFormat(textFormat(20, 0xFFFFFF, {.bold = true}));
    put(*this, _lblPrice, 0, 0)->setTouchable(false);
}

void PetSkillWin::setPet(const Ref<PetInfoData>& pet) {
    // A copy, so later changes to the caller's record do not show until setPet is called again.
    _pet = clone(pet);
    invalidate(Invalid::Data);
}

void PetSkillWin::draw() {
    if (!isInvalid(Invalid::Data) || !_pet)
        return;
    _icon->setData(_pet);
    _lblLevel->setText(text("petEquip_infoLV", _pet->level));
    _lblCharacter->setText(text("petEquip_infoChar", petCharacterName(_pet->character)));
    _lblLearning->setText(_pet->open_sk_lv != 0 ? text("petSkill_info", _pet->open_sk_lv)
                                                : text("petSkill_onLearnSkill"));

    // Copied once more, because the animation overwrites the status of the items and must leave
    // _pet as it was.
    std::vector<Ref<PetSkillData>> skills;
    for (const Ref<PetSkillData>& skill : _pet->base_skills)
        skills.push_back(clone(skill));
    // The grid has as many columns as rows: 16 skills give a side of 4 and a length of four cells
    // plus 3 for the gaps of 1 between them. The max keeps an empty list from getting a length of
    // -1.
    const int side = static_cast<int>(std::sqrt(skills.size()));
    const double length = side * PetSkillListItemRenderer::SIZE + std::max(0, side - 1);
    _grid->setSize(length, length);
    centerIn(*_grid, {0, gridTop, 454, gridHeight});
    _skills = make<Collection>(skills);
    _grid->setDataProvider(_skills);

    _lblPrice->setText(text("petSkill_reset", _price));
    // The label has to work out its size for the new text before it can be centred on the button.
    _lblPrice->validate();
    centerIn(*_lblPrice, _resetBtn->bounds());
}

void PetSkillWin::setResetEnabled(bool enabled) {
    _resetBtn->setEnabled(enabled);
}

void PetSkillWin::onSkillTapped(const Ref<PetSkillData>& skill) {
    // Skills in any other state do not react to a tap.
    if (skill->status != PetSkillData::LEARNED && skill->status != PetSkillData::GIVEN_UP)
        return;
    // Put together at the tap, so the order still names this pet if another is shown before the
    // player confirms.
    const Value order = Value::dictionary({{"pet_id", _pet->id}, {"skill_id", skill->id}});
    PetSkillTip::show(skill, {this, [this, order] { dispatchEventWith("skillLevelUp", true, order); }});
}

void PetSkillWin::goAni(const std::vector<Ref<PetSkillData>>& found) {
    // Ticks 1 to 8 light random cells, 9 and 10 show the result, and the eleventh only starts the
    // wait of 1.6 seconds before "overAni".
    constexpr int ticks = 11;
    _found = found;
    _ticks = 0;
    UpdateManager::instance().repeatCall({this, &PetSkillWin::shuffle}, 0.1, ticks);
}

void PetSkillWin::shuffle() {
    constexpr int firstResult = 9;
    constexpr int lastResult = 10;
    constexpr double timeToLook = 1.6;
    if (++_ticks > lastResult) {
        UpdateManager::instance().delayCall({this, [this] { dispatchEventWith("overAni"); }}, timeToLook);
        return;
    }
    // Counted anew at each tick, because draw may have replaced _skills in the meantime.
    std::vector<int> cells(static_cast<std::size_t>(_skills->length()));
    std::iota(cells.begin(), cells.end(), 0);
    light(cells, PetSkillData::DIMMED);
    if (_ticks < firstResult) {
        // Swaps each place, from the last down, with a random one, so that the cells kept below
        // are a random choice without duplicates.
        for (std::size_t i = cells.size(); i > 1; --i)
            std::swap(cells[i - 1], cells[Random::below(i)]);
        // As many cells light up as the pet has entries in skill_info, but no more than the grid
        // holds: 3 entries among 16 cells leave the first 3 of the shuffled list.
        cells.resize(std::min(cells.size(), _pet->skill_info.size()));
    } else {
        // Leaves only the cells whose skill is among those found. A found skill that the grid does
        // not contain lights nothing.
        std::erase_if(cells, [this](int cell) {
            return std::ranges::find(_found, _skills->get(cell).as<PetSkillData>()->id, &PetSkillData::id) ==
                   _found.end();
        });
    }
    light(cells, _ticks < firstResult ? PetSkillData::LIT : PetSkillData::FOUND);
}

void PetSkillWin::light(const std::vector<int>& cells, PetSkillData::Status status) {
    for (const int cell : cells) {
        _skills->get(cell).as<PetSkillData>()->status = status;
        // The status is changed inside the item, where the collection cannot notice it, so the
        // list has to be told to redraw the cell.
        _skills->updateItemAt(cell);
    }
}

}
