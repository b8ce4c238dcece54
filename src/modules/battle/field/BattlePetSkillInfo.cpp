/*
 * Shows icon, name and description of one pet skill in a box as high as its text needs. setData
 * only stores the skill and marks the data invalid, unless it equals the one already held; draw
 * then finds the record by id and fills the parts. An id without a record gives an empty name and
 * description.
 */
#include "modules/battle/field/BattlePetSkillInfo.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "modules/battle/field/BattlePetSkillItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void BattlePetSkillInfo::setData(const Value& skill) {
    if (_data == skill)
        return;
    _data = skill;
    invalidate(Invalid::Data);
}

void BattlePetSkillInfo::initialize() {
    _imgIcon = put(*this, make<Image>(), 15, 15);
    _lblName = putLabel(*this, {20}, {}, 90, 55);
    _lblName->setMarkup(true);
    putPicture(*this, "copy/light-line", "modulesUI", 0, 93)->setSize(width(), 4);
    _lblDesc = putLabel(*this, {20, 0xFFFFFF, {.bold = true}}, {}, 15, 102, 230);
    _lblDesc->setMarkup(true);
}

void BattlePetSkillInfo::draw() {
    if (isInvalid(Invalid::Data)) {
        const Ref<SkillData> skill = DataManager::tables.petSkillMap.find(_data["id"].toInt());
        _imgIcon->setTexture(BattlePetSkillItemRenderer::icon(_data));
        _lblName->setText(skill ? skill->name : "");
        shrinkToFit(*_lblName, width() - _lblName->x() - 10);
        _lblDesc->setText(text("battle-tianfushuoming") + HtmlTranslator::toFormat(skill ? skill->desc : "", 0xFFE8AC));
        // The height is known only once the text has been laid out. A description 80 high makes
        // the box 102 + 80 + 15 = 197 high.
        _lblDesc->validate();
        setHeight(_lblDesc->y() + _lblDesc->height() + 15);
    }
    BaseAlert::draw();
}

}
