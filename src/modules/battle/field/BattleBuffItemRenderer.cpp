#include "modules/battle/field/BattleBuffItemRenderer.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void BattleBuffItemRenderer::initialize() {
    _icon = put(*this, make<Image>(), 0, 1);
    _desc = put(*this, make<CustomLabel>(CustomLabel::FONT18), 23, 0);
}

void BattleBuffItemRenderer::commitData() {
    const Ref<BuffData> buff = DataManager::tables.buffMap.find(data()["sT_id"].toInt());
    _icon->setTexture(buff ? getTexture("buff-" + buff->res, "battle") : nullptr);
    _desc->setText(buff ? buff->desc : "");
    _desc->validate();
    // One line must do.
    if (_desc->width() > width() - _desc->x())
        _desc->setText(buff->name);
    _desc->validate();
    _desc->setY(centered(height(), _desc->height()));
}

}
