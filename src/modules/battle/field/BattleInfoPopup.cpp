/*
 * Lays out and places what the battle info boxes share: a dividing line, a caption and a status
 * list below the parts that a subclass adds. A subclass stacks its parts with centerBelow, passes
 * each returned bottom edge on, and ends with showStatuses, which sets the final height. openAt
 * validates before it sets the position, because the clamp needs that height.
 */
#include "modules/battle/field/BattleInfoPopup.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/battle/field/BattleBuffItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void BattleInfoPopup::initialize() {
    BaseAlert::initialize();
    _line = addLine();
    _caption = addLabel(20, 0, 0xFFFFFF, false);
    _caption->setText(text("battle-zhuangtai"));
    _statuses = make<List>();
    _statuses->setLayout(make<VerticalLayout>(3));
    _statuses->setCellFactory([] { return make<BattleBuffItemRenderer>(); });
    _statuses->setX(10);
    _statuses->setWidth(width() - 20);
    _statuses->setTouchable(false);
    addChild(_statuses);
}

void BattleInfoPopup::openAt(Point place) {
    if (!CustomPopUpManager::isPopUp(this)) {
        CustomPopUpManager::addPopUp(this, LayerManager::battle(), false, false);
        _tapBeside->start(stage());
    }
    validate();
    // On a stage 640 high, a box 300 high touched at y 500 moves up to 340. A box taller than the
    // stage would get a negative y, which the outer max turns into 0.
    setPosition(place.x, std::max(0.0, std::min(place.y, stage()->stageHeight() - height())));
}

void BattleInfoPopup::close() {
    removeFromParent();
}

void BattleInfoPopup::onRemovedFromStage() {
    _tapBeside->stop();
}

Ref<CustomLabel> BattleInfoPopup::addLabel(int size, double x, std::uint32_t color, bool isBold) {
    auto label = make<CustomLabel>();
    label->setTextFormat(size, color, {.bold = isBold});
    label->setX(x);
    addChild(label);
    return label;
}

Ref<Image> BattleInfoPopup::addLine() {
    const Ref<Image> line = putPicture(*this, "copy/light-line", "modulesUI");
    line->setSize(width(), 4);
    return line;
}

double BattleInfoPopup::centerBelow(Control& part, double bottom) {
    centerAcross(part, width());
    part.setY(bottom);
    return bottom + part.height();
}

void BattleInfoPopup::showStatuses(const Value& statuses, double bottom) {
    const bool hasAny = statuses.size() > 0;
    _line->setVisible(hasAny);
    _caption->setVisible(hasAny);
    _statuses->setVisible(hasAny);
    if (hasAny) {
        _line->setY(bottom + 3);
        // With `bottom` at 100 the line lies at 103 and ends at 107, the caption starts at 112,
        // and the list follows 3 below the caption's end.
        _statuses->setY(centerBelow(*_caption, _line->y() + _line->height() + 5) + 3);
        _statuses->setDataProvider(make<Collection>(statuses.asArray()->items));
        _statuses->validate();
        bottom = _statuses->y() + _statuses->height();
    }
    setHeight(bottom + 10);
}

}
