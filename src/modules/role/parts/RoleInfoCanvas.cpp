/*
 * Lays out a player's figure, experience bar, two columns of equipment slots and four statistics,
 * and fills them from one record. The fixed parts are built once in initialize; a new record only
 * marks the data as invalid, and draw later copies it into the labels. Labels whose width depends
 * on their text are therefore placed in the commit methods, not at creation. Taps on slots leave
 * as events, while taps on a statistic are answered here with an explanation.
 */
#include "modules/role/parts/RoleInfoCanvas.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/role/items/RoleEquipItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/Amount.h"

namespace game {

namespace {

constexpr double slotsTop = 6;
// The middle part runs from 108 to 108 + 244 = 352, between the left column, which ends at 107,
// and the right one, which begins at 358 - 5 = 353.
constexpr double middleLeft = 108;
constexpr double middleWidth = 244;
constexpr double right = 358;
// Width of a whole statistic: the value panel begins 114 from its left edge and is 114 wide. The
// rates are aligned to this right edge, so the numbers in addStatistic must change together with
// it.
constexpr double boxWidth = 228;

/// How far the player is on the way to the next level, from 0 to 1.
double progressOf(const RoleUserData& user) {
    // Without a positive maximum there is nothing to divide by; some experience then counts as
    // full and none as empty.
    if (user.max_exp <= 0)
        return user.exp > 0 ? 1 : 0;
    return std::clamp(static_cast<double>(user.exp) / user.max_exp, 0.0, 1.0);
}

/// The same in whole percent, without the errors of fractions.
int percentOf(const RoleUserData& user) {
    if (user.max_exp <= 0)
        return user.exp > 0 ? 100 : 0;
    // Whole numbers keep 29 of 100 at 2900 / 100 = 29, where 0.29 * 100 in floating point falls
    // just below 29 and would be cut to 28. The 64-bit factor comes first so that the product does
    // not overflow 32 bits. The result is rounded down: 199 of 200 gives 99.
    return static_cast<int>(std::clamp<std::int64_t>(std::int64_t{100} * user.exp / user.max_exp, 0, 100));
}

}

void RoleInfoCanvas::initialize() {
    createFigure();
    createExperience();
    createSlots(*_listLeft, 5);
    createSlots(*_listRight, right);

    // Health has no rate, so the label returned for it stays empty and is not kept.
    addStatistic({{0, 408}, "role_heroHp", "role_hpTip", _imgHpBg, _lblHpWod, _lblHp});
    _lblHeroBaojiRate = addStatistic(
        {{232, 408}, "role_heroBaoji", "role_heroBaojiTip", _imgHeroBaoji, _lblHeroBaojiWod, _lblHeroBaoji});
    _lblArmyBaojiRate =
        addStatistic({{0, 456}, "role_armyBaoji", "role_armyBaojiTip", _imgArmyBaoji, _lblArmyBaojiWod, _lblArmyBaoji});
    _lblArmyGedangRate = addStatistic(
        {{232, 456}, "role_armyGedang", "role_armyGedangTip", _imgArmyGedang, _lblArmyGedangWod, _lblArmyGedang});

    // Added last so that the rising text lies in front of the parts above.
    addChild(_abilityChange);
}

void RoleInfoCanvas::createFigure() {
    // The loop goes over the addresses of the two members, so that it can fill them and tell left
    // from right.
    for (Ref<Panel>* const column : {&_casLeft, &_casRight}) {
        *column = put(*this, make<Panel>(Panel::PANEL_TWO), column == &_casLeft ? 0 : right - 5, 0);
        (*column)->setSize(107, 388);
    }
    _imgRoleBg = putPicture(*this, "role/role-mc-bg", "modulesUI");
    _imgRoleBg->setSize(middleWidth, 74);
    _imgRoleBg->setPosition(middleLeft, 256);
    _mcRole = put(*this, make<HeroFigure>(HeroFigure::Size::Large), middleLeft + middleWidth / 2, 304);
    _mcRole->setScale(0.8);

    _lblName = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 0);
    _lblName->setTouchable(false);
    _lblCareer = put(*this, make<CustomLabel>(CustomLabel::FONT24), 0, 0);
    _btnChangeCareer = putButton(*this, CustomButton::RED48, text("role_changeCareer"),
                                 {this, [this] { dispatchEventWith("ChangeProfession"); }});
    _btnChangeCareer->setPosition(middleLeft + middleWidth - _btnChangeCareer->width() - 4, 34);
}

void RoleInfoCanvas::createExperience() {
    _lblLvWod = put(*this, make<CustomLabel>(CustomLabel::FONT24), middleLeft + 4, 330);
    _lblLvWod->setText(text("role_heroLv"));
    // commitExperience places the level behind this caption and needs its measured width.
    _lblLvWod->validate();
    _lblLv = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, _lblLvWod->y());
    _lblExpRate = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 333);
    _progressBar = put(*this, make<ProgressBar>(), middleLeft + 2, 358);
    _progressBar->setSize(middleWidth - 4, 30);
    _lblExpRateDetail = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 361);
}

void RoleInfoCanvas::createSlots(List& list, double x) {
    list.setLayout(make<VerticalLayout>(-5));
    list.setCellFactory([] { return make<RoleEquipItemRenderer>(); });
    list.setVerticalScrollPolicy(ScrollPolicy::Off);
    list.setHorizontalScrollPolicy(ScrollPolicy::Off);
    list.setPosition(x, slotsTop);
    list.setSize(97, 373);
    // The reference to the list stays valid because both lists are members that live as long as
    // this canvas.
    list.addEventListener("change", this, [this, &list] { onChangeItem(list); });
    list.addEventListener(ControlsEvent::DOUBLE_TAP, this, [this](const Ref<RoleItemData>& slot) {
        // An item id of 0 marks an empty slot, from which nothing can be taken off.
        if (slot && slot->item_id != 0)
            dispatchEventWith("RemoveEquip", slot);
    });
    addChild(&list);
}

// Fills the picture, caption and value members through the references in the box, and returns the
// rate label, which has no x yet because that depends on its text.
Ref<CustomLabel> RoleInfoCanvas::addStatistic(const Box& box) {
    constexpr double valueLeft = 114;
    constexpr double boxHeight = 34;
    box.picture = put(*this, make<Image>(getTexture("role/property_bg", "modulesUI")), box.place.x, box.place.y);
    // The listener keeps a plain pointer, since a counted reference to the picture inside its own
    // listener would keep it alive forever. The tip opens on release, and only if the finger is
    // still over the picture.
    box.picture->addEventListener(TouchEvent::type, this,
                                  [picture = box.picture.get(), tip = box.tip](TouchEvent& event) {
                                      if (event.touch.phase == TouchPhase::Ended && event.touch.isOver(picture))
                                          CustomAlert::show(text(tip));
                                  });
    const auto addLabel = [&](double size) {
        const auto label = make<CustomLabel>();
        // The caption lies over the picture and must let touches through to it.
        label->setTouchable(false);
        label->setTextFormat(static_cast<int>(size), 0xFFFFFF);
        addChild(label);
        return label;
    };
    box.word = addLabel(18);
    box.word->setText(text(box.caption));
    box.word->validate();
    centerIn(*box.word, {box.place.x, box.place.y, box.picture->width(), boxHeight});

    const auto panel =
        put(*this, make<Panel>(Panel::PANEL_TWO), {box.place.x + valueLeft, box.place.y, 114, boxHeight});
    box.value = addLabel(20);
    box.value->setPosition(panel->x() + 8, panel->y() + 5);
    const Ref<CustomLabel> rate = addLabel(18);
    rate->setY(panel->y() + 6);
    return rate;
}

// Compares the reference, not the content. A null record is stored, but draw then leaves the
// labels as they were.
void RoleInfoCanvas::setUserData(const Ref<RoleUserData>& userData) {
    if (_userData == userData)
        return;
    _userData = userData;
    invalidate(Invalid::Data);
}

void RoleInfoCanvas::setSelectedIndex(int index) {
    _listLeft->setSelectedIndex(index);
    _listRight->setSelectedIndex(index);
}

void RoleInfoCanvas::onChangeItem(List& list) {
    const auto slot = list.selectedItem().as<RoleItemData>();
    if (!slot)
        return;
    if (slot->item_id != 0)
        dispatchEventWith("SelectedItem", slot);
    else
        list.setSelectedIndex(-1);
}

void RoleInfoCanvas::draw() {
    if (isInvalid(Invalid::Data) && _userData)
        commitData();
}

void RoleInfoCanvas::commitData() {
    _lblName->setText(_userData->nickname);
    shrinkToFit(*_lblName, middleWidth);
    // The name may have been scaled down to fit, so the room it takes is width times scale: 300 at
    // 0.8 takes 240.
    _lblName->setX(centered(width(), _lblName->width() * _lblName->scaleX()));
    _mcRole->setHero(_userData->career_id, _userData->sex);

    const Ref<CareerData> career = DataManager::tables.careerMap.find(_userData->career_id);
    // A class missing from the table leaves the caption alone.
    _lblCareer->setText(text("role_heroCareer") + (career ? career->name : ""));
    // The label grows to the left from the button, so it must be measured before it is placed.
    _lblCareer->validate();
    _lblCareer->setPosition(_btnChangeCareer->x() - _lblCareer->width() - 12,
                            _btnChangeCareer->y() + centered(_btnChangeCareer->height(), _lblCareer->height()));

    commitExperience();
    _lblHp->setText(std::to_string(_userData->hp));
    _lblHeroBaoji->setText(std::to_string(_userData->hbaoji));
    _lblArmyBaoji->setText(std::to_string(_userData->sbaoji));
    _lblArmyGedang->setText(std::to_string(_userData->gedang));
    // Aligns the rate to the right, 5 inside the box: for a box at x 232 and a label 40 wide, x is
    // 232 + 228 - 5 - 40 = 415.
    const auto showRate = [](CustomLabel& label, double rate, const Image& box) {
        label.setText(formatPercent(rate, 1));
        label.validate();
        label.setX(box.x() + boxWidth - 5 - label.width());
    };
    showRate(*_lblHeroBaojiRate, _userData->hbaoji_rate, *_imgHeroBaoji);
    showRate(*_lblArmyBaojiRate, _userData->sbaoji_rate, *_imgArmyBaoji);
    showRate(*_lblArmyGedangRate, _userData->gedang_rate, *_imgArmyGedang);
}

void RoleInfoCanvas::commitExperience() {
    _lblLv->setText(std::to_string(_userData->level));
    _lblLv->setX(_lblLvWod->x() + _lblLvWod->width() + 5);
    _progressBar->setValue(progressOf(*_userData));
    _lblExpRate->setText(std::to_string(percentOf(*_userData)) + "%");
    _lblExpRate->validate();
    // Ends 4 before the right end of the bar: the bar runs from 110 to 350, so a label 40 wide
    // goes to 306.
    _lblExpRate->setX(_progressBar->x() + _progressBar->width() - _lblExpRate->width() - 4);
    _lblExpRateDetail->setText(std::to_string(_userData->exp) + " / " + std::to_string(_userData->max_exp));
    centerAcross(*_lblExpRateDetail, _progressBar->width(), _progressBar->x());
}

// Each entry must hold a RoleEquipChangeData, as it is used without a check. Losses are red and
// every other kind of change is green.
void RoleInfoCanvas::showEquipAbilityChange(const Value& lines) {
    std::string changes;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const auto line = lines[i].as<RoleEquipChangeData>();
        const bool isLoss = line->changeType == RoleEquipChangeData::LOSS;
        // The break comes before each line, so the text begins with an empty one.
        changes += "\n" + HtmlTranslator::toFormat(line->wordStr, isLoss ? 0xFF0000 : 0x00FF00);
    }
    _abilityChange->rise(changes, width(), {.from = 300, .to = 200, .seconds = 1, .delay = 0.7});
}

}
