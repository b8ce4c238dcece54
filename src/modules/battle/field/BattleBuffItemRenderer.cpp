/*
 * Fills a list row from a status id, looked up in the data tables, and fits the row's height to
 * the wrapped description.
 */
#include "modules/battle/field/BattleBuffItemRenderer.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double iconHeight = 24;

}

void BattleBuffItemRenderer::initialize() {
    _icon = put(*this, make<Image>(), 0, 1);
    _desc = put(*this, make<CustomLabel>(CustomLabel::FONT18), 23, 0);
    _desc->setWordWrap(true);
    _desc->setWidth(width() - _desc->x());
}

void BattleBuffItemRenderer::commitData() {
    const Ref<BuffData> buff = DataManager::tables.buffMap.find(data()["sT_id"].toInt());
    _icon->setTexture(buff ? getTexture("buff-" + buff->res, "battle") : nullptr);
    _desc->setText(buff ? buff->desc : "");
    _desc->validate();
    // The order matters: validate gives the label its height, the row takes that or 24 if it is
    // less, and then the label can be centred in the row.
    setMeasuredSize(width(), std::max(iconHeight, _desc->height()));
    _desc->setY(centered(height(), _desc->height()));
}

}
