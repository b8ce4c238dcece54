/*
 * Fills and opens one shared box that describes a pet: name, facts, talent, skills and statuses.
 * show stores the data and marks it invalid, and the validation in openAt then leads through draw
 * to commitData, so the box has its new height before it is placed. Talent and skills are two
 * lists of the same kind, and a selection in either fills the one detail panel at the side.
 */
#include "modules/battle/field/BattlePetInfo.h"

#include "core/SharedObjects.h"
#include "engine/lists/LinearLayout.h"
#include "modules/battle/field/BattlePetSkillItemRenderer.h"
#include "ui/controls/Parts.h"

namespace game {

void BattlePetInfo::show(const Value& pet, Point place, int dir) {
    auto& info = SharedObjects::get<BattlePetInfo>();
    info._data = pet;
    info._direction = dir;
    info.invalidate(Invalid::Data);
    // For direction -1 the box ends at the touched x: 600 becomes 350 with the width of 250.
    // Otherwise it starts there.
    info.openAt({place.x - (dir == -1 ? info.width() : 0), place.y});
}

void BattlePetInfo::initialize() {
    BattleInfoPopup::initialize();
    _lblName = addLabel(24, 0, 0xFF7100);
    _facts = addLabel(20, 15);
    _facts->setTextFormat(20, 0xFFFFFF, {.bold = true, .leading = 5});
    _talentLine = addLine();
    _talentCaption = addLabel(20, 0);
    _talentCaption->setText(text("battle-tianfu"));
    _talent = addSkillList();
    _skillLine = addLine();
    _skillCaption = addLabel(20, 0);
    _skillCaption->setText(text("battle-pet-skill"));
    _skills = addSkillList();
    _skillInfo = make<BattlePetSkillInfo>();
    _skillInfo->setVisible(false);
    addChild(_skillInfo);
}

Ref<List> BattlePetInfo::addSkillList() {
    auto list = putList<BattlePetSkillItemRenderer>(*this, make<HorizontalLayout>(3, Align::Center), {0, 0, 225, 100});
    list->setSelectable(true);
    // The listener holds a plain pointer, since a counted reference inside the list's own listener
    // would keep the list alive for ever.
    list->addEventListener("change", this, [this, list = list.get()] { showSkill(*list); });
    return list;
}

void BattlePetInfo::showSkill(List& list) {
    const Value skill = list.selectedItem();
    if (skill.isNull())
        return;
    _skillInfo->setData(skill);
    _skillInfo->setVisible(true);
    _skillInfo->validate();
    // The panel stands 1 outside the box, at x 251 for direction 1 and, being 250 wide itself, at
    // -251 for -1. The bottoms are level, which needs the panel's height from the validation
    // above.
    _skillInfo->setPosition(_direction * (width() + 1), height() - _skillInfo->height());
    // The same skill can be tapped again.
    list.setSelectedIndex(-1);
}

void BattlePetInfo::commitData() {
    _skillInfo->setVisible(false);
    const auto fact = [](const char* key, const std::string& value) { return text(key) + value; };
    _lblName->setText(_data["name"].toText());
    const std::string nature = text("battle-pinxing" + _data["character"].toText());
    _facts->setText(fact("battle-zhuren", _data["host"].toText()) + "\n" +
                    fact("battle-dengji", _data["level"].toText()) + "\n" +
                    fact("battle-gongji", _data["ak_damage"].toText()) + "\n" +
                    fact("battle-baoji", _data["pcr"].toText() + "%") + "\n" + fact("battle-pinxing", nature));

    // The talent comes as a bare id. Wrapped like this it can go through the same renderer and
    // detail panel as the skills, which look for `id`.
    const auto talent = Value::dictionary({{"id", _data["gift_info"]}});
    _talent->setDataProvider(make<Collection>(std::vector{talent}));
    const Array* const skills = _data["skill_info"].asArray();
    _skills->setDataProvider(make<Collection>(skills ? skills->items : std::vector<Value>()));

    // From here on each part starts from the end of the one above, so the order of these lines is
    // the order on screen. The facts must be validated before their height is read.
    _facts->setY(centerBelow(*_lblName, 10) + 5);
    _facts->validate();
    _talentLine->setY(_facts->y() + _facts->height() + 5);
    double bottom = centerBelow(*_talentCaption, _talentLine->y() + 7);
    _skillLine->setY(centerBelow(*_talent, bottom) + 5);
    bottom = centerBelow(*_skillCaption, _skillLine->y() + 7);
    showStatuses(_data["st_info"], centerBelow(*_skills, bottom + 5));
}

void BattlePetInfo::draw() {
    if (isInvalid(Invalid::Data))
        commitData();
    BattleInfoPopup::draw();
}

void BattlePetInfo::onRemovedFromStage() {
    _skillInfo->setVisible(false);
    BattleInfoPopup::onRemovedFromStage();
}

}
